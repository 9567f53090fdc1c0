/*
 * Checks which reminders are scheduled when the player leaves the game, and when they fire. The
 * fixture brings the system to the point where only RequestAuthorization() is needed; a test then
 * adjusts the clock, the top run or the player's settings and calls Leave(). That takes the focus
 * away, which makes the system plan anew, and returns the plan as short strings. Translations are
 * replaced by their keys, so that expectations name a reminder and not its wording.
 */
#include <gmock/gmock.h>

#include "account/records/TopRunGroup.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/social/BaseTopRunMetaController.h"
#include "harness/HubTest.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/loop/Application.h"
#include "platform/services/Services.h"
#include "platform/storage/Preferences.h"
#include "platform/text/Text.h"
#include "services/notifications/StoredNotifications.h"
#include "startup/StartupTypes.h"
#include "startup/reminders/PushNotificationsSystem.h"
#include "ui/texts/Localization.h"
#include "ui/texts/TranslationProviders.h"

namespace {

using namespace Tevo;
using namespace Tevo::Vaskor;
using namespace testing;

/// Shows each key in place of its text, with the first argument.
struct KeysAsTexts : Components::Localization::ITranslationProvider {
  const Components::Localization::PluralRule* GetPluralRule() const override { return nullptr; }
  bool HasKey(std::string_view) const override { return true; }
  std::string GetTranslation(std::string_view key) const override {
    // Only these texts get a placeholder, which the reminder fills later. A Thursday key
    // "notifications.characterThursday.start" turns into "characterThursday.start {0}", and the
    // plan then shows the argument in place of the braces.
    const bool hasArgument = Platform::Contains(key, "Thursday") || Platform::Contains(key, "seasonHunt.end");
    return Replace(key, "notifications.", "") + (hasArgument ? " {0}" : "");
  }
  Components::Localization::Translations GetRawTranslations() const override { return nullptr; }
};

class Reminders : public Harness::HubTest {
 protected:
  Reminders() {
    RegisterStartupTypes();
    Localization::Instance().SetTranslationProvider(std::make_shared<KeysAsTexts>());
    // The lowest age and the lowest launch count with which reminders begin; the first test goes
    // one below each.
    Hub().DataProtectionController().SetUserAge(16);
    Preferences::SetInt("app_launches", 9);
    System->Initialize();
  }

  // The cast holds only while StoredNotifications is the registered service. The list is the live
  // one and changes with the next change of focus.
  static const std::vector<PostedNotification>& Scheduled() {
    return static_cast<StandIns::StoredNotifications&>(Services::Get<INotifications>()).State().Scheduled;
  }

  /// Each as "day time text", in local time, after the player has come back and left.
  static std::vector<std::string> Leave() {
    // Gaining the focus first clears the earlier plan and makes the loss that follows a real
    // change.
    Application::Current().SetFocus(true);
    Application::Current().SetFocus(false);
    std::vector<std::string> plan;
    // Going through UTC makes fire times read as local time, whichever kind they were given in.
    for (const PostedNotification& reminder : Scheduled())
      plan.push_back(reminder.Content.FireTime.ToUniversalTime().ToLocalTime().ToString("MM-dd HH:mm ") +
                     reminder.Content.Text);
    return plan;
  }

  Handle<PushNotificationsSystem> System = CreateAsset<PushNotificationsSystem>();
};

TEST_F(Reminders, BeginWithTheTenthLaunchOfAPlayerWhoIsOldEnoughAndWantsThem) {
  Preferences::SetInt("app_launches", 8);
  Hub().DataProtectionController().SetUserAge(15);
  System->RequestAuthorization();
  Hub().DataProtectionController().SetUserAge(16);
  // Asking again within one launch must not count as another launch. The preference is not touched
  // again below, so the system itself has to bring the count from 8 to 9 for the next one.
  for (int tryToStart = 0; tryToStart < 2; ++tryToStart) System->RequestAuthorization();
  EXPECT_THAT(Leave(), IsEmpty());

  System = CreateAsset<PushNotificationsSystem>();  // As the next launch would.
  System->Initialize();
  System->RequestAuthorization();
  // The setting is read at each departure, so switching it needs no new authorization.
  Hub().LocalStorage().RemindersEnabled = false;
  EXPECT_THAT(Leave(), IsEmpty());
  Hub().LocalStorage().RemindersEnabled = true;
  EXPECT_THAT(Leave(), Not(IsEmpty()));
  Application::Current().SetFocus(true);
  EXPECT_THAT(Scheduled(), IsEmpty());
}

TEST_F(Reminders, FallOnTheLocalHoursOfTheCurrentOccurrences) {
  Profile().TutorialState.SkipTutorialOverride();  // The welcome offer runs from then on.
  System->RequestAuthorization();
  Hub().TopRunController().ActiveTopRun = std::make_shared<TopRunGroup>();
  Hub().TopRunController().ActiveTopRun->end = DateTime(2026, 1, 18, 11, 0, 0, DateTimeKind::Utc);
  // 12 January 2026 is a Monday, so Tuesday's reminder falls on the 13th, Thursday's on the 15th
  // and the next Monday's on the 19th. The plan may hold more than these, in any order.
  EXPECT_THAT(
      Leave(),
      IsSupersetOf<Matcher<std::string>>(
          {"01-12 16:00 dailyGift.anonymous", "01-12 18:00 wordHunt.anonymous", "01-12 19:00 dailyVideo.anonymous",
           "01-13 11:00 terrificTuesday.start", StartsWith("01-15 11:00 characterThursday.start characters."),
           "01-18 09:00 toprun.anonymous", "01-19 11:00 mysteryMonday.start", "01-19 12:00 common.inactivity",
           HasSubstr("seasonHunt.end "), HasSubstr("promotions.lastCall")}));
  // The badge numbers run 1, 2, 3 and so on in the order of the list, without gaps.
  int badge = 0;
  for (const PostedNotification& reminder : Scheduled()) EXPECT_EQ(reminder.Content.Number, ++badge);
}

TEST_F(Reminders, MoveToTomorrowWhenTheirHourHasComeAndAreDroppedWhenTheyArePast) {
  System->RequestAuthorization();
  SetTime(DateTime(2026, 1, 12, 18, 59, 59));
  // The daily reminders can move to the 13th, but the one for the top run is tied to a single end.
  // With its time past it has to vanish, not move.
  Hub().TopRunController().ActiveTopRun = std::make_shared<TopRunGroup>();
  Hub().TopRunController().ActiveTopRun->end = DateTime(2026, 1, 12, 22, 0, 0, DateTimeKind::Utc);
  EXPECT_THAT(Leave(), AllOf(IsSupersetOf({"01-13 16:00 dailyGift.anonymous", "01-13 18:00 wordHunt.anonymous",
                                           "01-13 19:00 dailyVideo.anonymous"}),
                             Not(testing::Contains(HasSubstr("toprun")))));
}

TEST_F(Reminders, NeverAnnounceTheEndOfASeasonThatIsOver) {
  System->RequestAuthorization();
  SetTime(DateTime(2026, 8, 30, 12, 0));
  EXPECT_THAT(Leave(), testing::Contains(StartsWith("08-31 09:00 seasonHunt.end ")));
  SetTime(DateTime(2026, 8, 31, 12, 0));  // The reminder would fall on the next day, and so does the end.
  EXPECT_THAT(Leave(), Not(testing::Contains(HasSubstr("seasonHunt.end"))));
}

}  // namespace
