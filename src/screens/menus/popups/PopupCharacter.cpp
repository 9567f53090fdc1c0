/*
 * Puts a character's first outfit on a popup's figure. Request hides the figure and asks for the
 * outfit, and SetCharacter shows and poses it once the outfit arrives.
 */
#include "screens/menus/popups/PopupCharacter.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void PopupCharacter::Describe(TypeBuilder<PopupCharacter>& type) {
  type.Base<Component>();
  type.Field("_character", &PopupCharacter::_character, UI::Required());
  type.Field("_characterSelectionSystem", &PopupCharacter::_characterSelectionSystem, UI::Required());
}

void PopupCharacter::Request(std::string_view characterId, Common::Subscriptions* whileWanted) {
  // Hidden before the lookup, so that an unknown id or a character without outfits leaves no
  // figure instead of the previous one.
  _character->Owner()->SetActive(false);
  const auto character = Hub::Characters().CharacterDataCollection().GetCharacter(characterId);
  if (!character || character->Outfits.empty()) return;
  _characterSelectionSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(
      character->BundleID, character->Outfits.front()->ID, OutfitVisualMode::Menu,
      {whileWanted, this, &PopupCharacter::SetCharacter});
}

void PopupCharacter::SetCharacter(const Handle<ICharacterOutfitConfig>& outfit) {
  // Switched on before the outfit and the pose are applied, which undoes the hiding in Request.
  _character->Owner()->SetActive(true);
  _character->ShowOutfitDefault(outfit, true);
  _character->PoseForScrolling();
}

}  // namespace Tevo::Vaskor
