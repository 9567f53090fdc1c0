/*
 * Turns a tile into the button of one promotion and counts down its time. SetData replaces
 * everything that depends on the promotion, namely the action, the end time and the pictures, so a
 * tile can be given another one. HandleFrame then works from the stored end time alone and does
 * not ask the scheduler again.
 */
#include "screens/events/promotions/PromotionMenuButton.h"

#include "core/time/DateTimeCache.h"
#include "offers/products/PurchaseFlowController.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/events/promotions/DownloadedPicture.h"
#include "screens/events/promotions/RunningPromotions.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/TevoButton.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

void PromotionMenuButton::Describe(TypeBuilder<PromotionMenuButton>& type) {
  type.Base<Component>();
  type.Field("_button", &PromotionMenuButton::_button, UI::Required());
  type.Field("_timeIndicator", &PromotionMenuButton::_timeIndicator, UI::Required());
  type.Field("_backgroundImage", &PromotionMenuButton::_backgroundImage, UI::Required());
  type.Field("_iconImage", &PromotionMenuButton::_iconImage, UI::Required());
  type.Field("_itemVisualsSystem", &PromotionMenuButton::_itemVisualsSystem, UI::Required());
  type.Field("_viewConfigLibrary", &PromotionMenuButton::_viewConfigLibrary, UI::Required());
  type.Field("_purchaseFlowController", &PromotionMenuButton::_purchaseFlowController, UI::Required());
  type.Field("_debug", &PromotionMenuButton::_debug);
}

void PromotionMenuButton::SetData(const Meta::Data::PromotionDisplayData& display,
                                  const PromotionsHelper::Promotion& promotion) {
  _backgroundImage->SetSprite(_itemVisualsSystem->GetPromotionButtonBackground(display.ButtonSpriteType));
  // Also without an action of its own: the tile may have stood for another promotion.
  _button->OnClick.RemoveAll();
  _button->OnClick.Add(PromotionsHelper::GetAction(_viewConfigLibrary, _purchaseFlowController, display, promotion));

  // Cleared when there is no timer, so that a reused tile does not follow the end of its former
  // promotion. Such a tile is not switched off by HandleFrame.
  _endTime = display.ShowTimerOnMenuButton ? std::optional(EndOf(*promotion)) : std::nullopt;
  _timeIndicator->Owner()->SetActive(display.ShowTimerOnMenuButton);
  if (_endTime) {
    // Set here as well as in HandleFrame, so that the indicator does not start with the time of
    // another promotion.
    _timeIndicator->SetTime(DateTimeCache::TimeUntil(*_endTime));
    if (_debug) Console::WriteInfo("Set end time {0}", *_endTime);
  }

  // The icon from the visuals system comes first and stands in until the download arrives, or
  // stays when there is no address. Show must be called even then, because it ends a download that
  // was begun for the former promotion.
  _iconImage->SetSprite(_itemVisualsSystem->GetPromotionButtonIcon(display.HomeButtonIcon));
  DownloadedPicture::Show(*_iconImage, display.MediaSource);
}

void PromotionMenuButton::HandleFrame() {
  if (!_endTime) return;
  const TimeSpan timeLeft = DateTimeCache::TimeUntil(*_endTime);
  // Exactly zero already counts as over. The whole tile is then switched off, and SetData does not
  // switch it on again: it changes only the indicator's object.
  if (timeLeft > TimeSpan()) return _timeIndicator->SetTime(timeLeft);
  if (_debug) Console::WriteInfo("Turning button off 'cause time left is {0}", timeLeft);
  Owner()->SetActive(false);
}

}  // namespace Tevo::Vaskor
