/*
 * Checks purchases, sales, promotions, live events and the markers that point players to them. A
 * test usually sets the clock, lets the catalogue be announced or the events be applied, and then
 * asks the controllers. Moving the clock alone does not undo what an event has already changed.
 * Markers are collected by GatherNotifications, so tests call it before they look for new ones.
 */
#include "controllers/ControllersTest.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "track/spawns/SpawnConditions.h"

namespace Tevo::Vaskor {
namespace {

using ShopTest = ControllersTest;
using LiveEventsTest = ColdControllersTest;
using BreadcrumbsTest = ControllersTest;

TEST_F(ShopTest, TakesThePriceGrantsAndSaves) {
  // Costs more than the 300 coins of a new player, so the first attempt is refused and reports the
  // missing 150.
  const auto bundle = std::make_shared<ProductData>(
      ProductData{.Id = "bundle",
                  .ProductType = ProductType::Bundle,
                  .Cost = {Coins, 450},
                  .CanOnlyBeBoughtOnce = true,
                  .Items = {{"Keys", ProductType::CurrencyPack, 7}, {"bram", ProductType::Character}}});
  Shop().TryPurchaseProduct(bundle, KeepResult());
  EXPECT_EQ(Result.Error, "Insufficient funds");
  EXPECT_EQ(Result.MissingCurrency, (Currency{Coins, 150}));

  SetBalance(Coins, 1000);
  // The listener gets the balance after payment: 1000 - 450 = 550.
  Shop().ProductAcquiredWithCurrency.Add(
      [this](const ProductAcquiredEventData& data) { Heard.push_back(std::to_string(data.CurrencyBalanceAfter)); });
  Shop().TryPurchaseProduct(bundle, KeepResult());
  EXPECT_THAT(Heard, ElementsAre("550"));

  // The restart shows that the purchase was saved. Buying again is refused and takes nothing, so
  // 550 coins and 3 + 7 keys remain.
  RestartHub();
  Shop().TryPurchaseProduct(bundle, KeepResult());
  EXPECT_EQ(Result.Status, PurchaseStatus::AlreadyPurchased);
  EXPECT_EQ(std::pair(Balance(Coins), Balance(Keys)), std::pair(550, 10));
  EXPECT_TRUE(Characters().IsOwned(Outfit("bram.default")));
}

TEST_F(ShopTest, NothingIsPaidForWhatCannotBeGranted) {
  // The last list begins with a valid item, so all items have to be checked before any is granted
  // or paid for. Otherwise the keys would be handed out before the unknown city is found.
  const std::vector<ProductItemData> wrong[] = {{},
                                                {{"Gold", ProductType::CurrencyPack}},
                                                {{"nobody", ProductType::Character}},
                                                {{"bram.tutu", ProductType::Character}},
                                                {{"rug.wheels", ProductType::Hoverboard}},
                                                {{"shoe_box", ProductType::LootBox}},
                                                {{"Keys", ProductType::CurrencyPack}, {"atlantis", ProductType::City}}};
  for (const auto& items : wrong) {
    // At 1 coin the player can afford it, so the error comes from the items and not from the
    // balance.
    const ProductData product{.ProductType = ProductType::Bundle, .Cost = {Coins, 1}, .Items = items};
    Shop().TryPurchaseProduct(std::make_shared<ProductData>(product), KeepResult());
    EXPECT_EQ(Result.Status, PurchaseStatus::Error);
  }
  EXPECT_EQ(std::pair(Balance(Coins), Balance(Keys)), std::pair(300, 3));
  EXPECT_TRUE(Shop().IsOwnedAlready({.ProductType = ProductType::Upgrade}));
}

TEST_F(ShopTest, EveryShippedProductCanBeBoughtAndNoUpgradeTwice) {
  EXPECT_FALSE(Shop().IsBuyOncePromotionProductOwned("welcome"));
  // Lets the loop buy everything, although 300 coins and 3 keys would not pay for it.
  Shop().DebugForceFreePurchase = true;
  for (const auto& [id, product] : Catalogue->Products()->Products) {
    Shop().TryPurchaseProduct(product, KeepResult());
    // Both results are fine, because an earlier product may already have granted what a later one
    // sells.
    EXPECT_THAT(Result.Status, testing::AnyOf(PurchaseStatus::Success, PurchaseStatus::AlreadyPurchased)) << id;
  }
  EXPECT_TRUE(Characters().AreAllRequiredTokensOwned());
  EXPECT_EQ(Shop().GetNextValuePackProduct(), nullptr);
  EXPECT_TRUE(Shop().IsBuyOncePromotionProductOwned("welcome"));
  // Upgrades that are still listed after all this must be refused as bought.
  for (const auto& product : Rewards().GetPurchasablePowerupUpgrades()) {
    Shop().TryPurchaseProduct(product, KeepResult());
    EXPECT_EQ(Result.Status, PurchaseStatus::AlreadyPurchased) << product->Id;
  }
}

TEST_F(ShopTest, AProductsOwnSaleWinsOverItsGroupsAndIsAppliedOnce) {
  for (const char* id : {"odalie_default", "bram_default", "mabel_default"}) Product(id)->Cost = {Coins, 999};
  // The group's sale makes 999 * 0.7 = 699 coins. For bram_default the first sale of its own wins,
  // and its fixed 4 keys win over the factor of 0.5. The sale for mabel_default does not start
  // until 2030, so the group's applies, and the sale of an unknown group changes nothing.
  Catalogue->Sales()->Sales = {{"characters", "", RunningSlot(), {}, .7f},
                               {"", "bram_default", RunningSlot(), Currency{Keys, 4}, .5f},
                               {"", "bram_default", RunningSlot(), Currency{Keys, 5}},
                               {"", "mabel_default", Slot({2030, 1, 1}, 60), Currency{Keys, 6}},
                               {"nowhere", "", RunningSlot(), {}, .1f}};
  AnnounceCatalogue();
  // The second announcement must start from the original price again. Applied on top of the first,
  // it would turn 699 into 489.
  AnnounceCatalogue();
  EXPECT_EQ(Product("odalie_default")->Cost, (Currency{Coins, 699}));
  EXPECT_EQ(Product("bram_default")->Cost, (Currency{Keys, 4}));
  EXPECT_EQ(Product("mabel_default")->Cost, (Currency{Coins, 699}));
}

TEST_F(ShopTest, AGuestKeepsItsPriceWhenTheGameWasOpenOvernight) {
  const auto january = Slot({2026, 1, 1}, 31 * 86'400);
  // Both groups are on sale all month, so the guest is discounted whether it is a character or a
  // board.
  Catalogue->Sales()->Sales = {{"characters", "", january, {}, .7f}, {"boards", "", january, {}, .7f}};
  SetTime({2026, 1, 13, 23});
  AnnounceCatalogue();
  SetTime({2026, 1, 14, 9});  // A Wednesday.
  // Only the events are applied here, as in a game that is left open past midnight, so the guest
  // joins without the catalogue being announced anew.
  Hub().LiveEventsController().ApplyLiveEvents();
  const auto guest = Hub().LiveEventsController().GetProductsForEvent("wildWednesday").at(0);
  ASSERT_TRUE(guest->ProductSalesInfo);
  const Currency price = guest->Cost;
  AnnounceCatalogue();
  // A fresh announcement gives the same price, so the guest was discounted exactly once when it
  // joined overnight.
  EXPECT_EQ(guest->Cost, price);
}

TEST_F(ShopTest, APromotionOffersItsBoardsUntilItEnds) {
  SetTime({2026, 1, 19, 12});  // The third Monday.
  AnnounceCatalogue();
  Hub().BreadcrumbsController().GatherNotifications();
  EXPECT_EQ(Shop().IsPromotionProduct("piano_board")->ID, "oddBoards");
  EXPECT_TRUE(Shop().FindValidPromotionForWidget({.Promotion = "oddBoards"}));
  EXPECT_TRUE(Boards().IsAvailable("piano"));

  // The first Monday of the next month, when the promotion is over. The board was available only
  // through it, so it goes too.
  SetTime({2026, 2, 2, 12});
  AnnounceCatalogue();
  EXPECT_FALSE(Shop().IsPromotionProduct("piano_board"));
  EXPECT_FALSE(Shop().FindValidPromotionForWidget({.Promotion = "oddBoards"}));
  EXPECT_FALSE(Boards().IsAvailable("piano"));
}

TEST_F(LiveEventsTest, VariantsTakeTurnsAndMultiplyOnlyAfterTheTutorial) {
  StartAt({2024, 1, 4, 12});
  // The event of this day already runs, but until the tutorial is done the multiplier stays 0.
  EXPECT_EQ(Hub().LiveEventsController().TryGetMultiplierForCharacter("Dexlin"), 0);
  Profile().TutorialState.SkipTutorialOverride();
  // Whole weeks keep the weekday the same, so only the variant changes: the character has its turn
  // in week 0, loses it in week 1 and has it again in week 10.
  for (const auto& [week, multiplier] : {std::pair(0, 2), {1, 0}, {10, 2}}) {
    SetTime(DateTime(2024, 1, 4, 12).AddDays(7 * week));
    AnnounceCatalogue();
    EXPECT_EQ(Hub().LiveEventsController().TryGetMultiplierForCharacter("Dexlin"), multiplier) << week;
  }
}

TEST_F(LiveEventsTest, EffectsLastUntilTheEventsAreAppliedAgain) {
  StartAt({2026, 1, 13, 12});
  const BaseLiveEventsMetaController& events = Hub().LiveEventsController();
  EXPECT_EQ(events.GetLatestEventId(), "terrificTuesday");
  EXPECT_EQ(events.GetSuperMegaJackpotRewardEntry("terrificTuesday")->Min, 1'500'000);
  // Built from the very entries that the event replaces, under the ID its override names. A roll
  // on it therefore shows whether the override is in force: 900'000 with it, 100'000 without.
  const LootTableData jackpot{"mysteryBox_loottable",
                              events.GetMegaJackpotLootTableOverride("terrificTuesday")->ToOverride};
  Hub().BreadcrumbsController().GatherNotifications();
  EXPECT_THAT(MarkersUnder("shop.shop.terrificTuesday"), SizeIs(1));

  SetTime({2026, 1, 16, 12});
  EXPECT_FALSE(events.GetTimeStatusForEvent("terrificTuesday").Happening);
  // The event is over by the clock, but its override stays until events are applied again, so a
  // running game does not change its loot halfway.
  EXPECT_EQ(Rewards().GetRewardItemFromLootTable(jackpot), CoinReward(900'000));

  // Added only now, so it hears the spawn change of the new day's event and not that of Tuesday.
  SpawnConditions::Current().OnModifySpawnChances.Add(
      [this](const std::vector<SpawnSetData>& sets) { Heard.push_back(sets.at(0).ID); });
  AnnounceCatalogue();
  EXPECT_EQ(events.GetMegaJackpotRewardEntry("terrificTuesday"), nullptr);
  EXPECT_EQ(Rewards().GetRewardItemFromLootTable(jackpot), CoinReward(100'000));
  EXPECT_THAT(Heard, ElementsAre("spawnIdSet_SuperMysteryBox"));
}

TEST_F(BreadcrumbsTest, WhatWasSeenStaysSeenUntilItExpires) {
  auto& markers = Hub().BreadcrumbsController();
  markers.GatherNotifications();
  for (const char* path : {"hunts", "shop.shop"}) {
    // Has to stop the test on failure, because front() on an empty list is undefined.
    ASSERT_THAT(MarkersUnder(path, false), SizeIs(1)) << path;
    markers.GetNotifications(path, false).front()->MarkPathSeen(path);
  }
  markers.GatherNotifications();
  EXPECT_THAT(MarkersUnder("hunts", false), IsEmpty());

  // A day later the word hunt is a new one and a new event has begun. Having seen the old markers
  // must not hide these.
  Now.Advance(TimeSpan::FromDays(1));
  Hunts().RefreshWordHunt();
  markers.GatherNotifications();
  EXPECT_THAT(MarkersUnder("hunts", false), ElementsAre("hunts.word Event"));
  EXPECT_THAT(MarkersUnder("shop.shop", false), ElementsAre("shop.shop.terrificTuesday Event"));
}

TEST_F(BreadcrumbsTest, TheSeasonsPrizesAreMarkedUntilThisYearsSeasonEnds) {
  Hub().BreadcrumbsController().GatherNotifications();
  const auto markers = Hub().BreadcrumbsController().GetNotifications("me.", true);
  // Without this, an empty list would pass the loop below unchecked.
  ASSERT_FALSE(markers.empty());
  for (const auto& marker : markers) EXPECT_EQ(marker->Expiration.Date(), DateTime(2026, 5, 2)) << *marker->Path;
}

TEST_F(BreadcrumbsTest, OnlyAPromotionOfCoinsOrKeysIsMarkedAsTheirSale) {
  const auto display = std::make_shared<PromotionDisplayData>();
  display->DisplayInfoType = DisplayInfoType::ShopWidget;
  Catalogue->Promotions()->Promotions = {std::make_shared<PromotionData>(
      PromotionData{.ID = "sale", .TimeSlot = RunningSlot(), .PromotionDisplays = {display}})};
  // The promotion shares this display, so changing it here is enough for the next gathering. As a
  // size, false means no marker and true means one.
  for (const bool isOfKeys : {false, true}) {
    if (isOfKeys) display->PromotionShopWidgetType = PromotionShopWidgetType::KeyBanner;
    Hub().BreadcrumbsController().GatherNotifications();
    EXPECT_THAT(MarkersUnder("shop.shop.coinOrKeySale"), SizeIs(isOfKeys));
  }
}

TEST_F(BreadcrumbsTest, AGiftIsMarkedUntilItIsTaken) {
  // An empty cost makes both products free, which is what marks them as gifts.
  Product("kipper_board")->Cost = Product("odalie_default")->Cost = {};
  Hub().BreadcrumbsController().GatherNotifications();
  EXPECT_THAT(MarkersUnder("me.boards.kipper"), ElementsAre("me.boards.kipper.default Gift"));
  Boards().TryPurchaseBoardOrUpgrade(Board("kipper"), KeepResult());
  // The marker goes with the purchase itself, without gathering again.
  EXPECT_THAT(MarkersUnder("me.boards.kipper"), IsEmpty());

  EXPECT_THAT(MarkersUnder("me.characters.odalie"), ElementsAre("me.characters.odalie.default Gift"));
  Characters().TryPurchaseCharacter(Outfit("odalie.default"), KeepResult());
  EXPECT_THAT(MarkersUnder("me.characters.odalie"), IsEmpty());
}

}  // namespace
}  // namespace Tevo::Vaskor
