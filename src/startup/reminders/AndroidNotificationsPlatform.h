/*
 * Hides the device's notifications behind an interface, and gives its Android form on top of the
 * shared INotifications service. A caller takes a notification from CreateNotification, fills it
 * through the setters and hands it to ScheduleNotification, which writes the service's id back
 * into it. That id is what cancelling and dismissing go by. Received notifications come back
 * through the event in the same wrapper, so listeners need not know the service's own types.
 */
#pragma once

#include <memory>
#include <string>

#include "controllers/notifications/IGameNotification.h"
#include "platform/events/Event.h"
#include "platform/services/INotifications.h"

namespace Tevo::Vaskor {

/// The device's notification service, as the reminders need it.
class IGameNotificationsPlatform {
 public:
  virtual ~IGameNotificationsPlatform() = default;

  Event<std::shared_ptr<IGameNotification>> NotificationReceived;

  virtual std::shared_ptr<IGameNotification> CreateNotification() = 0;
  /// It must be one of this platform's making.
  virtual void ScheduleNotification(IGameNotification* gameNotification) = 0;
  // Cancelling is for those that wait, dismissing for those that are shown.
  virtual void CancelNotification(int id) = 0;
  virtual void DismissNotification(int id) = 0;
  virtual void CancelAllScheduledNotifications() = 0;
  virtual void DismissAllDisplayedNotifications() = 0;
  // Empty by default, for platforms that have nothing to do when the game comes and goes.
  virtual void OnForeground() {}
  virtual void OnBackground() {}
};

/// It has no subtitle, and its group is its channel.
class AndroidGameNotification final : public IGameNotification {
 public:
  AndroidGameNotification() = default;
  // One that was received carries its id, but Scheduled() stays false, since this object was not
  // scheduled itself.
  explicit AndroidGameNotification(const PostedNotification& received)
      : DeliveredChannel(received.ChannelId), _internalNotification(received.Content), _id(received.Id) {}

  // Kept beside the content, because the service takes the channel as a separate argument.
  std::string DeliveredChannel;

  const LocalNotification& InternalNotification() const { return _internalNotification; }
  void OnScheduled() { _scheduled = true; }

  std::optional<int> Id() const override { return _id; }
  void SetId(std::optional<int> id) override { _id = id; }
  OptionalText Title() const override { return _internalNotification.Title; }
  // An absent title is stored as an empty text and does not read back as absent. The body and the
  // icons behave alike.
  void SetTitle(OptionalText title) override { _internalNotification.Title = title.value_or(""); }
  OptionalText Body() const override { return _internalNotification.Text; }
  void SetBody(OptionalText body) override { _internalNotification.Text = body.value_or(""); }
  OptionalText Subtitle() const override { return std::nullopt; }
  // Ignored without an error, so that callers can fill in any platform's notification the same
  // way.
  void SetSubtitle(OptionalText) override {}
  OptionalText Group() const override { return DeliveredChannel; }
  // Changing the group moves the notification to another channel. Without a group the channel
  // becomes empty, not the platform's default.
  void SetGroup(OptionalText group) override { DeliveredChannel = group.value_or(""); }
  std::optional<int> BadgeNumber() const override;
  void SetBadgeNumber(std::optional<int> number) override { _internalNotification.Number = number.value_or(-1); }
  std::optional<DateTime> DeliveryTime() const override { return _internalNotification.FireTime; }
  /// Throws ArgumentNullError without a time.
  void SetDeliveryTime(std::optional<DateTime> value) override;
  bool Scheduled() const override { return _scheduled; }
  OptionalText SmallIcon() const override { return _internalNotification.SmallIcon; }
  void SetSmallIcon(OptionalText icon) override { _internalNotification.SmallIcon = icon.value_or(""); }
  OptionalText LargeIcon() const override { return _internalNotification.LargeIcon; }
  void SetLargeIcon(OptionalText icon) override { _internalNotification.LargeIcon = icon.value_or(""); }

 private:
  LocalNotification _internalNotification;
  std::optional<int> _id;
  // Set once the service has taken the notification. Cancelling goes by id and does not reset it.
  bool _scheduled = false;
};

class AndroidNotificationsPlatform final : public IGameNotificationsPlatform, public Listener {
 public:
  explicit AndroidNotificationsPlatform(std::string defaultChannelId);

  // Given to new notifications as they are made; a later SetGroup replaces it.
  const std::string DefaultChannelId;

  std::shared_ptr<IGameNotification> CreateNotification() override;
  /// One without an id gets the one that the service chooses.
  void ScheduleNotification(IGameNotification* gameNotification) override;
  void CancelNotification(int id) override { _service->Cancel(id); }
  void DismissNotification(int id) override { _service->Dismiss(id); }
  void CancelAllScheduledNotifications() override { _service->CancelAll(); }
  void DismissAllDisplayedNotifications() override { _service->DismissAll(); }

 private:
  void HandleReceived(const PostedNotification& received);

  const std::shared_ptr<INotifications> _service;
};

}  // namespace Tevo::Vaskor
