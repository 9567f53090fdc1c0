/*
 * Checks notifications that are stored on disk and fire by a clock the tests move by hand.
 * Schedule sets a time relative to now, and ReceivedWithin advances the calendar, steps the frames
 * in which due ones fire and hands over their texts. Listeners belong to one run of the service,
 * so after StartAgain a test calls Open again.
 */
#include "services/ServicesTest.h"
#include "services/notifications/StoredNotifications.h"

namespace Tevo::Vaskor::StandIns {
namespace {

class Notifications : public ServicesTest {
 protected:
  Notifications() { Open().RegisterChannel({"Default"}); }

  static StoredNotifications& Service() { return dynamic_cast<StoredNotifications&>(Services::Get<INotifications>()); }

  // Call it once per run: each call adds another listener, and every text would then be noted
  // twice.
  StoredNotifications& Open() {
    Service().OnReceived.Add([this](const PostedNotification& posted) { _received.push_back(posted.Content.Text); });
    return Service();
  }

  /// In the clock's zone, which is not UTC.
  static int Schedule(const std::string& text, int inHours, std::optional<int> id = {}) {
    return Service().Schedule({.Text = text, .FireTime = Clock::Now().AddHours(inHours)}, "Default", id);
  }

  std::vector<std::string> ReceivedWithin(double hours) {
    Calendar.Advance(TimeSpan::FromHours(hours));
    // Moving the calendar fires nothing by itself; the service acts in the frames that follow.
    Step(2);
    return std::exchange(_received, {});
  }

  std::vector<std::string> _received;
};

TEST_F(Notifications, FireOnceByTheClockEarliestFirst) {
  Schedule("third", 3);
  Schedule("first", 1);
  Schedule("second", 2);
  // Its channel was never registered, so it must not be heard at all.
  Service().Schedule({.Text = "unheard"}, "Unregistered", {});
  EXPECT_THAT(ReceivedWithin(0.99), IsEmpty());
  // .99 and .01 add up to the full hour, so a notification is due at its very time and not only
  // after it.
  EXPECT_THAT(ReceivedWithin(0.01), ElementsAre("first"));
  EXPECT_THAT(ReceivedWithin(9), ElementsAre("second", "third"));
  Schedule("after a quiet time", 1);
  EXPECT_THAT(ReceivedWithin(1), ElementsAre("after a quiet time"));
}

TEST_F(Notifications, IdsReplaceCancelAndDismiss) {
  EXPECT_EQ(Schedule("replaced", 1, 1), 1);
  const int cancelled = Schedule("cancelled", 1);
  const int dismissed = Schedule("dismissed", 1);
  // Takes over id 1, so "replaced" is gone and the new text waits for the second hour.
  Schedule("kept", 2, 1);
  Service().Cancel(cancelled);
  Service().Dismiss(1);  // It is not shown yet.
  EXPECT_THAT(ReceivedWithin(2), ElementsAre("dismissed", "kept"));

  Service().Dismiss(dismissed);
  Schedule("never", 1);
  Service().CancelAll();
  // CancelAll drops what is still to come and leaves what is shown, here "kept" under id 1.
  EXPECT_THAT(Service().State().Displayed, ElementsAre(testing::Field(&PostedNotification::Id, 1)));
  Service().DismissAll();
  EXPECT_THAT(ReceivedWithin(2), IsEmpty());
  EXPECT_THAT(Service().State().Displayed, IsEmpty());
}

TEST_F(Notifications, AListenerMayCancelAndScheduleWhileTheyFire) {
  Schedule("first", 1);
  const int second = Schedule("second", 1);
  Service().OnReceived.Add([&] {
    // Both are due in the same moment, so "second" is cancelled after its time has come but before
    // its turn.
    Service().Cancel(second);
    // Fires an hour overdue, and its own firing schedules the next. Two frames bring just two, so
    // the chain does not run on without end inside a frame.
    Schedule("again", -1, 99);
  });
  EXPECT_THAT(ReceivedWithin(1), ElementsAre("first", "again", "again"));
}

TEST_F(Notifications, TheScheduleOutlastsTheRunAndAChangeOfZone) {
  Schedule("fired", 1);
  Schedule("missed", 2);
  Schedule("to come", 4);
  Service().Cancel(Schedule("cancelled", 2));
  EXPECT_THAT(ReceivedWithin(1), ElementsAre("fired"));

  StartAgain();
  Calendar.Advance(TimeSpan::FromHours(2));
  // "to come" is due at 16:00 UTC, 17:00 in Berlin. It is now 15:00 UTC, midnight in Tokyo, so a
  // time stored without its zone would already have passed.
  Calendar.SetZone("Asia/Tokyo");
  // The channel is not registered again; it outlasts the run as well.
  Open();
  EXPECT_THAT(ReceivedWithin(0.99), ElementsAre("missed"));
  EXPECT_THAT(ReceivedWithin(0.01), ElementsAre("to come"));
}

TEST_F(Notifications, ABrokenFileIsSetAsideAndOneThatCannotBeWrittenStopsNothing) {
  Folder.Write("services/notifications.json", "{\"Scheduled\": [");
  StartAgain();
  Open().RegisterChannel({"Default"});
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("set aside")));
  // The broken file under its new name and a fresh one.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(PathOf("")), {}), 2);

  std::filesystem::remove_all(PathOf(""));
  // Nothing can be saved from here on, so the notification has to fire from memory.
  Folder.Write("services", "in the way");
  Schedule("all the same", 1);
  EXPECT_THAT(ReceivedWithin(1), ElementsAre("all the same"));
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains(HasSubstr("notifications.json")));
}

}  // namespace
}  // namespace Tevo::Vaskor::StandIns
