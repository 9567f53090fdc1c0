#pragma once

#include <optional>
#include <string>

#include "platform/events/Event.h"
#include "platform/text/DateTime.h"

namespace Platform {

/// A kind of notification, which the player can allow or silence as a whole.
struct NotificationChannel {
  std::string Id;
  std::string Name;
  std::string Description;
  /// From 0, never shown, to 4, high.
  int Importance = 3;
  bool CanBypassDoNotDisturb = false;
  bool ShowsBadge = true;
  bool UsesLights = false;
  bool Vibrates = true;
  bool IsPublicOnLockScreen = true;

  bool operator==(const NotificationChannel&) const = default;
};

struct LocalNotification {
  std::string Title;
  std::string Text;
  std::string SmallIcon;
  std::string LargeIcon;
  /// On the badge; -1 for none.
  int Number = -1;
  /// Counts as local unless it is marked as UTC.
  DateTime FireTime;
};

struct PostedNotification {
  int Id = 0;
  std::string ChannelId;
  LocalNotification Content;
};

/// Reminders that the device shows at a set time. They outlast the run.
class INotifications {
 public:
  virtual ~INotifications() = default;

  /// Takes the place of one with the same id.
  virtual void RegisterChannel(const NotificationChannel& channel) = 0;
  /// Returns its id: a free one, unless one is given, and then it takes the place of any scheduled under that.
  /// What is scheduled on a channel that was never registered is never shown.
  virtual int Schedule(const LocalNotification& notification, const std::string& channelId,
                       std::optional<int> id = {}) = 0;

  // Cancelling is for those that wait, dismissing for those that are shown. An unknown id is no error.
  virtual void Cancel(int id) = 0;
  virtual void CancelAll() = 0;
  virtual void Dismiss(int id) = 0;
  virtual void DismissAll() = 0;

  Event<PostedNotification> OnReceived;
};

}  // namespace Platform
