/*
 * Brings runs to their end and checks what the player meets next: the record screen, reward
 * screens, the counted-up score and coins, an advert for more coins, and the way home or into
 * another run. Run starts from an event and hands over to Finish, which adds points and coins and
 * quits. The tests read the labels on the screen and compare them with the score object, the
 * balance and the queue of loot boxes. Some replace the game's views with bare ones, to look at
 * the order of screens and the data given to them.
 */
#include <gmock/gmock.h>

#include "controllers/goals/BaseHuntsMetaController.h"
#include "controllers/owned/BaseCityMetaController.h"
#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/channels/EventChannel.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "harness/game/RunTest.h"
#include "meta/PlayerScore.h"
#include "offers/rewards/RewardViewSystem.h"
#include "offers/tokens/SeasonHuntStateInfos.h"
#include "platform/ui/layout/Rectangle.h"
#include "screens/events/contests/LeaderboardsPanel.h"
#include "screens/menus/endrun/EndRunSlice.h"
#include "screens/worldmap/travel/CityExpiredPopup.h"
#include "ui/checks/ScreenAudit.h"
#include "ui/lists/UIExtensions.h"
#include "ui/lists/UIRecycleScrolling.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/Slice.h"
#include "ui/navigation/SliceManager.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Save;
using Meta::Data::RewardOrigin, Meta::Data::RewardType;

class EndOfRun : public Harness::RunTest {
 protected:
  // This is the object the game itself counts in, so points added here belong to the current run.
  static PlayerScore& Score() { return Named<PlayerScoreContainer>("PlayerScoreContainer")->PlayerScore; }
  static bool HasBox(RewardOrigin origin) {
    return Hub().RewardsController().GetNextLootBoxInQueue(origin).has_value();
  }

  // Call this while a view with the panel is shown, since the active slice is used without a
  // check.
  static UI::SharedContext ContextOf(std::string_view panel) {
    return Navigation().SliceManager()->GetActiveSlice(panel)->NavigationContext();
  }

  bool IsRunning() { return Shows("800_Game") && Enters("Playing"); }
  /// A run that is over at once.
  void Run(int points, int coins) {
    Raise("PlayerStartedRun");
    ASSERT_TRUE(IsRunning());
    Finish(points, coins);
  }
  void Finish(int points, int coins) {
    Step(3);
    Score().AddPoints(float(points));
    // Each coin is raised as a pickup of its own, so 12 coins take the same path as 12 pickups in
    // play.
    for (int i = 0; i < coins; ++i) Raise("CoinPickedUp");
    // Quitting leads past the offer to revive, which a crash would bring up first.
    Raise("PlayerQuitRun");
  }
  /// Whether the list of friends begins with a whole row.
  static bool CutsNoRowAtTheTop() {
    using UI::UIExtensions::GetWorldRect;
    const auto& list =
        *FindFirstComponent<LeaderboardsPanel>()->Owner()->GetComponentInChildren<UI::UIRecycleScrolling>();
    const float top = GetWorldRect(*Rectangle::Of(list.Owner())).Max().y;
    // A row is cut when it reaches more than 1 above the list's top edge and also more than 1
    // below it. With the top at 100, a row from 60 to 130 is cut, while one from 110 to 150 lies
    // wholly outside and does not count.
    return std::ranges::none_of(list.RecycleScrollingSlots(), [&](const auto& slot) {
      const Rect row = GetWorldRect(*Rectangle::Of(slot->Owner()));
      return row.Max().y > top + 1 && row.Min().y < top - 1;
    });
  }
  /// Collects tokens up to the season's first loot box, and returns how many rewards that has reached.
  static int ReachFirstSeasonBox() {
    int count = 0;
    // Sets the token count to each step's requirement in turn, replacing the former value, and
    // stops at the first box. That step is counted too: a box on the third step gives 3.
    for (const auto& step : Hub().HuntsController().ActiveSeasonHunt()->GetRewards()) {
      Profile().SeasonHuntState.TokensPickedUpThisSeason = step->TokensRequired;
      ++count;
      if (step->Reward.Type == RewardType::LootBox) break;
    }
    return count;
  }
};

TEST_F(EndOfRun, CountsUpAndOffersCoinsOnceAndLeadsIntoTheNextRun) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  const int coinsBefore = Balance(CurrencyType::Coins);
  int coinsWhenAnnounced = 0;
  // Notes the balance at the moment the end screen is announced. The coins must be in the wallet
  // by then, before the label starts to count.
  Named<Common::EventChannel>("EndSliceDisplayed")->AddListener([&] {
    coinsWhenAnnounced = Balance(CurrencyType::Coins);
  });
  Run(1000, 12);
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_EQ(coinsWhenAnnounced, coinsBefore + 12);
  // The same label is read twice, first at 0 and then at 12, so this order also proves that it
  // counts up. The final score likewise goes from the points earned to the end total.
  EXPECT_TRUE(Player().Reads("RunCoins/Label", "0"));
  EXPECT_TRUE(Player().Reads("FinalScore", std::to_string(Score().PointsEarned())));
  EXPECT_TRUE(Player().Reads("RunCoins/Label", "12"));
  EXPECT_TRUE(Player().Reads("FinalScore", std::to_string(Score().EndGamePoints)));
  EXPECT_TRUE(Player().Reads("BestScore", "250000"));
  EXPECT_TRUE(CutsNoRowAtTheTop());
  EXPECT_TRUE(Player().SeesNo("EventBonus"));

  ASSERT_TRUE(Player().Presses("Watch"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  // The advert adds 500 to the 12 coins of the run; it does not double them.
  EXPECT_TRUE(Player().Reads("RunCoins/Label", "512"));
  EXPECT_TRUE(Player().SeesNo("DoubleCoins"));
  EXPECT_EQ(Balance(CurrencyType::Coins), coinsBefore + 512);

  // A visit to the shop builds no new offer and must leave the label at 512.
  ASSERT_TRUE(Opens("200_Shop"));
  Player().Types(Platform::Key::Escape);
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(Player().Reads("RunCoins/Label", "512"));

  ASSERT_TRUE(Player().Presses("RunAgain"));
  ASSERT_TRUE(IsRunning());
  // Lowering the record moves the player down among his friends, so the list has to scroll to
  // another place.
  Profile().Highscore = 1000;
  Finish(10, 1);
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(CutsNoRowAtTheTop()) << "He has fallen to the end of the list.";
  EXPECT_TRUE(Player().SeesNo("DoubleCoins")) << "One coin is too few.";
  ASSERT_TRUE(Player().Presses("GoHome"));
  ASSERT_TRUE(Shows("100_Home"));
  ASSERT_TRUE(RestartsAtHome());
  // After the restart the wallet has the 12 coins, the 500 from the advert and the 1 from the
  // second run.
  EXPECT_EQ(Balance(CurrencyType::Coins), coinsBefore + 513);
}

TEST_F(EndOfRun, ARecordIsCelebratedFirstAndBoxesWithoutAScreenAreKept) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  // Without default views or rules no reward has a screen, so the boxes must stay in their queues.
  Named<RewardViewSystem>("RewardViewSystem")->DefaultViews.clear();
  Named<RewardViewSystem>("RewardViewSystem")->CustomViewRules.clear();
  Hub().RewardsController().AddRewardToWallet({RewardType::LootBox, "mystery_box"}, RewardOrigin::CharacterEventHunt);
  // The returned count is not needed here, just the tokens that earn a season box.
  ReachFirstSeasonBox();
  // 300000 points beat the veteran's best of 250000, which brings up the record screen before the
  // end screen.
  Run(300'000, 0);
  ASSERT_TRUE(Shows("805_NewHighscore"));
  EXPECT_TRUE(Player().Reads("Amount", std::to_string(Score().EndGamePoints)));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Player().Presses("TapArea"));
  ASSERT_TRUE(Player().Sees("Continue"));
  EXPECT_EQ(CurrentView(), "805_NewHighscore") << "It was too early.";

  // Continue is now visible, so the same key that did nothing before leaves the screen.
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(Player().Reads("BestScore", std::to_string(Score().EndGamePoints)));
  EXPECT_TRUE(HasBox(RewardOrigin::CharacterEventHunt));
  EXPECT_TRUE(HasBox(RewardOrigin::SeasonHunt));
}

TEST_F(EndOfRun, RewardScreensFollowOneAnotherAlthoughEachGoesBack) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran}));
  Harness::AddResource("TestRewardPanel", R"({"type": "Template", "extends": "RewardBase", "root": {}})");
  const auto addView = [](const std::string& name) {
    Harness::AddResource(name, R"({"type": "ViewConfig", "showTransitionConfig": "@RewardTransition",
      "hideTransitionConfig": "@RewardTransition", "sliceConfigList": [["@TestRewardPanel"]]})");
    return Resources::Load<UI::ViewConfig>(name);
  };
  const Handle<UI::ViewConfig> plain = addView("990_Reward");
  const auto system = Named<RewardViewSystem>("RewardViewSystem");
  // Boxes and currency share one bare view, so the screens can be told apart only by the context
  // each receives.
  system->DefaultViews = {{RewardType::LootBox, plain}, {RewardType::Currency, plain}};
  system->CustomViewRules.clear();
  // Does what a reward screen does when the player has seen it.
  const auto close = [this](const std::string& view) {
    EXPECT_TRUE(Shows(view));
    // The context is fetched before going back, while the panel's slice is still active. The
    // callback comes last, so the next reward must appear although this view has already been
    // left.
    const UI::SharedContext context = ContextOf("TestRewardPanel");
    Navigation().GoBack();
    context->Get<RewardSliceStateInfo>()->CloseCallback();
    return context;
  };

  for (int i = 0; i < 2; ++i)
    Hub().RewardsController().AddRewardToWallet({RewardType::LootBox, "mystery_box"}, RewardOrigin::Pickup);
  constexpr const char* OfLastSeason = "mini_mystery_box";
  // This box waits in the season queue before the run, apart from those earned by the tokens set
  // below.
  Hub().RewardsController().AddRewardToWallet({RewardType::LootBox, OfLastSeason}, RewardOrigin::SeasonHunt);
  const int seasonRewards = ReachFirstSeasonBox();
  Run(10, 0);
  // The two picked-up boxes share a single screen. After it come season screens, one more than the
  // steps reached: with 3 steps there are 4.
  EXPECT_TRUE(close("990_Reward")->TryGet<OpenLootboxStateInfo>());
  for (int i = 0; i < seasonRewards + 1; ++i) EXPECT_TRUE(close("990_Reward")->TryGet<SeasonHuntRewardStateInfo>());
  // The older box is still queued and is the last one there, so the box earned this season has not
  // been left behind.
  EXPECT_EQ(Hub().RewardsController().DequeueNextLootBoxInQueue(RewardOrigin::SeasonHunt), OfLastSeason);
  EXPECT_FALSE(HasBox(RewardOrigin::SeasonHunt));
  EXPECT_TRUE(Shows("810_EndRun"));
}

TEST_F(EndOfRun, AnEventCharacterWearsHisBadgeAndAnExpiredCityHoldsThePlayerBack) {
  // A Thursday of the starting character.
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .UtcNow = DateTime(2027, 1, 28, 12, 0, 0, DateTimeKind::Utc)}));
  Run(10, 0);
  ASSERT_TRUE(Shows("810_EndRun"));
  EXPECT_TRUE(Player().Reads("EventBonus/Caption", "+2"));

  Harness::AddResource("ExpiredPanel", R"({"type": "Template", "extends": "PanelBase", "root": {}})");
  // The view keeps the previous one visible beneath it and appears at once.
  Harness::AddResource("990_Expired", R"({"type": "ViewConfig", "hidePrevious": false,
    "showTransitionConfig": "@InstantTransition", "sliceConfigList": [["@ExpiredPanel"]]})");
  // The bare view takes the place of the real popup, so the test depends on the context handed
  // over and not on the popup's layout.
  Harness::SetField(FindFirstComponent<EndRunSlice>(), "_cityExpiredPopupView",
                    Handle(Resources::Load<UI::ViewConfig>("990_Expired")));
  Hub().CityController().SetCurrentSelectedCity("london");
  ASSERT_TRUE(Player().Presses("RunAgain"));
  ASSERT_TRUE(Shows("990_Expired"));
  // The city is selected by its id "london", but the popup receives the name to display.
  EXPECT_EQ(ContextOf("ExpiredPanel")->Get<CityExpirationContext>()->CityName, "London");
  // The game is still idle, so RunAgain has started no run behind the popup.
  EXPECT_EQ(State(), "Idle");
}

TEST_F(EndOfRun, ACrashLeadsThroughBothScreensAndHomeInEveryLanguage) {
  ASSERT_TRUE(StartsRunning({.Save = Save::Veteran}));
  Profile().UpgradeInfo.DoubleCoinsActive = true;
  // The score beats the veteran's record, so the crash leads through the record screen as well as
  // the end screen.
  Score().AddPoints(1'284'300);
  Score().AddCoins(1234);
  ASSERT_TRUE(Crashes());
  // One step after each change lets the texts settle before the audit. English comes last, so the
  // screen is left in it for the checks that follow.
  const auto auditAllLanguages = [this] {
    for (const char* language : {"de", "pt-BR", "ar", "en"}) {
      Components::Localization::LatestTranslationLoader(Localization::Instance()).LoadIetfLanguage(language);
      Step();
      EXPECT_THAT(UI::AuditScreen(), IsEmpty()) << language;
    }
  };
  ASSERT_TRUE(Shows("803_Revive"));
  ASSERT_TRUE(Player().Presses("Close"));
  ASSERT_TRUE(Player().Sees("Continue"));
  auditAllLanguages();
  ASSERT_TRUE(Player().Presses("Continue"));
  // With double coins active the total is read from the score, not assumed to be 1234. Waiting for
  // it also lets the count finish before the audit.
  ASSERT_TRUE(Player().Reads("RunCoins/Label", std::to_string(Score().CoinsPickedUp)));
  auditAllLanguages();
  Player().Types(Key::Escape);
  EXPECT_TRUE(Shows("100_Home"));
}

}  // namespace
}  // namespace Tevo::Vaskor
