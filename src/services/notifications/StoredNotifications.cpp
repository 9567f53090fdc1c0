/*
 * Keeps local notifications in a file and fires them while the game runs. Scheduled ones wait in a
 * list sorted by time; a task looks at its front once a frame, moves what is due to the displayed
 * ones and tells the listeners. The task ends when nothing is scheduled, and Insert starts it
 * again, so additions to the schedule have to go through Insert. The file is written after
 * changes, so a later run picks up where this one stopped.
 */
#include "services/notifications/StoredNotifications.h"

#include <algorithm>
#include <utility>

#include "platform/console/Console.h"
#include "platform/services/ServiceCalls.h"
#include "platform/storage/AppFolders.h"
#include "platform/tasks/Task.h"
#include "platform/text/Clock.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::StandIns {
namespace {

/// For channels and notifications alike.
template <class Id>
auto HasId(Id id) {
  // The id is moved into the lambda, so the test does not depend on the entry it came from, which
  // may be erased meanwhile.
  return [id = std::move(id)](const auto& entry) { return entry.Id == id; };
}

template <class Entries, class Id>
bool Holds(const Entries& entries, const Id& id) {
  return std::any_of(entries.begin(), entries.end(), HasId(id));
}

}  // namespace

void NotificationsFile::Describe(TypeBuilder<NotificationsFile>& type) {
  type.Field("Channels", &NotificationsFile::Channels);
  type.Field("Scheduled", &NotificationsFile::Scheduled);
  type.Field("Displayed", &NotificationsFile::Displayed);
}

void StoredNotifications::RegisterTypes() {
  Register<NotificationChannel>([](TypeBuilder<NotificationChannel>& type) {
    type.Field("Id", &NotificationChannel::Id);
    type.Field("Name", &NotificationChannel::Name);
    type.Field("Description", &NotificationChannel::Description);
    type.Field("Importance", &NotificationChannel::Importance);
    type.Field("CanBypassDoNotDisturb", &NotificationChannel::CanBypassDoNotDisturb);
    type.Field("ShowsBadge", &NotificationChannel::ShowsBadge);
    type.Field("UsesLights", &NotificationChannel::UsesLights);
    type.Field("Vibrates", &NotificationChannel::Vibrates);
    type.Field("IsPublicOnLockScreen", &NotificationChannel::IsPublicOnLockScreen);
  });
  Register<LocalNotification>([](TypeBuilder<LocalNotification>& type) {
    type.Field("Title", &LocalNotification::Title);
    type.Field("Text", &LocalNotification::Text);
    type.Field("SmallIcon", &LocalNotification::SmallIcon);
    type.Field("LargeIcon", &LocalNotification::LargeIcon);
    type.Field("Number", &LocalNotification::Number);
    type.Field("FireTime", &LocalNotification::FireTime);
  });
  Register<PostedNotification>([](TypeBuilder<PostedNotification>& type) {
    type.Field("Id", &PostedNotification::Id);
    type.Field("ChannelId", &PostedNotification::ChannelId);
    type.Field("Content", &PostedNotification::Content);
  });
  Register<NotificationsFile>();
}

StoredNotifications::StoredNotifications() : _file(_state, AppFolders::Persistent("services/notifications.json")) {
  _file.TryReadOnto(_state);
  // The list is emptied first, because Insert changes it and would upset a loop over it. Inserting
  // anew restores the order by time, keeps the last of several entries with one id, and starts the
  // watch. What came due while the game was closed fires on the first look.
  for (PostedNotification& notification : std::exchange(_state.Scheduled, {})) Insert(std::move(notification));
}

void StoredNotifications::RegisterChannel(const NotificationChannel& channel) {
  ServiceCalls::Note("Notifications.RegisterChannel({0})", channel.Id);
  // Compares the whole channel, so registering the same one at every start does not write the
  // file. A channel with a known id but other details replaces the old one.
  if (std::count(_state.Channels.begin(), _state.Channels.end(), channel) > 0) return;
  std::erase_if(_state.Channels, HasId(channel.Id));
  _state.Channels.push_back(channel);
  _file.TryWrite();
}

int StoredNotifications::Schedule(const LocalNotification& notification, const std::string& channelId,
                                  std::optional<int> id) {
  if (!id) id = FreeId();
  ServiceCalls::Note("Notifications.Schedule({0}, {1}, {2})", *id, channelId, notification.Text);
  // An id that is already scheduled is replaced, not doubled.
  Insert({*id, channelId, notification});
  _file.TryWrite();
  return *id;
}

void StoredNotifications::Cancel(int id) {
  ServiceCalls::Note("Notifications.Cancel({0})", id);
  Remove(_state.Scheduled, id);
}

void StoredNotifications::CancelAll() {
  ServiceCalls::Note("Notifications.CancelAll()");
  Remove(_state.Scheduled, std::nullopt);
}

void StoredNotifications::Dismiss(int id) {
  ServiceCalls::Note("Notifications.Dismiss({0})", id);
  Remove(_state.Displayed, id);
}

void StoredNotifications::DismissAll() {
  ServiceCalls::Note("Notifications.DismissAll()");
  Remove(_state.Displayed, std::nullopt);
}

int StoredNotifications::FreeId() const {
  // Takes the lowest number not in use: with 1 and 2 scheduled and 4 displayed, the result is 3.
  // Displayed ones count, since firing an id removes the displayed notification that has it.
  int id = 1;
  while (Holds(_state.Scheduled, id) || Holds(_state.Displayed, id)) ++id;
  return id;
}

void StoredNotifications::Insert(PostedNotification notification) {
  // Everything is kept in universal time, so that the order and the comparison with Clock::UtcNow
  // hold.
  const DateTime time = notification.Content.FireTime = notification.Content.FireTime.ToUniversalTime();
  std::vector<PostedNotification>& scheduled = _state.Scheduled;
  std::erase_if(scheduled, HasId(notification.Id));
  const auto isLater = [&](const PostedNotification& other) { return other.Content.FireTime > time; };
  // Goes in front of the first later one, so equal times fire in the order they were added: among
  // 10, 20 and 30, a new 20 lands third.
  scheduled.insert(std::find_if(scheduled.begin(), scheduled.end(), isLater), std::move(notification));
  // A listener may schedule from within the running watch, and then no second one is started.
  if (!_watch.IsRunning()) _watch = Start(WatchTheClock());
}

void StoredNotifications::Remove(std::vector<PostedNotification>& notifications, std::optional<int> id) {
  const auto isMeant = [&](const PostedNotification& notification) { return !id || notification.Id == *id; };
  // No id means all of them. The file is left alone when nothing matched.
  if (std::erase_if(notifications, isMeant) > 0) _file.TryWrite();
}

Task<> StoredNotifications::WatchTheClock() {
  while (!_state.Scheduled.empty()) {
    // Waits before the first look, so nothing fires from inside Schedule or the constructor.
    co_await NextFrame();
    FireDue();
  }
}

void StoredNotifications::FireDue() {
  // One by one, for a listener may cancel the next; counted, for it may schedule more that are due already.
  for (std::size_t left = _state.Scheduled.size(); left > 0 && !_state.Scheduled.empty(); --left) {
    // The list is sorted, so the first one that is not yet due ends the search.
    if (_state.Scheduled.front().Content.FireTime > Clock::UtcNow()) return;
    // Taken out before it fires, since a listener may change the list and leave a reference into
    // it dangling.
    const PostedNotification due = std::move(_state.Scheduled.front());
    _state.Scheduled.erase(_state.Scheduled.begin());
    Fire(due);
  }
}

void StoredNotifications::Fire(const PostedNotification& notification) {
  // Without a registered channel the notification is dropped: it is neither displayed nor raised,
  // but it still leaves the schedule.
  const bool isShown = Holds(_state.Channels, notification.ChannelId);
  if (isShown) {
    std::erase_if(_state.Displayed, HasId(notification.Id));
    // New ones are added at the back, so the front is the one displayed longest.
    if (_state.Displayed.size() >= MostDisplayed) _state.Displayed.erase(_state.Displayed.begin());
    _state.Displayed.push_back(notification);
  }
  // Written before the listeners run, so the file already shows the notification as fired,
  // whatever they do. This is also needed when nothing is shown, as the schedule has become
  // shorter.
  _file.TryWrite();
  if (isShown) Console::Guard([&] { OnReceived.Raise(notification); });
}

}  // namespace Tevo::Vaskor::StandIns
