/*
 * Plays the shop through its visible controls and compares what the page shows with the balances
 * and the profile behind it. A test starts a game with StartsWith, whose first two numbers are the
 * coins and keys held, and then enters the shop. Some tests change the catalogue or the profile
 * between those two steps, so that the page opens on the changed data. Purchases and adverts go
 * through the reward screens, and TakesRewardsUntil must bring the player back to a named view
 * before the next step. Restarts check that what was bought or claimed is still known to a new
 * session.
 */
#include "ads/configuration/EditorAdConfiguration.h"
#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "controllers/owned/BaseCharactersMetaController.h"
#include "harness/game/ShopTest.h"
#include "offers/products/PowerupUpgradeProductWidget.h"
#include "platform/audio/AudioRecorder.h"
#include "runner/powers/UpgradeSystem.h"
#include "screens/common/adverts/DailyVideoAdWatchingControl.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Vaskor {
namespace {

using testing::ElementsAre;
using ShopPage = Harness::ShopTest;

TEST_F(ShopPage, SellsPacksOnceForATapAndValuePacksInTheirOrder) {
  ASSERT_TRUE(StartsWith(0, 200) && EntersShop());
  ASSERT_TRUE(Browses("coinPack_2"));
  ASSERT_TRUE(Player().Presses("coinPack_2/Buy"));
  // Taps that come while the reward opens.
  for (const auto& button : FindFirstComponent<ShopPanel>()->Owner()->GetComponentsInChildren<UI::TevoButton>())
    button->Clicked();
  // The shower of taps above must not have started a second purchase or left the reward screens
  // stuck.
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_EQ(Balance(Coins), 5000);
  // The pack costs 9 keys, so 200 - 9 = 191. A second sale would leave 182 keys and 10000 coins.
  EXPECT_EQ(Balance(Keys), 191);
  EXPECT_TRUE(Player().Sees("coinPack_2")) << "The list stands where it stood.";

  // The second value pack is held back while the first is unsold. After the purchase and the
  // restart below it has taken the first one's place.
  EXPECT_FALSE(Browses("valuePack_2"));
  ASSERT_TRUE(Browses("valuePack_1"));
  ASSERT_TRUE(Player().Presses("valuePack_1/Buy"));
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_FALSE(Browses("valuePack_1"));
  ASSERT_TRUE(Browses("doubleCoins"));
  ASSERT_TRUE(Player().Presses("doubleCoins/Buy"));
  // Something that can be bought once leaves the page at once, and the restart below shows that it
  // stays away.
  EXPECT_TRUE(Player().SeesNo("doubleCoins"));

  ASSERT_TRUE(RestartsAtHome() && EntersShop());
  // The two later purchases take 132 keys together, which leaves 59.
  EXPECT_EQ(Balance(Keys), 191 - 12 - 120);
  EXPECT_TRUE(Browses("valuePack_2"));
  EXPECT_FALSE(Browses("doubleCoins"));
}

TEST_F(ShopPage, GivesEachFreeBoxOnceAndTheTimedOneAgainLater) {
  ASSERT_TRUE(StartsWith(0, 0) && EntersShop());
  ASSERT_TRUE(Browses("token_box"));
  ASSERT_TRUE(Player().Presses("token_box/Prizes"));
  ASSERT_TRUE(Shows("755_LootTable"));
  // Closes the table of prizes, so that the button on the page below can be pressed.
  Player().Types(Key::Escape);
  ASSERT_TRUE(Player().Presses("token_box/Take"));
  ASSERT_TRUE(Player().Presses("Closed/Close"));
  // Once the free box is taken the same card sells further ones, at a price of 4.
  EXPECT_TRUE(Player().Reads("token_box/Buy", "4"));
  EXPECT_TRUE(Player().SeesNo("token_box/Take"));

  ASSERT_TRUE(Browses("FreeLootBoxShopWidget") && Player().Presses("FreeLootBoxShopWidget/Take"));
  ASSERT_TRUE(Player().Presses("Closed/Close"));
  EXPECT_TRUE(Player().Reads("FreeLootBoxShopWidget/Name", "Collected"));

  ASSERT_TRUE(RestartsAtHome());
  EXPECT_TRUE(Profile().FreeStuffInfo.FreeTokenBoxClaimed);
  // The wait is 14400 seconds. Moving the last collection back by 14395 leaves five seconds to go
  // when the page opens.
  Profile().FreeStuffInfo.LastCollectedFreeLootboxTime = Clock::Now() - TimeSpan::FromSeconds(14400 - 5);
  ASSERT_TRUE(EntersShop() && Browses("FreeLootBoxShopWidget"));
  EXPECT_TRUE(Player().SeesNo("FreeLootBoxShopWidget/Take"));
  // 25 frames of 0.2 seconds make up the five seconds left, and the button must return while the
  // page stays open.
  Step(25, .2);
  EXPECT_TRUE(Player().Sees("FreeLootBoxShopWidget/Take"));
}

TEST_F(ShopPage, OffersNoFreeTokensToWhoNeedsNone) {
  // The hint on the home screen has to be there first, or its absence at the end would prove
  // nothing.
  ASSERT_TRUE(StartsWith(0, 0) && Player().Sees("FreeBox"));
  // Gives him each outfit that tokens can unlock, so tokens have nothing left to bring him.
  for (const auto& character : Hub().DataManager().Characters()->Characters)
    for (const auto& outfit : character->Outfits)
      if (outfit->IsUnlockableByTokens())
        Hub().CharactersController().AddCharacter(CharacterOutfitIdentifier(character->ID, outfit->ID));
  ASSERT_TRUE(EntersShop() && Browses("token_box"));
  EXPECT_TRUE(Player().Sees("token_box/Owned") && Player().SeesNo("token_box/Take"));
  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home"));
  EXPECT_TRUE(Player().SeesNo("FreeBox"));
}

TEST_F(ShopPage, ShowsTwoVideosThatLoadTogetherOneAfterTheOther) {
  using Components::Ads::Configuration::EditorAdConfiguration;
  ASSERT_TRUE(StartsWith(0, 0));
  // A reference into the shared configuration, so each later write changes the wait for adverts
  // requested after it.
  float& loadingSeconds = FindAssets<EditorAdConfiguration>().at(0)->RewardedAdRequestConfig.RequestWaitTime;
  loadingSeconds = 4;
  ASSERT_TRUE(EntersShop() && Player().Presses("FreeTab") && Player().Presses("FreeCoins/Watch"));
  loadingSeconds = 5;
  DailyVideoAdWatchingControl& daily = *FindFirstComponent<DailyVideoAdWatchingControl>();
  // The daily control is set up again only after the wait has been raised to 5, while the other
  // advert is still loading with a wait of 4.
  daily.Dismiss();
  daily.Initialize("");
  ASSERT_TRUE(Player().Presses("DailyVideo/Watch"));
  // Six seconds outlast both waits, so both videos have loaded before the first is closed.
  StepSeconds(6);
  ASSERT_TRUE(Player().Presses("CloseAdvert") && TakesRewardsUntil("200_Shop"));
}

TEST_F(ShopPage, ScrollsToASaleAndCountsItAsSeen) {
  ASSERT_TRUE(StartsWith(0, 9, 9));
  // Asks the controller anew at each call, so the same check serves before and after the visit.
  const auto unseen = [] { return Hub().BreadcrumbsController().GetNotifications("shop.shop.coin", false).size(); };
  ASSERT_EQ(unseen(), 1);
  ASSERT_TRUE(EntersShop());
  // The sale adds half as much again, 5000 to 7500. The pack beside it is not on sale and so shows
  // no earlier amount.
  EXPECT_TRUE(Player().Reads("coinPack_2/Before", "5000"));
  EXPECT_TRUE(Player().Reads("coinPack_2/Amount", "7500"));
  EXPECT_TRUE(Player().SeesNo("coinPack_1/Before"));
  // Entering the shop is enough to clear the mark, with no press on the sale itself.
  EXPECT_EQ(unseen(), 0);
  EXPECT_TRUE(Browses("SalesBannerWidget"));
}

TEST_F(ShopPage, SellsBoostsAndEveryLevelOfAnUpgrade) {
  ASSERT_TRUE(StartsWith(160'000, 0) && EntersShop());
  ASSERT_TRUE(Player().Presses("BoostsTab"));
  const auto widgets = [] {
    return FindFirstComponent<StorePanel>()->Owner()->GetComponentsInChildren<ProductWidget>().size();
  };
  // Counted before anything is bought, for comparison with the same page after it has been left
  // and opened again.
  const std::size_t shown = widgets();
  ASSERT_TRUE(Player().Presses("SingleUse/Buy"));
  EXPECT_TRUE(Player().Reads("SingleUse/Stock", "4"));

  // Takes the first upgrade in the catalogue, whichever it is. Its products must stand in order of
  // level, since the loop below pairs them with levels by counting.
  const auto& [power, levels] = *Hub().DataManager().Shop()->Boosts.Upgrades.begin();
  const auto seconds = [&](int level) {
    const auto* configs = Named<UpgradeSystem>("UpgradeSystem")->GetPowerConfigSet(power);
    // Rounds up, so a duration of 12.5 would read as "13 s".
    return Format("{0} s", std::ceil(configs->GetPowerAtLevel(level)->BaseDuration));
  };
  // Read after the single boost is paid for, so only the upgrade's own prices are subtracted from
  // here on.
  int coinsLeft = Balance(Coins), level = 0;
  for (const auto& product : levels) {
    // Raised before use, because the first product brings level 1.
    ++level;
    EXPECT_TRUE(Player().Reads(Format("Upgrades/Level{0}/Next", level), seconds(level)));
    ASSERT_TRUE(Player().Presses("Upgrades/Buy"));
    coinsLeft -= product->Cost.Value;
  }
  EXPECT_TRUE(Player().Sees("Upgrades/Complete"));
  // The counter now equals the number of products, so this is the highest level, shown as reached
  // and no longer as next.
  EXPECT_TRUE(Player().Reads(Format("Upgrades/Level{0}/Top", level), seconds(level)));
  EXPECT_EQ(Profile().UpgradeInfo.GetPowerupLevel(power), level);
  EXPECT_EQ(Balance(Coins), coinsLeft);

  // The pool outlasts the page.
  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home") && EntersShop());
  ASSERT_TRUE(Player().Presses("BoostsTab"));
  EXPECT_TRUE(Player().Reads("SingleUse/Stock", "4"));
  // Widgets that were added again on the second visit, without the old ones going, would raise
  // this count.
  EXPECT_EQ(widgets(), shown);
}

TEST_F(ShopPage, PaysForAdvertsAndOnceForEachLink) {
  ASSERT_TRUE(StartsWith(0, 0));
  // One of the two links counts as clicked already, so only the second may appear, and there is no
  // third to show.
  Hub().DataManager().Shop()->FreeStuff.SocialMediaLinks = {"https://example.org/a", "https://example.org/b"};
  // A single view for the first small offer, so its card must vanish after one advert.
  Hub().DataManager().Shop()->FreeStuff.MiniOffers.at(0).MaxNumberOfViews = 1;
  Profile().FreeStuffInfo.SocialMediaLinksClicked = {"https://example.org/a"};
  ASSERT_TRUE(EntersShop() && Player().Presses("FreeTab"));

  EXPECT_TRUE(Player().Reads("Hoverboards/Amount", "+3") && Player().Reads("Hoverboards/Name", "oards"));
  ASSERT_TRUE(Player().Presses("Hoverboards/Watch") && Player().Presses("CloseAdvert"));
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  // The card promises 3, and they join the 3 he started with.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), 6);
  EXPECT_TRUE(Player().SeesNo("Free/Hoverboards"));
  ASSERT_TRUE(Player().Presses("Free/DailyVideo/Watch") && Player().Presses("CloseAdvert"));
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_EQ(Balance(Keys), 2);

  EXPECT_TRUE(Player().SeesNo("FirstLink") && Player().SeesNo("ThirdLink"));
  ASSERT_TRUE(Player().Presses("SecondLink"));
  // With the last link used, the heading above the links has to go as well.
  EXPECT_TRUE(Player().SeesNo("LinksHeading"));
  // The daily video brought 2 keys and the link adds 3.
  EXPECT_EQ(Balance(Keys), 5);

  // Home offers the same daily video, and is shown before the shop has gone.
  ASSERT_TRUE(Player().Presses("Stations/Home") && Shows("100_Home"));
  ASSERT_TRUE(Player().Presses("WatchDaily"));
  EXPECT_TRUE(Player().Presses("CloseAdvert"));
}

TEST_F(ShopPage, PaysForTheSameAdvertInAPopupAndOnThePageBelow) {
  ASSERT_TRUE(StartsWith(0, 0) && EntersShop() && Player().Presses("FreeTab"));
  // The popup is opened twice, once to watch its advert and once only to be closed, so that the
  // page below is tested after both ways of leaving it.
  for (const bool isWatched : {true, false}) {
    ASSERT_TRUE(Player().Presses("TopMenuBarPanel/Boards") && Shows("221_NotEnoughOtherCurrency"));
    if (isWatched) {
      ASSERT_TRUE(Player().Presses("Card/Watch") && Player().Presses("CloseAdvert"));
    }
    ASSERT_TRUE(Player().Presses("Card/Close") && Shows("200_Shop"));
  }
  // Only the watched visit pays: 3 + 3 = 6. The page's own advert then brings 9, and a popup that
  // still paid after closing would push the sum higher.
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), 6);
  ASSERT_TRUE(Player().Presses("Free/Hoverboards/Watch") && Player().Presses("CloseAdvert"));
  ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
  EXPECT_EQ(Balance(CurrencyType::Hoverboards), 9);
}

TEST_F(ShopPage, SaysSoWhenTheLastAdvertOfTheDayIsWatched) {
  ASSERT_TRUE(StartsWith(0, 0));
  Meta::Data::FreeStuffData& offers = Hub().DataManager().Shop()->FreeStuff;
  // The two changes give all five offers different limits, so a limit applied to the wrong card
  // would show.
  offers.FreeCoinsMaxDailyUses = 6;
  offers.MiniOffers.back().MaxNumberOfViews = 4;
  ASSERT_TRUE(EntersShop() && Player().Presses("FreeTab"));
  const std::pair<std::string, int> limits[] = {
      {"DailyVideo", 5}, {"FreeCoins", 6}, {"ScoreBoosters", 4}, {"Headstarts", 2}, {"Hoverboards", 3}};
  for (const auto& [card, limit] : limits) {
    for (int advert = 0; advert < limit; ++advert) {
      // Checked before each of the 20 adverts, the last one included, so the message cannot come
      // early.
      ASSERT_TRUE(Player().SeesNo("AllTaken"));
      ASSERT_TRUE(Player().Presses("Free/" + card + "/Watch") && Player().Presses("CloseAdvert")) << card << advert;
      ASSERT_TRUE(TakesRewardsUntil("200_Shop"));
    }
    EXPECT_TRUE(Player().SeesNo("Free/" + card));
  }
  EXPECT_TRUE(Player().Sees("AllTaken"));

  // A day passes with the game still running. Changing tabs and coming back must be enough to
  // bring the offers back.
  Now->Advance(TimeSpan::FromHours(24));
  ASSERT_TRUE(Player().Presses("BoostsTab") && Player().Presses("FreeTab"));
  EXPECT_TRUE(Player().Sees("Free/Hoverboards/Watch") && Player().SeesNo("AllTaken"));
}

TEST_F(ShopPage, TheMiniStoreListsCoinsThenKeysFromSmallToLarge) {
  ASSERT_TRUE(StartsWith(0, 3));
  auto& packs = Hub().DataManager().Shop()->FindShopLayoutData("singleCurrencyItems")->Widgets;
  // Coins and keys are mixed on purpose, with large before small. The braced list copies the
  // chosen entries before the assignment replaces the old contents.
  packs = {packs[7], packs[2], packs[6], packs[0], packs[8]};
  packs.back()->Widget = "Unknown";
  // Drops what was logged so far, so the check below reads only what opening the store brings.
  Lines.TakeWarnings();
  ASSERT_TRUE(Player().Presses("Bar/Coins") && Shows("210_MiniStore"));

  std::vector<std::string> names;
  // The cards are siblings, and their order under the parent is the order compared here.
  for (const SceneObject* card : FindFirstComponent<ShopWidget>()->Owner()->Parent()->Children())
    names.push_back(card->Name());
  EXPECT_THAT(names, ElementsAre("coinPack_1", "coinPack_3", "keyPack_1", "keyPack_2"));
  EXPECT_THAT(Lines.TakeWarnings(), testing::Contains("No ShopWidget found for Widget Type 'Unknown'"));

  ASSERT_TRUE(Player().Presses("coinPack_1/Buy"));
  EXPECT_THAT(AudioRecorder::Current().TakePlayedClips(), testing::Not(testing::Contains("RefusedSound")));
  // The first pack took 2 of the 3 keys. One is left, so this purchase must be refused and change
  // neither balance.
  ASSERT_TRUE(Player().Presses("coinPack_1/Buy"));
  EXPECT_THAT(AudioRecorder::Current().TakePlayedClips(), testing::Contains("RefusedSound"));
  EXPECT_TRUE(Player().Reads("PurseCoins", "1000"));
  EXPECT_EQ(Balance(Keys), 1);
}

TEST_F(ShopPage, IsReachedFromTheEndOfAPoorRunAndLeadsOnToTheNext) {
  ASSERT_TRUE(StartsWith(0, 0) && RunsAgain());
  // A record far beyond what this short run can reach.
  Profile().Highscore = 1'000'000;
  Raise("PlayerQuitRun");
  ASSERT_TRUE(Player().Presses("GoToShop") && Shows("200_Shop"));
  ASSERT_TRUE(Player().Presses("Stations/Home") && Player().Presses("Play"));
  EXPECT_TRUE(Enters("Playing"));
}

}  // namespace
}  // namespace Tevo::Vaskor
