/*
 * Drives the pages of the season hunt and the daily word hunt, together with their tiles on the
 * home screen, through changes of date. Tokens and letters are picked up through the hunts
 * controller instead of in a run, and the clock is moved either while a page is open or before a
 * restart. Track, Streak and FoundLetters turn the widgets on the page into short strings, so that
 * a whole row can be compared at once. They need their page to be open, as they search the scene
 * for its widgets.
 */
#include <gmock/gmock.h>

#include "assets/pooling/PoolManager.h"
#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "harness/game/RunTest.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Label.h"
#include "screens/events/season/SeasonHuntRewardWidget.h"
#include "screens/events/season/SeasonHuntStateWidget.h"
#include "screens/events/wordhunt/WordHuntLetterTiles.h"
#include "screens/events/wordhunt/WordHuntPanel.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

using Meta::Data::RewardType;

/// The season of kites lasts from the 1st of January to the end of the 1st of May; its second part opens on the 31st.
class HuntScreens : public Harness::RunTest {
 protected:
  static DateTime NoonOf(int month, int day) { return DateTime(2027, month, day, 12, 0, 0, DateTimeKind::Utc); }
  static BaseHuntsMetaController& Hunts() { return Hub().HuntsController(); }
  // A count of 0 picks up nothing, which the loop over 0 and 106 tokens further down relies on.
  static void PickUpTokens(int count) {
    while (count-- > 0) Hunts().SeasonTokenPickedUp();
  }

  void GoToDay(int month, int day) {
    Now->SetUtcNow(NoonOf(month, day));
    Step(4, .4);
  }
  [[nodiscard]] bool Visits(const std::string& tile, const std::string& view) {
    if (!Player().Presses(tile) || !Shows(view)) return false;
    Step(4, .3);  // It scrolls.
    return true;
  }
  [[nodiscard]] bool GoesHome() { return Player().Presses("Back") && Shows("100_Home"); }

  static bool IsOn(const SceneObject& row, std::string_view path) { return row.FindChild(path)->IsActive(); }
  /// From the foot of the line.
  static std::vector<Handle<SeasonHuntRewardWidget>> Stops() {
    auto stops =
        FindFirstComponent<SeasonHuntStateWidget>()->Owner()->GetComponentsInChildren<SeasonHuntRewardWidget>();
    // The widgets are found from the top of the line down, so they are turned round: index 0 is
    // the lowest stop.
    std::ranges::reverse(stops);
    return stops;
  }
  static std::string RewardAt(int stop) {
    return Stops()[stop]->Owner()->FindChild("Card/Reward")->GetComponentInChildren<Label>()->Text();
  }
  /// A sign for each stop: received, open or locked.
  static std::string Track() {
    // Received is asked before locked, so a stop with both marks would count as received. A stop
    // with neither is open.
    std::string signs;
    for (const auto& stop : Stops())
      signs += IsOn(*stop->Owner(), "Card/Received") ? 'x' : IsOn(*stop->Owner(), "Card/Locked") ? '#' : 'o';
    return signs;
  }
  /// A sign for each day: collected or open, in capitals for today.
  static std::string Streak() {
    std::string signs;
    for (const auto& part : FindFirstComponent<WordHuntPanel>()->Owner()->GetComponentsInChildren<Label>()) {
      // The panel holds other labels too; just those named Day stand for a day of the streak.
      if (part->Name() != "Day") continue;
      const SceneObject& day = *part->Owner()->Parent();
      const std::string sign = IsOn(day, "Card/Collected") ? "x" : "o";
      // The days are found last first, so each sign goes to the front and the result reads from
      // day 1.
      signs.insert(0, IsOn(day, "Today") ? ToUpper(sign) : sign);
    }
    return signs;
  }
  /// With the missing letters as dots.
  static std::string FoundLetters() {
    // The name of a tile's parent tells whether its letter was picked up, so the label's text is
    // used only for found ones.
    std::string word;
    for (const auto& letter : FindFirstComponent<WordHuntLetterTiles>()->Owner()->GetComponentsInChildren<Label>())
      word += letter->Owner()->Parent()->Name().starts_with("WordHuntPicked") ? letter->Text() : ".";
    return word;
  }
};

TEST_F(HuntScreens, TheTrackShowsWhatWasAndWillBeGivenAndOpensItsNextPartWhileItIsShown) {
  ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(1, 30)}));
  PickUpTokens(34);
  Hunts().RedeemAllSeasonHuntRewards();
  EXPECT_TRUE(Player().Reads("Hunt/Chip", "34/45"));
  ASSERT_TRUE(Visits("Hunt", "510_SeasonHunt"));
  // Of the 16 stops, 34 tokens have reached two. Two more are open, and the other twelve wait for
  // later parts.
  EXPECT_EQ(Track(), "xxoo############");
  EXPECT_TRUE(Player().Reads("Tokens/Count", "34"));
  // From noon of 30 January to the end of 1 May it is 91 days and 12 hours. A few moments have
  // passed since the start, so the hours already read 11.
  EXPECT_TRUE(Player().Reads("Heading/TimeLeft", "91d 11h"));
  EXPECT_TRUE(Player().Reads("OpensIn", "11h 59m"));
  // The second stop lies at 30 tokens and the third at 45. With 34, 4 of these 15 are done, so the
  // rail's scale is .5 + .267, about .767.
  EXPECT_NEAR(Stops()[1]->Owner()->FindChild("Rail/Front")->LocalScale().y, .5 + 4 / 15., 1e-4);
  // Remembered while the board is not yet owned, to compare with what replaces it.
  const std::string board = RewardAt(3);

  // The page stays open as the day changes, so the four stops of the second part must unlock in
  // place.
  GoToDay(1, 31);
  EXPECT_EQ(Track(), "xxoooooo########");
  ASSERT_TRUE(GoesHome());
  EXPECT_EQ(Components::Pooling::PoolManager::Pools()["UI"]->Count(), 0);

  // A board that he comes to own is replaced by keys, before and after the stop is reached.
  Hub().RewardsController().AddRewardToWallet({RewardType::Hoverboard, "postcard", 1}, Meta::Data::RewardOrigin::Shop);
  // The first round stays at 34 tokens, short of the stop at 45. The second comes to 34 + 106 =
  // 140, with which all that is open has been found.
  for (const int tokens : {0, 106}) {
    PickUpTokens(tokens);
    Hunts().RedeemAllSeasonHuntRewards();
    ASSERT_TRUE(Visits("Hunt", "510_SeasonHunt"));
    EXPECT_THAT(RewardAt(3), testing::AllOf(testing::Ne(board), testing::EndsWith("8")));
    EXPECT_TRUE(Player().Sees(tokens == 0 ? "Heading/Hint" : "Heading/AllFound"));
    ASSERT_TRUE(GoesHome());
  }
}

TEST_F(HuntScreens, ASeasonThatEndsPaysWhatWasReachedOnceWhereverThePlayerIs) {
  for (const std::string place : {"track", "home", "away"}) {
    SCOPED_TRACE(place);
    ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(4, 30)}));
    // 16 tokens reach the first stop but not the second, and the reward is not redeemed here, so
    // it is still owed when the season ends.
    PickUpTokens(16);
    const int coins = Balance(CurrencyType::Coins);
    if (place == "track") {
      ASSERT_TRUE(Visits("Hunt", "510_SeasonHunt"));
    }
    // Here the clock moves just before a restart, so the end is settled at launch; in the other
    // two places it is settled while the game runs.
    if (place == "away") {
      Now->SetUtcNow(NoonOf(5, 2));
      ASSERT_TRUE(RestartsAtHome());
    } else {
      GoToDay(5, 2);
    }
    EXPECT_EQ(Balance(CurrencyType::Coins), coins + 750);
    if (place == "track") {
      // The page now shows a fresh track: its first part is open, and nothing on it is received.
      EXPECT_EQ(Track(), "oooo############");
      EXPECT_TRUE(Player().Reads("Tokens/Count", "0"));
    }
    // Another restart must neither pay the 750 coins again nor bring back the old tokens.
    ASSERT_TRUE(RestartsAtHome());
    EXPECT_EQ(Balance(CurrencyType::Coins), coins + 750);
    EXPECT_EQ(Hunts().SeasonHuntState().TokensPickedUpThisSeason, 0);
  }
}

TEST_F(HuntScreens, WithoutASeasonThePageSaysSoAndTheTileLeadsToTheWord) {
  ASSERT_TRUE(StartsAtHome());
  ASSERT_TRUE(Visits("Hunt", "510_SeasonHunt"));
  const std::shared_ptr<Meta::Data::SeasonHuntData> season = Hunts().ActiveSeasonHunt();
  // Takes the time slot out of the shared season data while the page is open, so the page must
  // react without being entered again. The slot is kept to be put back below.
  const auto slot = std::exchange(season->TimeSlot, nullptr);
  EXPECT_TRUE(Player().Sees("NoSeason"));
  ASSERT_TRUE(GoesHome());
  EXPECT_TRUE(Player().SeesNo("Hunt/Chip"));
  // The same tile that led to the season's page now leads to the word hunt.
  ASSERT_TRUE(Visits("Hunt", "511_WordHunt") && GoesHome());

  season->TimeSlot = slot;
  EXPECT_TRUE(Player().Sees("Hunt/Chip")) << "The next season has begun.";
}

TEST_F(HuntScreens, TheCrewsPrizeButtonScrollsToThePrizeAndPlayStartsARun) {
  ASSERT_TRUE(StartsAtHome());
  // A state that names no reward opens the page at its top, where the token count is. It is the
  // counterpart to the crew's button below.
  Resources::Load<UI::ViewConfig>("views/510_SeasonHunt")
      ->NavigateToHere(std::make_shared<SeasonHuntWidgetStateInfo>());
  EXPECT_TRUE(Player().Sees("Tokens/Count"));
  ASSERT_TRUE(Shows("510_SeasonHunt"));
  ASSERT_TRUE(GoesHome());

  ASSERT_TRUE(Player().Presses("Stations/Crew"));
  ASSERT_TRUE(Shows("300_Characters"));
  Step(10, .1);  // The portraits load.
  ASSERT_TRUE(Player().Presses("nimbo"));
  ASSERT_TRUE(Visits("Action/Season", "510_SeasonHunt"));
  EXPECT_TRUE(Player().Sees("Reward/Character"));
  // The page has scrolled down to the prize, so the count at its top is out of view.
  EXPECT_FALSE(Harness::Player(Engine(), 1).Sees("Tokens/Count"));

  ASSERT_TRUE(Player().Presses("Run"));
  EXPECT_TRUE(Enters("Playing"));
  EXPECT_TRUE(Shows("800_Game"));
}

TEST_F(HuntScreens, TheStreakMarksTodayAndWhatIsCollected) {
  ASSERT_TRUE(StartsAtHome());
  // Streak is the number of days done, and 99 letters stand for a finished word. With {2, 1} two
  // days are done and today is the third: xxOoo. With {4, 99} today is itself the fourth: xxxXo. A
  // streak of 9 stays on the fifth day, whose label is therefore Day 5+.
  const struct {
    int Streak, Letters;
    const char* Days;
  } cases[] = {{0, 0, "Ooooo"}, {1, 99, "Xoooo"}, {2, 1, "xxOoo"}, {4, 99, "xxxXo"}, {9, 0, "xxxxO"}, {9, 99, "xxxxX"}};
  for (const auto& row : cases) {
    Hunts().WordHuntState().CurrentStreak = row.Streak;
    Hunts().WordHuntState().CurrentLetterIndex = row.Letters;
    ASSERT_TRUE(Visits("WordHunt", "511_WordHunt"));
    EXPECT_EQ(Streak(), row.Days);
    EXPECT_TRUE(Player().Sees(row.Letters == 99 ? "Word/Found" : "Word/Hint"));
    EXPECT_TRUE(Player().Reads("Day5/Day", "Day 5+"));
    ASSERT_TRUE(GoesHome());
  }
}

TEST_F(HuntScreens, MidnightBringsTheNextWordOnThePageAtHomeAndWhileTheGameIsClosed) {
  ASSERT_TRUE(StartsAtHome({.UtcNow = NoonOf(1, 4)}));
  // Reads the word anew at each call, while monday keeps a copy to compare with after midnight.
  const auto todaysWord = [] { return ToUpper(*Hunts().WordHuntState().CurrentWord); };
  const std::string monday = todaysWord();
  EXPECT_TRUE(Player().Sees("WordHunt/News/Count"));
  // More pickups than the word has letters: it is complete, and the surplus changes nothing.
  for (int letter = 0; letter < 20; ++letter) Hunts().WordHuntLetterPickedUp();
  ASSERT_TRUE(Visits("WordHunt", "511_WordHunt"));
  EXPECT_EQ(FoundLetters(), monday);

  GoToDay(1, 5);
  EXPECT_NE(todaysWord(), monday);
  EXPECT_EQ(FoundLetters(), std::string(todaysWord().size(), '.'));
  // Monday's finished word counts as day 1, so today is day 2 and still open.
  EXPECT_EQ(Streak(), "xOooo");
  EXPECT_TRUE(Player().Reads("TimeLeft", "11h 59m"));
  ASSERT_TRUE(GoesHome());
  // Visiting the page clears the news mark of the tile, until the next midnight brings it back.
  ASSERT_TRUE(Visits("WordHunt", "511_WordHunt"));
  ASSERT_TRUE(GoesHome());
  EXPECT_TRUE(Player().SeesNo("WordHunt/News/Count"));

  GoToDay(1, 6);
  EXPECT_TRUE(Player().Sees("WordHunt/News/Count"));
  EXPECT_TRUE(Player().Reads("WordHunt/Chip", "11h 59m"));

  // The word of the 5th was never completed and two more midnights pass, so the streak starts
  // again at day 1.
  Now->SetUtcNow(NoonOf(1, 8));
  ASSERT_TRUE(RestartsAtHome());
  Hunts().WordHuntLetterPickedUp();
  ASSERT_TRUE(Visits("WordHunt", "511_WordHunt"));
  EXPECT_EQ(Streak(), "Ooooo");
  // The one letter picked up after the restart belongs to the new word, so its first letter shows
  // and the second is still a dot.
  EXPECT_THAT(FoundLetters(), testing::StartsWith(todaysWord().substr(0, 1) + "."));
}

}  // namespace
}  // namespace Tevo::Vaskor
