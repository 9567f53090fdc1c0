/*
 * Plays through limited offers on the home screen and in the shop: buying them, letting them run
 * out, and following them to what was bought. Each test sets the balances with StartsWith, acts
 * through the player's buttons, and moves the clock by hand where an offer has to end. The last
 * test feeds a tile display data of its own, with a local server for the pictures.
 */
#include "harness/LoopbackServer.h"
#include "harness/game/ShopTest.h"
#include "platform/rendering/Pixels.h"
#include "platform/rendering/Sprite.h"
#include "platform/ui/graphics/Image.h"
#include "screens/events/promotions/PromotionMenuButton.h"

namespace Tevo::Vaskor {
namespace {

class Promotions : public Harness::ShopTest {
 protected:
  static auto Promotion(std::string_view id) { return Hub().DataManager().Promotions()->GetPromotionData(id); }
};

TEST_F(Promotions, AnOwnedWelcomePackMakesWayForTheNext) {
  ASSERT_TRUE(StartsWith(2200, 5, 8));
  ASSERT_TRUE(Player().Sees("NextPromotion") && Player().Presses("Promotion") && Shows("231_WelcomePack"));
  EXPECT_TRUE(Player().Reads("Third", "Odalie"));
  ASSERT_TRUE(Player().Presses("Buy"));
  ASSERT_TRUE(TakesRewardsUntil("231_WelcomePack"));
  EXPECT_TRUE(Player().Sees("Owned") && Player().SeesNo("Buy"));
  // The pack took all five keys given at the start.
  EXPECT_EQ(Balance(Keys), 0);

  // With the pack owned, only one offer is left at home: the second button goes, and the first now
  // opens the other offer.
  ASSERT_TRUE(Player().Presses("Close") && Player().SeesNo("NextPromotion"));
  ASSERT_TRUE(Player().Presses("Promotion") && Shows("230_ProductPromotion"));
  ASSERT_TRUE(Player().Presses("Buy") && TakesRewardsUntil("230_ProductPromotion"));
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), 3 + 5 + 10);
  ASSERT_TRUE(Player().Presses("Close") && EntersShop());
  EXPECT_FALSE(Browses("welcomePack"));
}

TEST_F(Promotions, EndWhileTheyAreLookedAt) {
  ASSERT_TRUE(StartsWith(0, 0, 8) && EntersShop() && Browses("hoverboard_stack"));
  // Twelve hours end the hoverboard stack while its tile is in view; the welcome pack lasts longer
  // and is ended below while its own screen is open.
  Now->Advance(TimeSpan::FromHours(12));
  EXPECT_TRUE(Player().SeesNo("hoverboard_stack"));
  ASSERT_TRUE(Player().Presses("Stations/Home") && Player().Sees("Promotion"));
  ASSERT_TRUE(Player().Presses("Promotion") && Shows("231_WelcomePack"));
  // No button is pressed here: the offer's end alone has to close its screen and lead home.
  Now->Advance(TimeSpan::FromHours(4 * 24));
  EXPECT_TRUE(Shows("100_Home"));
  EXPECT_TRUE(Player().SeesNo("Promotion"));
}

TEST_F(Promotions, SellOneBoardOfThreeOnceAndThenLeadToIt) {
  ASSERT_TRUE(StartsWith(60'000, 0, 18) && EntersShop() && Browses("piano_board"));
  EXPECT_TRUE(Player().SeesNo("piano_board/Buy"));
  ASSERT_TRUE(Player().Presses("piano_board/View") && Shows("233_ThreeProducts"));
  // Coming back from the offer must not bind the buttons twice.
  ASSERT_TRUE(Player().Presses("Products/Third/Buy") && Shows("220_NotEnoughCoinsOrKeys"));
  Player().Types(Key::Escape);
  ASSERT_TRUE(Player().Presses("Products/Second/Buy") && TakesRewardsUntil("233_ThreeProducts"));
  // One board costs 25,000, so 60,000 leaves 35,000; a purchase handled twice would leave 10,000.
  EXPECT_EQ(Balance(Coins), 35'000);
  EXPECT_TRUE(Player().Sees("Products/First/Buy") && Player().SeesNo("Products/Second/Buy"));
  ASSERT_TRUE(Player().Presses("Products/Second/View"));
  EXPECT_TRUE(Shows("310_Boards"));
}

TEST_F(Promotions, SellAGuestAndThenLeadToHim) {
  ASSERT_TRUE(StartsWith(0, 70, 25));
  ASSERT_TRUE(Player().Presses("NextPromotion") && Shows("232_CharacterPromotion"));
  ASSERT_TRUE(Player().Presses("Buy") && TakesRewardsUntil("232_CharacterPromotion"));
  ASSERT_TRUE(Player().Presses("View") && Shows("300_Characters"));
  ASSERT_TRUE(EntersShop() && Browses("dusty_default"));
  EXPECT_TRUE(Player().Sees("dusty_default/Owned"));
  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home"));
  EXPECT_TRUE(Player().SeesNo("NextPromotion")) << "Home offers nothing that he has.";
}

TEST_F(Promotions, ATileTakesItsPictureAndItsDestinationFromTheGameData) {
  ASSERT_TRUE(StartsWith(0, 0));
  Harness::LoopbackServer server;
  server.On("/tile.png", {.Body = Pixels(6, 4).EncodePng()});
  PromotionMenuButton& tile = *FindFirstComponent<PromotionMenuButton>();
  const Image& icon = *tile.Owner()->FindChild("Face/Thing")->GetComponent<Image>();
  Meta::Data::PromotionDisplayData display;
  display.CallToActionType = Meta::Data::CallToActionType::GoToSlice;
  display.UIDestination = "210_MiniStore";

  display.MediaSource = server.Url("/tile.png");
  tile.SetData(display, Promotion("welcome"));
  // The size of 6 by 4 identifies the served picture.
  EXPECT_TRUE(StepUntil([&] { return icon.Sprite()->Size() == Vector2(6, 4); }));
  display.MediaSource = server.Url("/missing.png");
  tile.SetData(display, Promotion("welcome"));
  // The server sees the request before the tile gets its answer, so a few more steps are needed
  // before the fallback picture can be checked.
  ASSERT_TRUE(StepUntil([&] { return server.Requests().size() == 2; }));
  Step(5);
  EXPECT_EQ(icon.Sprite()->Name(), "GiftIcon");

  Now->Advance(TimeSpan::FromHours(9 * 24));  // Without a timer it stays.
  EXPECT_TRUE(Player().SeesNo("Promotion/Chip"));
  ASSERT_TRUE(Player().Presses("Promotion"));
  EXPECT_TRUE(Shows("210_MiniStore"));
}

}  // namespace
}  // namespace Tevo::Vaskor
