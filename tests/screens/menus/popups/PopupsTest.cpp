/*
 * Checks when the popups of the game are due, in which order they come, and what they give or
 * open. Some tests set the run count or the rating state in the profile and then arrive at home,
 * others open a view directly. Gifts and rewards are checked through balances, so that one paid
 * twice or lost over a restart shows up. Calls to the browser are caught by a ServiceRecorder, and
 * promo codes go to a LocalBackend.
 */
#include <gmock/gmock.h>

#include "ads/CappingRules.h"
#include "harness/Content.h"
#include "harness/GameDataSets.h"
#include "harness/LocalBackend.h"
#include "harness/ServiceRecorder.h"
#include "harness/game/RunTest.h"
#include "platform/content/Resources.h"
#include "platform/ui/widgets/TextField.h"
#include "screens/menus/popups/FTUEPopupItem.h"
#include "screens/menus/popups/UpdateTheAppSlice.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Save;

// The rating uses the package id for a market address, while the update prompt opens the
// androidUrl.
constexpr const char* Store = R"({"packageId": "org.example.run", "androidUrl": "https://example.org/run"})";

class Popups : public Harness::RunTest {
 protected:
  void FinishARun(const std::string& startButton) {
    ASSERT_TRUE(Player().Presses(startButton));
    ASSERT_TRUE(Enters("Playing"));
    // Raises the quit event itself, which ends the run without going through the pause menu and
    // its question.
    Raise("PlayerQuitRun");
  }
  AssertionResult ArrivesAgainAt(const std::string& view) {
    // Home has to be left first, or there would be no arrival for the popups to follow. Returning
    // a result instead of asserting lets callers join it with other steps.
    if (!Opens("804_Empty")) return AssertionFailure();
    Resources::Load<UI::ViewConfig>("views/100_Home")->NavigateToHere();
    return Shows(view);
  }
};

TEST_F(Popups, AnItemIsDueByItsRunsUntilItHasBeenSeen) {
  ASSERT_TRUE(StartsAtHome());
  // The targets of "From" are unsorted on purpose: it is due from the lowest, 3, onward, so 4
  // counts too. "At" is due on 3 and 10 alone, and an item without targets is never due.
  Harness::AddResource("Items", R"({"type": "FTUEPopupItem", "assets": [
    {"name": "From", "id": "from", "targetView": "@121_MissionsIntro", "runTargets": [10, 3]},
    {"name": "At", "id": "at", "targetView": "@121_MissionsIntro", "runTargets": [3, 10], "activeOnExactRuns": true},
    {"name": "Never", "id": "never", "targetView": "@121_MissionsIntro"}]})");
  const auto dueAt = [](const std::string& name) {
    std::vector<int> runs;
    for (const int total : {2, 3, 4, 10}) {
      Profile().TotalRuns = total;
      if (Resources::Load<FTUEPopupItem>(name)->ShouldShow()) runs.push_back(total);
    }
    return runs;
  };
  EXPECT_THAT(dueAt("From"), ElementsAre(3, 4, 10));
  EXPECT_THAT(dueAt("At"), ElementsAre(3, 10));
  EXPECT_THAT(dueAt("Never"), IsEmpty());
  // Showing this item is enough to mark it as seen. The introduction that gives boards is marked
  // only when it closes.
  Resources::Load<FTUEPopupItem>("From")->ShowPopup();
  EXPECT_THAT(dueAt("From"), IsEmpty());

  const Handle paying = FindAssets<IsPayingUserConditional>().at(0);
  EXPECT_FALSE(paying->IsPlacementCapped());
  Profile().TotalIAPs = 1;
  // Capped means withheld: a single purchase is enough to count as a paying user.
  EXPECT_TRUE(paying->IsPlacementCapped());
}

TEST_F(Popups, ANewPlayerMeetsThemOneAtATimeAndLosesNoGift) {
  ASSERT_TRUE(StartsAtHome({.SeesPopups = true, .EditSave = [] { Profile().TotalRuns = 2; }}));
  const int boards = Balance(CurrencyType::Hoverboards);
  ASSERT_NO_FATAL_FAILURE(FinishARun("Play"));
  // Whether the run sets a highscore is not fixed here, so both screens are accepted and the
  // highscore is passed if it comes.
  ASSERT_TRUE(StepUntil([] { return CurrentView() == "805_NewHighscore" || CurrentView() == "120_HoverboardsIntro"; }));
  if (CurrentView() == "805_NewHighscore") {
    ASSERT_TRUE(Player().Presses("Continue"));
  }
  ASSERT_TRUE(Shows("120_HoverboardsIntro"));
  EXPECT_TRUE(Player().Reads("Action", "Get 3 free"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("810_EndRun"));
  // Closed with the escape key instead of the button, and the three boards are paid all the same.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 3);

  // Makes several popups due at once. They have to come one after the other, each after the one
  // before it is closed.
  Profile().TotalRuns = 10;
  ASSERT_TRUE(Player().Presses("GoHome"));
  ASSERT_TRUE(Shows("121_MissionsIntro"));
  ASSERT_TRUE(Player().Presses("Close"));
  ASSERT_TRUE(Shows("111_RateGame")) << "The token box is due too, but waits for the next arrival.";
  ASSERT_TRUE(Player().Presses("Later") && Shows("100_Home"));
  Profile().TotalRuns = 6;

  ASSERT_TRUE(Player().Presses("FreeBox"));
  ASSERT_TRUE(Player().Presses("Action"));
  ASSERT_TRUE(Shows("751_OpenLootbox"));
  // Restarts in the middle of opening the box. The opening must come back, and the box must still
  // count as opened once.
  ASSERT_TRUE(RestartsAtHome());
  ASSERT_TRUE(Shows("751_OpenLootbox") && Player().Presses("Close") && Shows("100_Home"));
  EXPECT_TRUE(Player().SeesNo("FreeBox"));
  EXPECT_EQ(Profile().GetLootBoxesOpened("token_box"), 1);
  // Still the three boards from before: neither the later popups nor the restart pays the gift
  // again.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 3);
}

TEST_F(Popups, TheFreeBoardsAreSeenToArriveBeforeMoreAreOffered) {
  ASSERT_TRUE(StartsAtHome() && Opens("120_HoverboardsIntro") && Player().Presses("Action"));
  // The gift is announced by a banner before the offer of more boards takes over the screen.
  EXPECT_TRUE(Player().Reads("Banners/Amount", "3"));
  EXPECT_TRUE(Shows("221_NotEnoughOtherCurrency"));
}

TEST_F(Popups, TheButtonOfAnIntroductionLeadsToWhatItIntroduces) {
  ASSERT_TRUE(StartsAtHome());
  const int boards = Balance(CurrencyType::Hoverboards);
  for (const auto& [introduction, target] : {std::pair{"121_MissionsIntro", "500_Missions"},
                                             {"123_FriendsIntro", "706_FacebookConnect"},
                                             {"124_CloudSaveIntro", "705_CloudSave"},
                                             {"125_ConnectIntro", "706_FacebookConnect"},
                                             {"120_HoverboardsIntro", "221_NotEnoughOtherCurrency"}}) {
    // The introductions are opened directly here, so it does not matter whether they are due.
    ASSERT_TRUE(Opens(introduction) && Player().Presses("Action"));
    EXPECT_TRUE(Shows(target));
  }
  // Of the five, only the one for hoverboards gives anything.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 3);

  // A game that ends while it shows has given nothing, so it comes again.
  const auto isSeen = [] { return std::ranges::count(Profile().FTUEPopupsSeen, "hoverboards") > 0; };
  // Forgets what was seen, so that the introduction can run its full course once more.
  Profile().FTUEPopupsSeen.clear();
  ASSERT_TRUE(Opens("100_Home"));
  Named<FTUEPopupItem>("HoverboardsIntro")->ShowPopup();
  ASSERT_TRUE(Shows("120_HoverboardsIntro") && !isSeen());
  ASSERT_TRUE(Player().Presses("Close") && Shows("100_Home"));
  // Three from the loop above and three from this closing. Paying and marking as seen belong
  // together, since a mark without the gift would lose it.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 6);
  EXPECT_TRUE(isSeen());
}

TEST_F(Popups, TheRatingIsPostponedRefusedOrGiven) {
  ASSERT_TRUE(StartsAtHome({.EditSave = [] {
    Profile().TotalRuns = 25;
    Profile().RateVaskorDantrelState = {};
  }}));
  ASSERT_TRUE(ArrivesAgainAt("111_RateGame"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("100_Home"));
  // Postponed at 25 runs, the question rests for ten more: 34 is too early, 35 brings it back.
  Profile().TotalRuns = 34;
  ASSERT_TRUE(ArrivesAgainAt("100_Home"));
  Profile().TotalRuns = 35;
  ASSERT_TRUE(ArrivesAgainAt("111_RateGame"));
  // With the box ticked, Later means never, so even 99 runs do not bring the question back.
  ASSERT_TRUE(Player().Presses("NeverAsk") && Player().Presses("Later") && Shows("100_Home"));
  Profile().TotalRuns = 99;
  ASSERT_TRUE(ArrivesAgainAt("100_Home"));

  Harness::ServiceRecorder services;
  // Clears the rating state so that each call is asked afresh. The label names what the button
  // will do, which depends on the settings added so far.
  const auto rate = [&](const std::string& button) {
    Profile().RateVaskorDantrelState = {};
    return ArrivesAgainAt("111_RateGame") && Player().Reads("Action", button) && Player().Presses("Action") &&
           Shows("100_Home");
  };
  ASSERT_TRUE(rate("Love it!")) << "The game ships without a store and a site.";
  EXPECT_TRUE(Player().Reads("Banners/Label", "Thank you"));
  // With nowhere to send the player, pressing the button counts as the rating and earns the
  // thanks.
  EXPECT_TRUE(Profile().RateVaskorDantrelState.HasRated);
  Resources::AddText("Settings/Site", R"({"Url": "https://example.org"})");
  ASSERT_TRUE(rate("Write to us"));
  EXPECT_THAT(services.Take(), Contains(AllOf(StartsWith("Browser.Open(https://"), HasSubstr("/contact/"))));
  Resources::AddText("Settings/Store", Store);
  // The site is still set, so the store takes precedence over it when both are known.
  ASSERT_TRUE(rate("Rate the game"));
  EXPECT_THAT(services.Take(), Contains("Browser.Open(market://details?id=org.example.run)"));
  // The rating has to survive the restart, or the question would be waiting again.
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(CurrentView(), "100_Home");

  // The browser refuses an address with a control character.
  Resources::AddText("Settings/Store", R"({"packageId": "\n"})");
  ASSERT_TRUE(rate("Rate the game"));
  EXPECT_FALSE(Profile().RateVaskorDantrelState.HasRated);
  // A failed opening does not count as a rating, but the player is not asked again either.
  EXPECT_FALSE(Profile().RateVaskorDantrelState.ShouldAskForRating());
}

TEST_F(Popups, OnlyASoftUpdatePromptCanBeClosed) {
  ASSERT_TRUE(StartsAtHome());
  ASSERT_TRUE(Opens("110_UpdateApp"));
  // Showing the prompt stamps the time from which the home screen counts its rest. The five
  // seconds are leeway for the test itself.
  EXPECT_LT((Clock::UtcNow() - Profile().UpdateViewLastSeen).TotalSeconds(), 5);
  EXPECT_TRUE(Player().SeesNo("Action")) << "It would lead nowhere.";
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("100_Home"));

  Resources::AddText("Settings/Store", Store);
  // The payload is what makes the prompt compulsory: with it there is no Close and the escape key
  // does nothing, while the bare view above could be closed.
  Resources::Load<UI::ViewConfig>("views/110_UpdateApp")->NavigateToHere(std::make_shared<UpdateAppViewInfo>());
  Harness::ServiceRecorder services;
  ASSERT_TRUE(Player().Presses("Action"));
  EXPECT_THAT(services.Take(), Contains("Browser.Open(https://example.org/run)"));
  EXPECT_TRUE(Player().SeesNo("Close"));
  Player().Types(Key::Escape);
  EXPECT_EQ(CurrentView(), "110_UpdateApp");
}

TEST_F(Popups, APromoCodePaysOnceAndSaysWhyNot) {
  // Has to exist before the game starts, because the server settings are made from it.
  Harness::LocalBackend backend;
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .Settings = {{"Servers", Harness::ServerSettingsFor(backend)}}}));
  ASSERT_TRUE(Opens("700_Settings") && Player().Presses("PromoCode") && Shows("130_PromoCodes"));
  const auto send = [this](const std::string& code) {
    FindFirstComponent<TextField>()->SetText(code);
    return Player().Presses("Send");
  };
  ASSERT_TRUE(Player().Presses("Code"));
  Player().Types(Key::Escape);
  // Gives the view time to close, so that a wrong reaction to the key would be noticed.
  Step(2);
  EXPECT_EQ(CurrentView(), "130_PromoCodes") << "The key only ends the typing.";
  ASSERT_TRUE(send("NONSENSE"));
  EXPECT_TRUE(Player().Reads("Error", "didn't work"));
  Player().Types(Key::Backspace);
  // The refused code stays in the field and can be corrected: one backspace takes the last letter
  // of NONSENSE.
  EXPECT_EQ(FindFirstComponent<TextField>()->Text(), "NONSENS");

  ASSERT_TRUE(send("WELCOME"));
  Player().Types(Key::Escape);  // While the answer is on its way.
  // The rewards come one at a time, each with its own Continue. The escape key pressed meanwhile
  // must not swallow them.
  for (const char* gain : {"2500 coins", "Keys"}) {
    ASSERT_TRUE(Player().Reads("Plain/Gain", gain));
    ASSERT_TRUE(Player().Presses("Continue"));
  }
  ASSERT_TRUE(Shows("130_PromoCodes"));
  ASSERT_TRUE(send("WELCOME"));
  EXPECT_TRUE(Player().Reads("Error", "used already"));
  // The 500,000 coins of the veteran save plus 2,500, so the second WELCOME paid nothing.
  EXPECT_EQ(Balance(CurrencyType::Coins), 502'500);

  // The answer arrives with status 200 and is well formed, but names a currency the game does not
  // have. It has to read as a failed code, not as an empty success.
  backend.AddFault({.Kind = Backend::Fault::Refuse,
                    .Path = "promocode/redeem",
                    .Status = 200,
                    .Body = R"({"attachments": [{"type": "Currency", "id": "Moonstones", "value": 5}]})"});
  ASSERT_TRUE(send("LATER"));
  EXPECT_TRUE(Player().Reads("Error", "didn't work")) << "It gives what only a later version knows.";
}

}  // namespace
}  // namespace Tevo::Vaskor
