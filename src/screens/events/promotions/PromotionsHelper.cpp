/*
 * Turns the call to action that game data gives a promotion into an Action that opens a popup,
 * goes to a view or starts a purchase. GetAction picks the branch, and for a popup it first asks
 * PopupStateInfo for the payload, whose display names the view to open.
 */
#include "screens/events/promotions/PromotionsHelper.h"

#include "offers/products/PurchaseFlowController.h"
#include "platform/console/Console.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

namespace PromotionsHelper {
namespace {

// A null view gives an empty Action, which makes GetAction warn. The callback shares ownership of
// the payload, so the payload lives at least as long as the callback.
Action<> OpeningOf(Handle<UI::ViewConfig> view, std::shared_ptr<ProductPromotionStateInfo> payload) {
  if (!view) return {};
  return {view, [view, payload] { view->NavigateToHere(payload); }};
}

}  // namespace

Action<> GetAction(const ViewConfigLibrary* library, PurchaseFlowController* purchaseFlow,
                   Meta::Data::CallToActionType type, const std::string& destination,
                   std::shared_ptr<Meta::Data::ProductData> product, const Promotion& promotion) {
  using enum Meta::Data::CallToActionType;
  Action<> action;
  // Each branch also tests for the helper it needs, so a null library or purchase flow matches
  // none of them and ends in the warning below.
  if (type == OpenPopup && library) {
    const auto payload = PopupStateInfo(promotion);
    // PopupStateInfo has already warned with the exact reason, so the general warning below is
    // skipped.
    if (!payload) return {};
    action = OpeningOf(library->GetViewForPopup(payload->PromotionDisplayData->PopupType), payload);
  } else if (type == GoToSlice && library) {
    action = OpeningOf(library->GetViewConfig(destination), nullptr);
  } else if (type == PurchaseDirectly && purchaseFlow && product) {
    action = {purchaseFlow, [purchaseFlow, product] { purchaseFlow->DoPurchase(product, {}); }};
  }
  // Also reached for a type handled above when its view, helper or product is missing.
  if (!action) Console::WriteWarning("Unhandled call to action type: {0}", type);
  return action;
}

Action<> GetAction(const ViewConfigLibrary* library, PurchaseFlowController* purchaseFlow,
                   const Meta::Data::PromotionDisplayData& display, const Promotion& promotion) {
  return GetAction(library, purchaseFlow, display.CallToActionType, display.UIDestination, FirstProductOf(display),
                   promotion);
}

std::shared_ptr<ProductPromotionStateInfo> PopupStateInfo(const Promotion& promotion) {
  const auto display = promotion->GetDisplayOfType(Meta::Data::DisplayInfoType::Popup);
  if (!display) {
    Console::WriteWarning("No popup display data found for {0}", promotion->ID);
    return nullptr;
  }
  // Only these types get a payload. A new popup type has to be added here too, or its call to
  // action stays empty.
  for (const char* known : {"singleProduct", "singleCharacter", "welcomePack", "threeSeparateProducts"}) {
    if (display->PopupType != known) continue;
    const auto payload = std::make_shared<ProductPromotionStateInfo>();
    payload->PromotionData = promotion;
    payload->PromotionDisplayData = display;
    return payload;
  }
  Console::WriteWarning("Cannot get state info for popup type {0}", display->PopupType);
  return nullptr;
}

}  // namespace PromotionsHelper

}  // namespace Tevo::Vaskor
