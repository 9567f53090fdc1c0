#pragma once

#include "json/storage/LocalStorage.h"
#include "platform/services/INotifications.h"
#include "platform/tasks/Future.h"
#include "services/fwd.h"

namespace Tevo::Vaskor::StandIns {

struct NotificationsFile {
  static void Describe(TypeBuilder<NotificationsFile>& type);

  std::vector<NotificationChannel> Channels;
  /// The earliest first.
  std::vector<PostedNotification> Scheduled;
  /// The oldest first.
  std::vector<PostedNotification> Displayed;
};

/// Keeps its schedule in "services/notifications.json" and fires it by the clock while the game runs; what fell due
/// between two runs fires in the frame after its first use. Nothing appears on the desktop.
class StoredNotifications final : public INotifications {
 public:
  static constexpr std::size_t MostDisplayed = 50;

  static void RegisterTypes();

  StoredNotifications();
  ~StoredNotifications() override { _watch.Cancel(); }

  void RegisterChannel(const NotificationChannel& channel) override;
  int Schedule(const LocalNotification& notification, const std::string& channelId, std::optional<int> id) override;
  void Cancel(int id) override;
  void CancelAll() override;
  void Dismiss(int id) override;
  void DismissAll() override;

  const NotificationsFile& State() const { return _state; }

 private:
  int FreeId() const;
  void Insert(PostedNotification notification);
  /// All of them, without an id.
  void Remove(std::vector<PostedNotification>& notifications, std::optional<int> id);
  Task<> WatchTheClock();
  void FireDue();
  void Fire(const PostedNotification& notification);

  NotificationsFile _state;
  Components::Json::LocalStorage<NotificationsFile> _file;
  Future<> _watch;
};

}  // namespace Tevo::Vaskor::StandIns
