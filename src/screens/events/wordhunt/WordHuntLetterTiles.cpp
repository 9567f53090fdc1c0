/*
 * Rebuilds the row of tiles from scratch on each `Show`, using the picked template for the first
 * letters and the missing one for the rest.
 */
#include "screens/events/wordhunt/WordHuntLetterTiles.h"

#include "platform/objects/Instantiate.h"
#include "platform/text/Unicode.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void WordHuntLetterTiles::Describe(TypeBuilder<WordHuntLetterTiles>& type) {
  type.Base<Component>();
  type.Field("_pickedTile", &WordHuntLetterTiles::_pickedTile, UI::Required());
  type.Field("_missingTile", &WordHuntLetterTiles::_missingTile, UI::Required());
}

void WordHuntLetterTiles::Show(std::string_view word, int pickedLetters) {
  for (const Handle<SceneObject>& tile : Owner()->ChildHandles()) {
    // Hidden as well as destroyed, so that an old tile can't appear beside the new ones if its
    // removal takes effect later.
    tile->SetActive(false);
    Destroy(tile);
  }
  // Decoded first, so that a letter of several bytes, such as "Ä", gets one tile.
  for (const char32_t letter : ToUtf32(word)) {
    const SceneObject* tile = Instantiate(pickedLetters-- > 0 ? _pickedTile : _missingTile, Owner());
    tile->GetComponentInChildren<Label>(Inactive::Include)->SetText(ToUtf8(std::u32string(1, letter)));
  }
}

}  // namespace Tevo::Vaskor
