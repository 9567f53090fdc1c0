/*
 * Shows the first product of a promotion with one button, or with a note in its place when the
 * profile owns the product. ApplyStateInfo leaves the product's looks to the virtual SetProducts:
 * the plain popup hands it to a single widget, while the welcome pack spreads its rewards over
 * several.
 */
#include "screens/events/promotions/SingleProductPromotionPopup.h"

#include "controllers/Hub.h"
#include "meta/profile/ProfileState.h"
#include "offers/products/ProductWidget.h"
#include "platform/types/TypeBuilder.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {

void SingleProductPromotionPopup::Describe(TypeBuilder<SingleProductPromotionPopup>& type) {
  type.Base<PromotionPopup>();
  type.Field("_button", &SingleProductPromotionPopup::_button, UI::Required());
  type.Field("_productWidget", &SingleProductPromotionPopup::_productWidget);
  type.Field("_alreadyOwned", &SingleProductPromotionPopup::_alreadyOwned, UI::Required());
}

void SingleProductPromotionPopup::ApplyStateInfo() {
  const auto product = FirstProductOf(Display());
  if (!product) return;
  SetProducts(product);
  BindCallToAction(*_button, product);
  const bool isOwned = Hub::Profile()->OwnsProduct(product->Id);
  // One flag drives both objects, so exactly one of button and note is active.
  _button->Owner()->SetActive(!isOwned);
  _alreadyOwned->SetActive(isOwned);
}

void SingleProductPromotionPopup::SetProducts(const std::shared_ptr<Meta::Data::ProductData>& product) {
  if (_productWidget) _productWidget->SetData(product);
}

void WelcomePackPromotionPopup::Describe(TypeBuilder<WelcomePackPromotionPopup>& type) {
  type.Base<SingleProductPromotionPopup>();
  type.Field("_rewardItemWidgets", &WelcomePackPromotionPopup::_rewardItemWidgets);
}

// Replaces the base's step without calling it, so a _productWidget in this template would not be
// filled. The product may be dereferenced because ApplyStateInfo leaves early when there is none.
void WelcomePackPromotionPopup::SetProducts(const std::shared_ptr<Meta::Data::ProductData>& product) {
  ShowAllRewards(*product, _rewardItemWidgets);
}

}  // namespace Tevo::Vaskor
