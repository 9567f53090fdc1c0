/*
 * Plays the whole game and checks which dropdown banners come, in what order and when they must
 * hold back. Tests raise named channels, change the profile or make the disk fail, and then watch
 * the queue until it has run dry. The texts are read from the labels on the screen, so a test sees
 * what a player would.
 */
#include <gmock/gmock.h>

#include "account/social/EventChannelSocialProvider.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/goals/BaseMissionMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/game/GameTest.h"
#include "meta/Achievement.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/DiskHook.h"
#include "platform/ui/graphics/Label.h"
#include "screens/common/banners/Dropdown.h"
#include "ui/checks/ScreenAudit.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;

class Banners : public Harness::GameTest {
 protected:
  static void Say(const std::string& text) { Named<Common::EventChannelString>("GenericDropdownShow")->Raise(text); }
  static void Allow(bool isAllowed) { Named<Common::EventChannelBool>("DropdownsAllowed")->Raise(isAllowed); }

  /// The texts of the banner that is showing; empty without one.
  static std::string Showing() {
    // Labels are joined by a bar: a title and an amount read as "You received|50".
    std::string words;
    if (const Dropdown* banner = FindFirstComponent<Dropdown>())
      for (const Handle<Label>& label : banner->Owner()->GetComponentsInChildren<Label>())
        words += (words.empty() ? "" : "|") + label->Text();
    return words;
  }
  /// Those of each banner, until the last has gone. Two alike in a row count twice.
  std::vector<std::string> WatchAll() {
    bool hasHidden = false;
    // Raised by the channel when a banner has gone. It is what tells two banners with the same
    // text apart, as the texts alone would not.
    const Action<> note = [&] { hasHidden = true; };
    const auto hidden = Named<Common::EventChannel>("DropdownHidden");
    hidden->AddListener(note);
    std::vector<std::string> seen;
    // The bound ends the loop should banners keep coming.
    while (FindFirstComponent<Dropdown>() && seen.size() < 20) {
      // Gives the banner time to come in before its text is read and the screen is audited.
      Step(3, .2);
      seen.push_back(Showing());
      EXPECT_TRUE(Harness::Player(Engine(), 1).Sees("Banners/Disc")) << seen.back();
      EXPECT_THAT(UI::AuditScreen(), testing::IsEmpty());
      // Allows up to 15 steps of 0.2, three seconds, for the banner to go; the check after it
      // fails when it has not.
      for (int frame = 0; frame < 15 && !hasHidden; ++frame) Step(1, .2);
      EXPECT_TRUE(std::exchange(hasHidden, false)) << seen.back();
    }
    // The listener writes to a local variable, so it must be gone before the method returns.
    hidden->RemoveListener(note);
    return seen;
  }
};

TEST_F(Banners, ComeInTurnAndOnlyWhereAndWhenTheyAreAllowed) {
  // The folder cannot be written to from before the first frame on, so the warning about saving is
  // first in the queue.
  ASSERT_TRUE(StartsAtHome({.BeforeFirstFrame = AppFolders::MarkUnwritable}));
  Say("one");
  Say("two");
  // This link brings no banner: of the two social events only the parting from Facebook is in the
  // list.
  Named<EventChannelSocialProvider>("SocialProviderLinked")->Raise(SocialProviderID::GameCenter);
  Named<EventChannelSocialProvider>("SocialProviderUnlinked")->Raise(SocialProviderID::Facebook);
  EXPECT_THAT(WatchAll(), ElementsAre(HasSubstr("Nothing is saved"), "one", "two", "Disconnected from Facebook"));

  Say("running");
  Say("waiting");
  // What was said before stays in the queue and is shown; what is said from now on is dropped, not
  // kept for later.
  Allow(false);
  Say("lost");
  EXPECT_THAT(WatchAll(), ElementsAre("running", "waiting"));
  Allow(true);
  Allow(true);

  Profile().Wallet.AddCurrency(CurrencyType::Coins, 7);  // Not a view for it.
  ASSERT_TRUE(Opens("210_MiniStore"));
  // Announcing the profile as loaded once more must not make the gain count twice: one banner for
  // 50 is expected.
  Hub().OnProfileLoaded.Raise();
  // Only a gain is told. No change and a loss stay silent.
  for (const int change : {50, 0, -20}) Profile().Wallet.AddCurrency(CurrencyType::Coins, change);
  EXPECT_THAT(WatchAll(), ElementsAre("You received|50"));
}

TEST_F(Banners, SayAsSoonAsTheDiskTakesNothingAndWhenItDoesAgain) {
  ASSERT_TRUE(StartsAtHome());
  // Saves and tells whether a banner appears within the limit of 50.
  const auto saves = [this] {
    Hub().SaveProfileLocally(false);
    return StepUntil([] { return FindFirstComponent<Dropdown>() != nullptr; }, 50);
  };
  {
    // Only writes fail, as on a full disk; other operations go through. The hook works until the
    // end of this block, after which saving succeeds again.
    const DiskHook full(
        [](DiskOperation operation, const std::string&) { return operation == DiskOperation::Write ? ENOSPC : 0; });
    ASSERT_TRUE(saves());
    EXPECT_THAT(WatchAll(), ElementsAre(HasSubstr("Nothing is saved")));
    // A second failure in a row brings neither another banner nor further lines in the log, which
    // stays at two errors.
    Hub().SaveProfileLocally(false);
    Step(20);
  }
  EXPECT_THAT(Lines.TakeErrors(), testing::SizeIs(2)) << "One for the file and one for its spare.";
  ASSERT_TRUE(saves());
  EXPECT_THAT(WatchAll(), ElementsAre(HasSubstr("Saving works again")));
}

TEST_F(Banners, TellOfGoalsAsTheyWereWhenTheyWereReached) {
  ASSERT_TRUE(StartsAtHome());
  BaseHuntsMetaController& hunts = Hub().HuntsController();
  hunts.WordHuntState().CurrentWord = "go";
  // Both letters are picked up before a banner has been shown. The first banner must still show
  // the O as open, so its text is made at the pick-up and not when its turn comes.
  hunts.WordHuntLetterPickedUp();
  hunts.WordHuntLetterPickedUp();
  EXPECT_THAT(WatchAll(), ElementsAre(testing::EndsWith(">O"), HasSubstr(">GO<"), HasSubstr("Word complete!")));

  // Walks over a copy, since completing missions can change the list of active ones.
  for (const auto& mission : std::vector(Hub().MissionController().GetActiveMissions()))
    Hub().MissionController().CompleteMission(mission, MissionCompletion::Purchase);
  // A "{0}" left in the text would mean that the mission's number was never filled in.
  const auto done = AllOf(HasSubstr("Mission done!|"), testing::Not(HasSubstr("{0}")));
  EXPECT_THAT(WatchAll(), ElementsAre(done, done, done, HasSubstr("Multiplier +1")));

  const auto achievement = std::make_shared<Achievement>();
  achievement->Type = AchievementType::WatchAdForKeys;
  Hub().MissionController().MissionSetCompleted.Raise({.Reward = {{Meta::Data::RewardType::LootBox, "mystery_box"}}});
  Named<EventChannelAchievement>("AchievementCompleted")->Raise(achievement);
  // Collects tokens until a prize is due; the bound keeps a prize that never comes from hanging
  // the test.
  for (int token = 0; token < 200 && !hunts.NewSeasonHuntReward(); ++token) hunts.SeasonTokenPickedUp();
  EXPECT_THAT(WatchAll(),
              ElementsAre("Set complete!", LocalizationHelper::GetAchievementTitle(achievement->Type) + "|Complete!",
                          HasSubstr("Season prize!|")));
}

TEST_F(Banners, HideNothingOfARunAndWaitWhileItsEarningsAreCounted) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  Named<Common::EventChannel>("PlayerStartedRun")->Raise();
  ASSERT_TRUE(Shows("800_Game"));
  Harness::Player player(Engine(), 1);
  Hub().HuntsController().WordHuntState().CurrentWord = "platform";
  Hub().HuntsController().WordHuntLetterPickedUp();
  // With the banner for the letter there are four in the queue.
  for (int i = 0; i < 3; ++i) Say("waiting");
  Step(3, .2);
  EXPECT_THAT(UI::AuditScreen(), testing::IsEmpty());
  for (const char* part : {"Banners/Disc", "Pause", "Multiplier", "Score", "Coins"}) EXPECT_TRUE(player.Sees(part));
  // Each leaves sooner for the next.
  StepSeconds(4.5);
  // At 0.6 + 4.5 = 5.1 seconds one is still up; 2.7 seconds later the four are through.
  EXPECT_EQ(Showing(), "waiting");
  StepSeconds(2.7);
  EXPECT_EQ(Showing(), "");

  Named<Common::EventChannel>("PlayerQuitRun")->Raise();
  // Said before the page that counts the earnings opens. It has to wait there unseen and come
  // afterwards, not get lost.
  Say("late");
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(player.SeesNo("Banners/Disc"));
  StepSeconds(2.5);
  EXPECT_EQ(Showing(), "late");
}

TEST_F(Banners, AreLegibleOverThePauseOfARunAndWhenItGoesOn) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  Named<Common::EventChannel>("PlayerStartedRun")->Raise();
  ASSERT_TRUE(Shows("800_Game") && StepUntil([] { return Named<Common::BoolVariable>("IsInPlayState")->Value(); }));
  // Opens the page for missing hoverboards over the run. Buying twice there puts two equal banners
  // in the queue.
  Named<NotEnoughOtherCurrecySystem>("NotEnoughOtherCurrecySystem")->Show(CurrencyType::Hoverboards, {}, false);
  ASSERT_TRUE(Shows("221_NotEnoughOtherCurrency") && Player().Presses("Buy") && Player().Presses("Buy"));
  EXPECT_THAT(UI::AuditScreen(), testing::IsEmpty());
  ASSERT_TRUE(Player().Presses("Close") && Shows("800_Game"));
  // Both are still to be seen after the return to the run, and count as two although they read the
  // same.
  EXPECT_THAT(WatchAll(), ElementsAre("You received|1", "You received|1"));
}

TEST_F(Banners, DoNotComeBackWhenTheyWereLeavingAsTheCountBegan) {
  ASSERT_TRUE(StartsAtHome());
  Say("read");
  // The page has to open while the banner is on its way out. By then it has been read, so it must
  // not be put back in the queue like one that was waiting.
  ASSERT_TRUE(StepUntil([] { return FindFirstComponent<Dropdown>()->IsLeaving(); }, 300));
  ASSERT_TRUE(Opens("810_EndRun"));
  StepSeconds(2.5);
  // A banner that was held back would be showing by now, as "late" is in the test of the run's
  // end.
  EXPECT_EQ(Showing(), "");
}

}  // namespace
}  // namespace Tevo::Vaskor
