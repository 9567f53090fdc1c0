/*
 * Steps a CharacterTester through characters, outfits, modes and boards. The methods write the
 * tester's public fields, and the tester notices the change by itself. Outfit and mode change at
 * once, while a character or board arrives later, in the callback of an asynchronous load.
 * HandleFrame rewrites the caption from the same fields.
 */
#include "debug/testers/CharacterTesterControls.h"

#include "assets/bundles/AssetBundleSystem.h"
#include "debug/testers/CharacterTester.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void CharacterTesterControls::Describe(TypeBuilder<CharacterTesterControls>& type) {
  type.Base<Component>();
  type.Field("_tester", &CharacterTesterControls::_tester, UI::Required());
  type.Field("_caption", &CharacterTesterControls::_caption, UI::Required());
  type.Field("_characters", &CharacterTesterControls::_characters);
  type.Field("_boards", &CharacterTesterControls::_boards);
  type.Operation("NextCharacter", &CharacterTesterControls::NextCharacter);
  type.Operation("NextOutfit", &CharacterTesterControls::NextOutfit);
  type.Operation("NextMode", &CharacterTesterControls::NextMode);
  type.Operation("NextBoard", &CharacterTesterControls::NextBoard);
}

// The list must not be empty, as its size is the divisor. An id such as `Abc` asks for the asset
// `Abc` in the bundle `character/abc`.
void CharacterTesterControls::NextCharacter() {
  const std::string& id = _characters.at(_nextCharacter++ % _characters.size());
  const auto dress = [this](const AbsRequest& request) {
    if (const auto character = request.GetAsset<CharacterConfig>()) _tester->CurrentCharacter = character->Asset;
    // The old index may not exist among the new character's outfits, so it goes back to 0 in the
    // same callback.
    _tester->CurrentOutfit = 0;
    _tester->SetEnabled(true);
  };
  AssetBundleSystem::Instance()->LoadAssetAsync<CharacterConfig>("character/" + ToLower(id), id, {this, dress});
}

void CharacterTesterControls::NextOutfit() {
  if (_tester->CurrentCharacter)
    _tester->CurrentOutfit = (_tester->CurrentOutfit + 1) % static_cast<int>(_tester->CurrentCharacter->Outfits.size());
}

void CharacterTesterControls::NextMode() {
  // Relies on Thumbnail being the last mode and on the values running from 0 without gaps.
  constexpr int Modes = static_cast<int>(OutfitVisualMode::Thumbnail) + 1;
  _tester->VisualMode = static_cast<OutfitVisualMode>((static_cast<int>(_tester->VisualMode) + 1) % Modes);
}

void CharacterTesterControls::NextBoard() {
  // The extra position stands for no board: with two boards the index runs 0, 1, 2, 0, and 2 ends
  // in the early return. An empty list gives 0 each time, which also means none.
  const std::size_t index = _nextBoard++ % (_boards.size() + 1);
  _tester->BoardVariation = nullptr;
  if (index == _boards.size()) return;
  const auto mount = [this](const AbsRequest& request) {
    if (const auto boards = request.GetAsset<HoverboardSet>())
      _tester->BoardVariation = boards->Asset->GetDefaultVariation();
  };
  AssetBundleSystem::Instance()->LoadAssetAsync<HoverboardSet>("board/" + ToLower(_boards[index]), _boards[index],
                                                               {this, mount});
}

void CharacterTesterControls::HandleFrame() {
  if (const auto& character = _tester->CurrentCharacter)
    _caption->SetText(Format("{0}, {1}, {2}", character->CharacterId,
                             character->Outfits.at(_tester->CurrentOutfit)->OutfitId, TextOf(_tester->VisualMode)));
}

}  // namespace Tevo::Vaskor
