/*
 * Passes reminders between the game and the device's notification service. Outgoing ones are made
 * by CreateNotification, filled in by the caller and cast back to the Android type on scheduling;
 * incoming ones are wrapped in the same type and raised as NotificationReceived.
 */
#include "startup/reminders/AndroidNotificationsPlatform.h"

#include "platform/base/Errors.h"
#include "platform/services/Services.h"

namespace Tevo::Vaskor {

std::optional<int> AndroidGameNotification::BadgeNumber() const {
  // -1 stands for no badge number, while 0 is a number like any other.
  return _internalNotification.Number == -1 ? std::nullopt : std::optional(_internalNotification.Number);
}

void AndroidGameNotification::SetDeliveryTime(std::optional<DateTime> value) {
  if (!value) throw ArgumentNullError("value");
  _internalNotification.FireTime = *value;
}

AndroidNotificationsPlatform::AndroidNotificationsPlatform(std::string defaultChannelId)
    : DefaultChannelId(std::move(defaultChannelId)), _service(Services::Share<INotifications>()) {
  _service->OnReceived.Add(this, &AndroidNotificationsPlatform::HandleReceived);
}

std::shared_ptr<IGameNotification> AndroidNotificationsPlatform::CreateNotification() {
  const auto notification = std::make_shared<AndroidGameNotification>();
  notification->DeliveredChannel = DefaultChannelId;
  return notification;
}

void AndroidNotificationsPlatform::ScheduleNotification(IGameNotification* gameNotification) {
  if (!gameNotification) throw ArgumentNullError("gameNotification");
  auto* own = dynamic_cast<AndroidGameNotification*>(gameNotification);
  if (!own)
    throw InvalidOperationError("Notification provided to ScheduleNotification isn't an AndroidGameNotification.");
  // The id that the service returns is kept, so that the caller can cancel by it. The mark comes
  // last, so a throwing service leaves the notification unscheduled.
  own->SetId(_service->Schedule(own->InternalNotification(), own->DeliveredChannel, own->Id()));
  own->OnScheduled();
}

void AndroidNotificationsPlatform::HandleReceived(const PostedNotification& received) {
  NotificationReceived.Raise(std::make_shared<AndroidGameNotification>(received));
}

}  // namespace Tevo::Vaskor
