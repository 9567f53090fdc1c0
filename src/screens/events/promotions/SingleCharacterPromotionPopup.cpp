/*
 * Shows the outfit of the promotion's first product on a character model, with a button to buy it
 * or one to go to it. ApplyStateInfo stores the product and its outfit ID, requests the outfit,
 * which appears through a callback, and sets the buttons. While the popup is shown, an added
 * character leads to RefreshButtons, so a purchase can swap the buttons without the outfit being
 * loaded again.
 */
#include "screens/events/promotions/SingleCharacterPromotionPopup.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "meta/GameDataManager.h"
#include "meta/data/CharacterData.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/RenderImage.h"
#include "ui/widgets/TevoButton.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void SingleCharacterPromotionPopup::Describe(TypeBuilder<SingleCharacterPromotionPopup>& type) {
  using Popup = SingleCharacterPromotionPopup;
  type.Base<PromotionPopup>();
  type.Field("_purchaseButton", &Popup::_purchaseButton, UI::Required());
  type.Field("_viewButton", &Popup::_viewButton, UI::Required());
  type.Field("_characterSystem", &Popup::_characterSystem, UI::Required());
  type.Field("_renderImage", &Popup::_renderImage, UI::Required());
  type.Field("_characterModel", &Popup::_characterModel, UI::Required());
  type.Field("_thinkingOverlay", &Popup::_thinkingOverlay, UI::Required());
}

void SingleCharacterPromotionPopup::PrepareShow() {
  PromotionPopup::PrepareShow();
  Hub::Characters().OnCharacterAdded.Add(WhileShown(), this, &SingleCharacterPromotionPopup::RefreshButtons);
}

void SingleCharacterPromotionPopup::ApplyStateInfo() {
  _product = FirstProductOf(Display());
  // _product stays null then, which also keeps RefreshButtons idle when a character is added.
  if (!_product) return;
  _character = CharacterOutfitIdentifier::FromID(_product->GetMainItemId());
  ShowCharacter();
  RefreshButtons(_character);
}

void SingleCharacterPromotionPopup::ShowCharacter() {
  // Stays hidden until HandleOutfitLoaded has dressed the model, and for good if the character is
  // not in the game data.
  _renderImage->SetEnabled(false);
  const auto characters = Meta::GameDataManager::Instance().Characters();
  const auto data = characters ? characters->GetCharacter(_character.Character.value_or("")) : nullptr;
  if (!data) return;
  // Switched on before the request: if a callback ran within that call, switching the overlay on
  // afterwards would leave it standing.
  _thinkingOverlay->SetActive(true);
  _characterSystem->RequestCharacterOutfit<ICharacterOutfitConfig>(
      data->BundleID, _character.Outfit.value_or("default"), OutfitVisualMode::Idle,
      {this, &SingleCharacterPromotionPopup::HandleOutfitLoaded},
      {this, [this] { _thinkingOverlay->SetActive(false); }});
}

void SingleCharacterPromotionPopup::HandleOutfitLoaded(const Handle<ICharacterOutfitConfig>& outfit) {
  _thinkingOverlay->SetActive(false);
  outfit->ApplyToCharacter(*_characterModel, true);
  _renderImage->SetEnabled(true);
  _renderImage->SetTarget(_characterModel->Owner());
}

// OnCharacterAdded can report a character other than the promoted one. With outfit A on offer,
// adding B changes nothing, while adding A lets OfferOrLeadTo choose again.
void SingleCharacterPromotionPopup::RefreshButtons(const CharacterOutfitIdentifier& character) {
  if (_product && character == _character) OfferOrLeadTo(_product, *_purchaseButton, *_viewButton);
}

}  // namespace Tevo::Vaskor
