/*
 * Prepares a popup for the promotion that comes with the navigation context and closes it once
 * that promotion has ended. PrepareShow sets the texts and the end time before it calls
 * ApplyStateInfo, so that step can rely on both. Buttons are set up by BindCallToAction, or by
 * OfferOrLeadTo where the product may already be owned. Both clear the old click actions first, as
 * the same popup can be prepared again.
 */
#include "screens/events/promotions/PromotionPopup.h"

#include "controllers/Hub.h"
#include "controllers/owned/BaseBoardsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "core/time/DateTimeCache.h"
#include "offers/products/PriceDisplay.h"
#include "offers/products/ProductWidget.h"
#include "offers/products/PurchaseFlowController.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/menus/crew/CrewStateInfos.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/texts/Localization.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {
namespace {

// Makes an action that opens the view with the payload in its context. The view and the payload
// are captured by value, so the action outlives the caller's variables, and each press builds a
// new context with its own copy of the payload. Without a view, a press does nothing.
template <class Payload>
Action<> WayTo(Handle<UI::ViewConfig> view, Payload payload, bool applyDefaults) {
  return [=] {
    if (!view) return;
    const auto context = std::make_shared<UI::NavigationContext>(view, applyDefaults);
    context->Set(std::make_shared<Payload>(payload));
    UI::UIManager::Instance()->NavigationManager()->NavigateTo(context);
  };
}

}  // namespace

void PromotionPopup::Describe(TypeBuilder<PromotionPopup>& type) {
  type.Base<Slice>();
  type.Field("_timeIndicator", &PromotionPopup::_timeIndicator, UI::Required());
  type.Field("_headlineText", &PromotionPopup::_headlineText);
  type.Field("_bodyText", &PromotionPopup::_bodyText);
  type.Field("_additionalText", &PromotionPopup::_additionalText);
  type.Field("_purchaseFlowController", &PromotionPopup::_purchaseFlowController, UI::Required());
  type.Field("_viewConfigLibrary", &PromotionPopup::_viewConfigLibrary, UI::Required());
  type.Field("_charactersView", &PromotionPopup::_charactersView);
  type.Field("_boardsView", &PromotionPopup::_boardsView);
  type.Field("_debug", &PromotionPopup::_debug);
}

void PromotionPopup::PrepareShow() {
  Slice::PrepareShow();
  // Replaced at every showing, also by null. Without it the rest of the setup is skipped, and
  // UpdateSlice leaves the popup open, since the end time may belong to an earlier showing.
  _stateInfo = NavigationContext()->TryGet<ProductPromotionStateInfo>();
  if (!_stateInfo) return;
  if (_debug) Console::WriteInfo("{0} - Apply state info", SliceName());
  SetTexts();
  _endTime = EndOf(*_stateInfo->PromotionData);
  _timeIndicator->StartAutoUpdate(_endTime);
  ApplyStateInfo();
}

void PromotionPopup::UpdateSlice() {
  Slice::UpdateSlice();
  // Tested at every update, so when the popup cannot close yet, the next update tries again.
  if (_stateInfo && DateTimeCache::Now() > _endTime) UI::CloseIfReady(*this);
}

void PromotionPopup::SetTexts() {
  ShowTextOrKeep(_headlineText, Display().HeadlineTextKey);
  ShowTextOrKeep(_bodyText, Display().BodyTextKey);
  ShowTextOrHide(_additionalText, Display().AdditionalTextKey);
}

// The price part is optional, and the click action is bound with or without it. The product must
// not be null when the button has a price part and the purchase is direct, as its cost is read
// then.
void PromotionPopup::BindCallToAction(UI::TevoButton& button, std::shared_ptr<Meta::Data::ProductData> product) const {
  if (PriceDisplay* price = button.GetComponent<PriceDisplay>()) {
    if (Display().CallToActionType == Meta::Data::CallToActionType::PurchaseDirectly) {
      price->SetPrice(product->Cost, "{0}");
    } else {
      // An action other than a direct purchase shows words in place of the price: the promotion's
      // own text, or the store's general one when no key is given.
      const std::string& key = Display().ButtonTextKey;
      price->ForcePriceText(Localization::Instance().GetString(key.empty() ? "ui.store.view" : key), false);
    }
  }
  button.OnClick.RemoveAll();
  // The product is moved away here, so its cost has to be read above.
  button.OnClick.Add(PromotionsHelper::GetAction(_viewConfigLibrary, _purchaseFlowController,
                                                 Display().CallToActionType, Display().UIDestination,
                                                 std::move(product), _stateInfo->PromotionData));
}

// Needs a product. An owned character or board gets the view button, which leads to its panel with
// that item selected; one that is not owned gets the purchase button. The way doubles as the
// answer: it stays empty unless the item is owned.
void PromotionPopup::OfferOrLeadTo(const std::shared_ptr<Meta::Data::ProductData>& product,
                                   UI::TevoButton& purchaseButton, UI::TevoButton& viewButton) const {
  Action<> way;
  if (product->ProductType == Meta::Data::ProductType::Character) {
    CharactersPanelStateInfo shown;
    shown.AutoSelectCharacter = CharacterOutfitIdentifier::FromID(product->GetMainItemId());
    if (Hub::Characters().IsOwned(shown.AutoSelectCharacter)) way = WayTo(_charactersView, shown, false);
  } else {
    // Every product type other than a character is treated as a board here, so callers should pass
    // only these two.
    BoardsPanelStateInfo shown;
    shown.AutoSelectBoard = BoardUpgradeIdentifier::FromID(product->GetMainItemId());
    if (Hub::Boards().IsOwned(shown.AutoSelectBoard)) way = WayTo(_boardsView, shown, true);
  }
  // Both buttons are set each time, so exactly one of them is on, whatever the last showing left
  // behind.
  purchaseButton.Owner()->SetActive(!way);
  viewButton.Owner()->SetActive(static_cast<bool>(way));
  if (!way) return BindCallToAction(purchaseButton, product);
  viewButton.OnClick.RemoveAll();
  viewButton.OnClick.Add(way);
}

}  // namespace Tevo::Vaskor
