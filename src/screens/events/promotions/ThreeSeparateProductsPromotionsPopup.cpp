/*
 * Lays out promoted products side by side and matches them by index: product 0 goes with the first
 * purchase button, view button and background. When the number of colours or rewards does not fit,
 * a warning is written and the rest of the popup is still filled in. The buttons are set once with
 * the payload and again on each context update.
 */
#include "screens/events/promotions/ThreeSeparateProductsPromotionsPopup.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/promotions/DownloadedPicture.h"
#include "screens/events/rewards/RewardItemWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {
namespace {

// Text that cannot be read as a colour leaves the graphic as it was. The graphic is tested too,
// because the headline and body labels may be missing.
void PaintIfReadable(Graphic* graphic, const std::string& text) {
  if (const auto color = ParseColor(text); color && graphic) graphic->SetColor(*color);
}

}  // namespace

void ThreeSeparateProductsPromotionsPopup::Describe(TypeBuilder<ThreeSeparateProductsPromotionsPopup>& type) {
  using Popup = ThreeSeparateProductsPromotionsPopup;
  type.Base<PromotionPopup>();
  type.Field("_purchaseButtons", &Popup::_purchaseButtons);
  type.Field("_viewButtons", &Popup::_viewButtons);
  type.Field("_backgroundImages", &Popup::_backgroundImages);
  type.Field("_rewardItemWidgets", &Popup::_rewardItemWidgets);
  type.Field("_promotionImage", &Popup::_promotionImage, UI::Required());
}

void ThreeSeparateProductsPromotionsPopup::UpdateContext() {
  PromotionPopup::UpdateContext();
  // Without a payload there are no products to set, and Display() would dereference null.
  if (_stateInfo) SetButtons();
}

void ThreeSeparateProductsPromotionsPopup::ApplyStateInfo() {
  SetProductBackgrounds();
  if (!TryShowOneRewardEach(Display().Products, _rewardItemWidgets)) {
    Console::WriteWarning("Product widgets and producst numbers don't match! Product widgets: {0} Products: {1}",
                          _rewardItemWidgets.size(), Display().Products.size());
  }
  SetButtons();
  _timeIndicator->SetColor(Display().TimerBackgroundColor, Display().TimerForegroundColor);
  DownloadedPicture::Show(*_promotionImage, Display().MediaSource);
}

void ThreeSeparateProductsPromotionsPopup::SetTexts() {
  PromotionPopup::SetTexts();
  PaintIfReadable(_headlineText, Display().HeadlineTextColor);
  PaintIfReadable(_bodyText, Display().BodyTextColor);
}

void ThreeSeparateProductsPromotionsPopup::SetProductBackgrounds() {
  const std::vector<std::string>& colors = Display().AdditionalColors;
  // All or nothing: with three images and two colours none is painted, so the promotion's colours
  // are not mixed with the template's.
  if (colors.size() != _backgroundImages.size()) {
    return Console::WriteWarning("Image and color numbers don't match! Images: {0} Colors: {1}",
                                 _backgroundImages.size(), colors.size());
  }
  for (std::size_t index = 0; index < colors.size(); ++index) PaintIfReadable(_backgroundImages[index], colors[index]);
}

void ThreeSeparateProductsPromotionsPopup::SetButtons() {
  // The purchase buttons set the count. With three buttons and two products, the first two pairs
  // are set and the third ends the loop with the error; products beyond the last button are passed
  // over silently.
  for (std::size_t index = 0; index < _purchaseButtons.size(); ++index) {
    if (index >= Display().Products.size())
      return Console::WriteError(" Something is wrong with the set up of the promotion!");
    // Each purchase button reached needs a view button at the same index, as at() throws past the
    // end.
    OfferOrLeadTo(Display().Products[index], *_purchaseButtons[index], *_viewButtons.at(index));
  }
}

}  // namespace Tevo::Vaskor
