/*
 * Decides what can be done with the outfit on display and carries out the press. The character
 * comes in first through Initialize and then the outfit id through SetSelectedOutfit, which
 * redraws the button from both. GetButtonType picks the face, and the callbacks hooked in
 * HandleWake fill in those that carry a price or a text. While the widget is enabled, changes of
 * the roster lead to the same redraw. The purchase presses go to the characters controller with
 * the id pair from ShownOutfit, and the result comes back to a local callback.
 */
#include "screens/menus/crew/characters/CharacterActionButtonWidget.h"

#include "assets/configs/CharacterSelectionSystem.h"
#include "controllers/Hub.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/PurchaseFlowController.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void CharacterActionButtonWidget::Describe(TypeBuilder<CharacterActionButtonWidget>& type) {
  using Widget = CharacterActionButtonWidget;
  type.Base<Component>();
  type.Base<CrewActionButton>();
  type.Field("_buttonStates", &Widget::_buttonStates);
  type.Field("_tokenButtonPrice", &Widget::_tokenButtonPrice, UI::Required());
  type.Field("_charactersSystem", &Widget::_charactersSystem, UI::Required());
  type.Field("_notEnoughOtherCurrencySystem", &Widget::_notEnoughOtherCurrencySystem, UI::Required());
  type.Field("_rewardViewSystem", &Widget::_rewardViewSystem, UI::Required());
  type.Operation("OnSelectButtonPressed", &Widget::OnSelectButtonPressed);
  type.Operation("OnTokensButtonPressed", &Widget::OnTokensButtonPressed);
  type.Operation("OnPurchaseButtonPressed", &Widget::OnPurchaseButtonPressed);
  type.Operation("OnSeasonHuntButtonPressed", &Widget::OnSeasonHuntButtonPressed);
}

void CharacterActionButtonWidget::HandleWake() {
  HookOnShowCallback(ActionButtonType::Purchase, {this, &CharacterActionButtonWidget::ShowPurchaseFace});
  HookOnShowCallback(ActionButtonType::Tokens, {this, &CharacterActionButtonWidget::ShowTokensFace});
  HookOnShowCallback(ActionButtonType::Locked, {this, &CharacterActionButtonWidget::ShowLockedFace});
  // The offer of tokens is a popup, under which the count of those that the player has changes.
  if (UI::Slice* panel = Owner()->GetComponentInParent<UI::Slice>())
    panel->OnUpdateContext.Add(this, &CharacterActionButtonWidget::HandleRosterChanged);
}

void CharacterActionButtonWidget::HandleEnable() {
  // The subscriptions of this enabled period belong to this object. HandleDisable destroys it, and
  // the next enable starts with an empty one.
  Common::Subscriptions* const my = &_whileEnabled.emplace();
  Hub::Characters().OnSelectedCharacterChanged.Add(my, this, &CharacterActionButtonWidget::HandleRosterChanged);
  Hub::Characters().OnCharacterAdded.Add(my, this, &CharacterActionButtonWidget::HandleRosterChanged);
}

void CharacterActionButtonWidget::HandleRosterChanged() {
  // The hook on the slice is not tied to `_whileEnabled`, so the call can come while the widget is
  // off. It can also come before a character or an outfit has been set, when GetButtonType would
  // have nothing to read.
  if (!IsRunning() || !_characterMetaData || _selectedOutfit.empty()) return;
  // The controller may hold a newer object for the same id, with other ownership. If it no longer
  // lists the character, the old object stays in use.
  if (auto listed = Hub::Characters().GetCharacter(_characterMetaData->ID())) _characterMetaData = std::move(listed);
  RefreshButton();
}

// Initialize must have set the character before this call, because the redraw reads him. The id
// must be one of his outfits.
void CharacterActionButtonWidget::SetSelectedOutfit(std::string outfitId) {
  _selectedOutfit = std::move(outfitId);
  RefreshButton();
}

// The faces

CharacterActionButtonType CharacterActionButtonWidget::GetButtonType() const {
  using enum CharacterActionButtonType;
  // The order of the checks decides between faces that would both fit. An outfit that is locked
  // and also unlockable by tokens shows Locked, since that check comes first.
  const AvailableCharacter& character = *_characterMetaData;
  const BaseCharactersMetaController& characters = Hub::Characters();
  // Both must be owned. An owned outfit of a character who is not owned falls through to the
  // checks below.
  if (character.IsOwned() && character.IsOutfitOwned(_selectedOutfit))
    return characters.IsSelected(character.ID(), _selectedOutfit) ? Selected : Select;
  if (character.IsOutfitLocked(_selectedOutfit)) return Locked;
  if (character.Data->GetOutfit(_selectedOutfit)->IsUnlockableByTokens()) return Tokens;
  // The login stands only for getting the character himself. Once he is owned, his remaining
  // outfits go on to the last check.
  if (characters.IsSpecialCharacter(character.ID(), SpecialCharacterType::FacebookLogin) && !character.IsOwned())
    return FacebookLogin;
  // Only the first outfit leads to the season hunt. For the same reward character, the second
  // outfit in the list shows Purchase.
  const bool isFirstOutfit = character.Data->Outfits.front()->ID == _selectedOutfit;
  return isFirstOutfit && characters.IsSeasonHuntRewardCharacter(character.ID()) ? ViewSeasonHunt : Purchase;
}

CharacterOutfitIdentifier CharacterActionButtonWidget::ShownOutfit() const {
  return CharacterOutfitIdentifier(_characterMetaData->ID(), _selectedOutfit);
}

std::shared_ptr<Meta::Data::ProductData> CharacterActionButtonWidget::UnlockProduct() const {
  return _characterMetaData->Data->GetOutfit(_selectedOutfit)->UnlockProduct;
}

void CharacterActionButtonWidget::ShowPurchaseFace() { ShowPurchasePrice(UnlockProduct()); }

void CharacterActionButtonWidget::ShowTokensFace() {
  // This face needs an outfit with an unlock product. The wallet is asked for the currency of that
  // very cost, so the count and the price are in the same kind of token.
  const Currency cost = UnlockProduct()->Cost;
  const int tokens = Hub::Profile()->Wallet.GetCurrency(cost.CurrencyType);
  _tokenButtonPrice->SetTokenPrice(cost, tokens, "{0}/{1}");
}

void CharacterActionButtonWidget::ShowLockedFace() {
  const std::string& id = _characterMetaData->ID();
  // The text names what has to be unlocked first. For an owned character that is his next
  // unlockable outfit; if he is not owned, or has no such outfit left, it is the character
  // himself.
  const auto next = _characterMetaData->IsOwned() ? _characterMetaData->GetNextUnlockableOutfit() : nullptr;
  ShowLockedText(UnlockFirstKey,
                 next ? LocalizationHelper::GetOutfitName(id, next->ID) : LocalizationHelper::GetCharacterName(id));
}

// What they do

void CharacterActionButtonWidget::OnSelectButtonPressed() { _charactersSystem->SelectCharacter(ShownOutfit()); }

void CharacterActionButtonWidget::OnTokensButtonPressed() {
  // Only two results have a visible answer here: missing funds open the shortfall popup for the
  // currency that ran out, and success shows the reward. With any other status nothing is shown.
  const auto conclude = [this](const PurchaseEventData& result) {
    if (result.Status == PurchaseStatus::InsufficientFunds)
      _notEnoughOtherCurrencySystem->Show(result.MissingCurrency.CurrencyType, {}, false);
    else if (result.Status == PurchaseStatus::Success)
      _rewardViewSystem->ShowRewardViewForProduct(*result.Product, RewardPlacement::Default);
  };
  Hub::Characters().TryPurchaseCharacter(ShownOutfit(), {this, conclude});
}

void CharacterActionButtonWidget::OnPurchaseButtonPressed() {
  // The flow is started before the request, so it is already under way even if the answer comes at
  // once. The callback ends it for every result, whatever its status.
  _purchaseFlowController->StartPurchaseFlow();
  const auto conclude = [this](const PurchaseEventData& result) {
    _purchaseFlowController->EndPurchaseFlow(result, {});
  };
  Hub::Characters().TryPurchaseCharacter(ShownOutfit(), {this, conclude});
}

void CharacterActionButtonWidget::OnSeasonHuntButtonPressed() {
  OpenSeasonHunt(Meta::Data::RewardType::Character, _characterMetaData->ID());
}

}  // namespace Tevo::Vaskor
