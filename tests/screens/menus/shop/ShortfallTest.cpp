/*
 * Checks what happens when a player cannot pay: which packs are offered, how the offer closes, and
 * what its caller is told. The first test runs the pack choice alone, the others play through the
 * shop, the home screen and a running game. Answers go through the fixture's Note into a list, so
 * a missing, repeated or misplaced answer changes the result. Balances at the end of each path
 * show that every purchase was charged and paid out once.
 */
#include "core/channels/EventChannel.h"
#include "harness/Fields.h"
#include "harness/game/ShopTest.h"
#include "offers/products/PurchaseFlowController.h"
#include "offers/shortfall/NotEnoughOtherCurrecySystem.h"
#include "screens/menus/shop/NotEnoughCoinsOrKeysSlice.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/panels/ThinkingOverlay.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;

TEST(ShortfallPacks, BeginWithTheFirstThatIsMoreThanEnough) {
  // Choosing starts at the first pack above the need and goes up: 180 picks 250 and then 500. When
  // the top is reached with places left it turns downward, so 1200 picks 1500, 50 and 10. If no
  // pack is enough it starts from the largest.
  const struct {
    const char* Name;
    std::vector<int> Amounts;
    int Needed, Places;
    std::vector<int> Chosen;
  } cases[] = {
      {"upward", {100, 250, 500, 1000}, 180, 2, {1, 2}},
      {"an exact pack does not count", {100, 250, 500, 1000}, 250, 2, {2, 3}},
      {"then downward", {10, 50, 1500}, 1200, 3, {2, 1, 0}},
      {"none is enough", {10, 50, 100, 200}, 1200, 3, {3, 2, 1}},
      {"no packs", {}, 1, 3, {}},
  };
  for (const auto& each : cases)
    EXPECT_EQ(NotEnoughCoinsOrKeysSlice::ChoosePacks(each.Amounts, each.Needed, each.Places), each.Chosen) << each.Name;
}

class Shortfall : public Harness::ShopTest {
 protected:
  static constexpr const char* CoinsOrKeys = "220_NotEnoughCoinsOrKeys";
  static constexpr const char* Other = "221_NotEnoughOtherCurrency";

  std::vector<bool> Answers;
  // Keeps the answers in order and bound to the fixture, so they are still there after the offer
  // has closed.
  Action<bool> Note = [this](bool answer) { Answers.push_back(answer); };
};

TEST_F(Shortfall, TooPoorThenToppedUpThenBought) {
  ASSERT_TRUE(StartsWith(0, 2) && EntersShop() && Browses("mystery_box"));
  // Leaves the player exactly 180 coins short, whatever the box costs.
  SetBalance(Coins, Hub().DataManager().Products()->GetProduct("mystery_box")->Cost.Value - 180);
  ASSERT_TRUE(Player().Presses("mystery_box/Buy"));
  ASSERT_TRUE(Shows(CoinsOrKeys));
  EXPECT_TRUE(Player().Reads("Card/Text", "180 more to go"));

  ASSERT_TRUE(Player().Presses("Packs/coinPack_2/Buy"));
  EXPECT_EQ(CurrentView(), CoinsOrKeys) << "Nine keys are too dear.";
  ASSERT_TRUE(Player().Presses("Packs/coinPack_1/Buy"));
  ASSERT_TRUE(Player().Presses("mystery_box/Buy"));
  // The pack adds 1,000 coins to a balance that was 180 short, so 820 remain once the box is paid.
  // The purchase is not resumed by itself: Buy has to be pressed again.
  EXPECT_EQ(Balance(Coins), 820);
  EXPECT_EQ(Balance(Keys), 0);
  EXPECT_TRUE(Player().Sees("Closed"));
}

TEST_F(Shortfall, TellsItsCallerOnceWhetherTheGapIsCovered) {
  ASSERT_TRUE(StartsWith(100'000, 0));
  const auto system = Named<NotEnoughCoinsOrKeysSystem>("NotEnoughCoinsOrKeysSystem");
  const auto offer = [&](CurrencyType currency, int amount) {
    // This caller closes the offer itself as soon as it has its answer, which is the ordinary way.
    system->Show(currency, amount, [this, system](bool isCovered) {
      Note(isCovered);
      system->Dismiss();
    });
    return Shows(CoinsOrKeys);
  };
  ASSERT_TRUE(offer(Keys, 20) && Player().Presses("keyPack_3/Buy"));
  FindFirstComponent<ShopWidget>()->HandleOnClickPurchaseButton();  // A second tap while it closes.
  ASSERT_TRUE(Shows("100_Home"));
  // Fifteen keys are one pack, so the second tap bought nothing. They do not cover the 20 that
  // were needed, hence the first answer is false.
  EXPECT_EQ(Balance(Keys), 15);

  // Only one coin is missing, so the reward of a single advert covers the gap and the answer is
  // true.
  ASSERT_TRUE(offer(Coins, 1) && Player().Presses("Packs/Watch") && Player().Presses("CloseAdvert"));
  ASSERT_TRUE(TakesRewardsUntil("100_Home"));
  EXPECT_THAT(Answers, ElementsAre(false, true));
}

TEST_F(Shortfall, ClosesItselfWhenItsCallerCannot) {
  ASSERT_TRUE(StartsWith(0, 0));
  const auto system = Named<NotEnoughCoinsOrKeysSystem>("NotEnoughCoinsOrKeysSystem");
  struct Caller : Listener {};
  auto caller = std::make_unique<Caller>();
  system->Show(Coins, 5000, {caller.get(), [system] { system->Dismiss(); }});
  // The callback is tied to its listener and goes with it. Nobody is left to call Dismiss, so the
  // offer has to close on its own.
  caller.reset();
  ASSERT_TRUE(Shows(CoinsOrKeys) && Player().Presses("Card/Close") && Shows("100_Home"));

  system->Show(Coins, 5000, Note);
  // Note never dismisses the offer. The first press gives the answer, the second closes the window
  // without answering again.
  ASSERT_TRUE(Player().Presses("Card/Close") && Player().Presses("Card/Close") && Shows("100_Home"));
  EXPECT_THAT(Answers, ElementsAre(false));
}

TEST_F(Shortfall, TheBackKeyClosesOnlyTheOfferInFront) {
  ASSERT_TRUE(StartsWith(1500, 4));
  const auto system = Named<NotEnoughOtherCurrecySystem>("NotEnoughOtherCurrecySystem");
  system->Show(CurrencyType::HeadStarts, Note, false);
  ASSERT_TRUE(Player().Presses("Buy"));
  EXPECT_TRUE(Player().Reads("Stock", "You have: 1"));
  ASSERT_TRUE(Player().Presses("Buy") && Shows(CoinsOrKeys));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows(Other));
  // The escape key closed only the coin offer, so the caller underneath has not been answered yet.
  EXPECT_THAT(Answers, ElementsAre());
  Player().Types(Key::Escape);
  ASSERT_TRUE(Shows("100_Home"));

  system->Show(CurrencyType::ScoreBoosters, Note, true);
  ASSERT_TRUE(Player().Presses("Close") && Shows("100_Home"));
  system->Show(CurrencyType::Hat, Note, true);
  ASSERT_TRUE(Player().Presses("BuyTokenBox") && Player().Presses("Closed/Close") && Shows("100_Home"));
  // A head start was bought before closing, hence true; the boosters were declined; the token box
  // was bought.
  EXPECT_THAT(Answers, ElementsAre(true, false, true));
  EXPECT_EQ(Balance(Keys), 0);
}

TEST_F(Shortfall, AdvertsGiveBoardsOnlyUpToTheDaysLimit) {
  ASSERT_TRUE(StartsWith(0, 0));
  const int boards = Balance(CurrencyType::Hoverboards);
  ASSERT_TRUE(Player().Presses("TopMenuBarPanel/Boards"));
  for (int advert = 0; advert < 3; ++advert)
    ASSERT_TRUE(Player().Presses("Watch") && Player().Presses("CloseAdvert")) << advert;
  EXPECT_TRUE(Player().SeesNo("Watch"));
  // Three adverts at three boards each, after which the button is gone.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), boards + 9);
}

TEST_F(Shortfall, ARunWaitsForBoardsBoostersAndKeys) {
  ASSERT_TRUE(StartsWith(3000, 0));
  // With no boards in stock, the double tap below has to bring up the offer.
  SetBalance(CurrencyType::Hoverboards, 0);
  Profile().TotalRuns = 50;
  ASSERT_TRUE(RunsAgain());
  int boosterWindows = 0;
  Named<Common::EventChannel>("BoostersOpenWindow")->AddListener([&] { ++boosterWindows; });

  Named<NotEnoughOtherCurrecySystem>("NotEnoughOtherCurrecySystem")->Show(CurrencyType::ScoreBoosters, Note, false);
  ASSERT_TRUE(Shows(Other));
  EXPECT_EQ(State(), "Paused");
  ASSERT_TRUE(Player().Presses("Watch") && Player().Presses("CloseAdvert") && Player().Presses("Close"));
  ASSERT_TRUE(Enters("Playing") && Shows("800_Game"));
  EXPECT_EQ(Balance(CurrencyType::ScoreBoosters), 1);
  // Once the offer is closed and the run goes on, the window for boosters opens again, and only
  // once.
  EXPECT_EQ(boosterWindows, 1);

  Raise("RunnerDoubleTapped");
  ASSERT_TRUE(Shows(Other) && Player().Presses("Buy"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Enters("Playing") && Shows("800_Game"));
  // The board just bought stays in stock; the tap that led to the offer does not use it up.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), 1);

  ASSERT_TRUE(Crashes() && Player().Presses("UseKeys") && Shows(CoinsOrKeys));
  ASSERT_TRUE(Player().Presses("keyPack_1/Buy"));
  ASSERT_TRUE(Enters("Playing") && Shows("800_Game"));
  // The keys are spent on the continuation as soon as they are bought, so the run goes on without
  // a second press of UseKeys.
  EXPECT_EQ(Balance(Keys), 0);
  EXPECT_EQ(Balance(Coins), 200);

  ASSERT_TRUE(Crashes() && Player().Presses("UseKeys") && Player().Presses("Close"));
  // Declining the keys ends the run. Which of the two screens comes first depends on the score.
  EXPECT_TRUE(StepUntil([&] { return CurrentView() == "805_NewHighscore" || CurrentView() == "810_EndRun"; }));
  EXPECT_TRUE(Player().SeesNo("Packs"));
}

TEST_F(Shortfall, APurchaseFlowBlocksOnceAndNeverForLong) {
  ASSERT_TRUE(StartsWith(0, 0));
  PurchaseFlowController& flow = *FindFirstComponent<PurchaseFlowController>();
  const auto isBlocked = [] { return ThinkingOverlay::IsShowing() && UI::InteractionBlocker::IsBlocking(); };
  const auto isFree = [] { return !ThinkingOverlay::IsShowing() && !UI::InteractionBlocker::IsBlocking(); };
  // Shortened to a second, so that 0.9 seconds fall before the limit and 1.1 after it.
  Harness::SetField(&flow, "_thinkingOverlayTimeout", 1.f);

  flow.StartPurchaseFlow();
  // Starting twice must not block twice, or one timeout would not be enough to free the screen.
  flow.StartPurchaseFlow();
  StepSeconds(.9);
  EXPECT_TRUE(isBlocked());
  StepSeconds(.2);
  EXPECT_TRUE(isFree());

  int successes = 0;
  const auto product = Hub().DataManager().Products()->GetProduct("doubleCoins");
  flow.StartPurchaseFlow();
  flow.EndPurchaseFlow(PurchaseEventData::BuildAlreadyPurchased(product), [&] { ++successes; });
  EXPECT_TRUE(isFree());
  // An item already owned ends the flow and frees the screen, but does not count as a success.
  EXPECT_EQ(successes, 0);

  // A save that fails concludes the purchase all the same.
  Harness::SetField(&flow, "_saveOnlineAfterPurchase", true);
  SetBalance(Keys, 120);
  flow.DoPurchase(product, [&] { ++successes; });
  EXPECT_TRUE(StepUntil([&] { return successes == 1; }));
  EXPECT_TRUE(isFree());

  flow.StartPurchaseFlow();
  // Whoever removes the flow in the middle of a purchase must not leave the screen blocked. The
  // reference is dead from here on, so this has to come last.
  Destroy(&flow);
  EXPECT_TRUE(isFree());
}

}  // namespace
}  // namespace Tevo::Vaskor
