/*
 * Switches the event banner and the two countdowns around the large figure. ShowEventBanner and
 * ShowOfferTimer only turn things on, so HideBanners has to run before new details are shown, or
 * marks of the former item stay. The figure follows this component: it is active while the
 * component is enabled.
 */
#include "screens/menus/crew/CrewDetailsWidget.h"

#include "controllers/Hub.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "controllers/schedule/BaseSchedulerMetaController.h"
#include "controllers/shop/BaseShopMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/events/daily/DailyEventNameWidget.h"
#include "ui/checks/FieldMarks.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Vaskor {

namespace {

void CountDownTo(UITimeIndicator& timer, DateTime end) {
  // HideBanners switches off this same owner, so it has to be switched on again here.
  timer.Owner()->SetActive(true);
  timer.StartAutoUpdate(end);
}

}  // namespace

void CrewDetailsWidget::Describe(TypeBuilder<CrewDetailsWidget>& type) {
  type.Base<Component>();
  type.Field("_characterModel", &CrewDetailsWidget::_characterModel, UI::Required());
  type.Field("_eventTimer", &CrewDetailsWidget::_eventTimer, UI::Required());
  type.Field("_eventBanner", &CrewDetailsWidget::_eventBanner, UI::Required());
  type.Field("_dailyEventName", &CrewDetailsWidget::_dailyEventName, UI::Required());
  type.Field("_offerTimer", &CrewDetailsWidget::_offerTimer, UI::Required());
}

void CrewDetailsWidget::SetVisible(bool isVisible) {
  Owner()->SetActive(isVisible);
  // Showing the widget again turns on its owner alone; the banner and timers stay off until they
  // are asked for.
  if (!isVisible) HideBanners();
}

void CrewDetailsWidget::HandleEnable() { _characterModel->Owner()->SetActive(true); }

void CrewDetailsWidget::HandleDisable() {
  // Unlike HandleEnable this tests the handle, so a figure that is already gone is passed over.
  if (_characterModel) _characterModel->Owner()->SetActive(false);
}

void CrewDetailsWidget::HideBanners() {
  _eventBanner->SetActive(false);
  _eventTimer->Owner()->SetActive(false);
  _offerTimer->Owner()->SetActive(false);
}

bool CrewDetailsWidget::ShowEventBanner(const std::string& eventId, DayOfWeek day, bool isOwned) {
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  const TimeSlotStatus status = events.GetTimeStatusForEvent(eventId);
  if (!status.Happening) return false;
  _eventBanner->SetActive(true);
  _dailyEventName->SetEventText(day, eventId);
  // The banner shows either way. For an event that sells a board, a player who owns the board sees
  // no countdown, while one who does not sees the time left until EndTime.
  if (!(isOwned && events.IsProductEvent(eventId))) CountDownTo(*_eventTimer, status.EndTime);
  return true;
}

void CrewDetailsWidget::ShowOfferTimer(const Meta::Data::ProductList& products) {
  for (const auto& product : products) {
    // Empty entries in the list count as having no promotion.
    const auto promotion = product ? Hub::Shop().IsPromotionProduct(product->Id) : nullptr;
    if (!promotion) continue;
    const TimeSlotStatus status = Hub::Scheduler().GetTimeSlotStatus(promotion->TimeSlot);
    if (status.Happening) CountDownTo(*_offerTimer, status.EndTime);
    // The first promoted product ends the search even if its time slot is not running. With A
    // unpromoted, B promoted but not running and C running, no timer starts.
    return;
  }
}

}  // namespace Tevo::Vaskor
