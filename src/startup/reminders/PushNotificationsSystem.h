#pragma once

#include <memory>
#include <vector>

#include "core/systems/SystemAsset.h"
#include "platform/text/TimeSpan.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor {

class IGameNotification;
class IGameNotificationsPlatform;

/// Decides which reminders there are, and when.
class IGameNotificationsScheduler {
 public:
  virtual ~IGameNotificationsScheduler() = default;
  virtual void Initialize(PushNotificationsSystem& system) = 0;
  virtual void ScheduleNotifications() = 0;
};

/// Hands the device a new set of reminders whenever the player leaves, and takes them all back on return.
/// It stays silent for new players, for young ones, and for those who have switched reminders off.
class PushNotificationsSystem : public Common::SystemAsset {
 public:
  static constexpr const char* LaunchesPlayerPrefKey = "app_launches";
  static constexpr const char* DefaultChannelId = "Default";
  static constexpr const char* DefaultIcon = "icon_0";

  static void Describe(TypeBuilder<PushNotificationsSystem>& type);

  void Initialize() override;
  /// Counts this launch, and decides whether there are reminders in it. Another try at starting up is no launch.
  void RequestAuthorization();
  TimeSpan MinimumNotificationTime() const { return TimeSpan::FromSeconds(_minimumNotificationTime); }

  /// With the game's title and icon; null before `Initialize`.
  std::shared_ptr<IGameNotification> CreateNotification() const;
  /// Adds it to the set that is being planned.
  void ScheduleNotification(std::shared_ptr<IGameNotification> notification);

 private:
  bool IsActive() const;
  void HandleFocus(bool hasFocus);
  void OnForegrounding();
  void OnBackgrounding();
  void HandleNotificationReceived(const std::shared_ptr<IGameNotification>& notification);

  /// The counted launch from which there are reminders.
  int _disableForLaunches = 10;
  /// Numbers the badges in the order of delivery.
  bool _autoBadging = true;
  /// Seconds; what is due sooner is dropped.
  int _minimumNotificationTime = 2;

  std::shared_ptr<IGameNotificationsPlatform> _platform;
  std::shared_ptr<IGameNotificationsScheduler> _scheduler;
  std::vector<std::shared_ptr<IGameNotification>> _scheduledNotifications;
  bool _hasCountedLaunch = false;
  bool _hasAuthorization = false;
  bool _inForeground = true;
};

}  // namespace Tevo::Vaskor
