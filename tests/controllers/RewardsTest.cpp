/*
 * Checks how loot is rolled, granted, queued and saved, and how free offers pay. Tests rewrite
 * catalogue tables in place or pass their own, act through the rewards and free stuff controllers,
 * and then compare rewards or balances. A restart in the middle of a test shows that the result
 * was saved and not just held in memory. A new player has 300 coins, from which the expected
 * balances are counted.
 */
#include "controllers/ControllersTest.h"
#include "controllers/rewards/BaseFreeStuffMetaController.h"
#include "core/random/MTRandomGen.h"
#include "platform/content/Resources.h"
#include "platform/services/Browser.h"
#include "platform/services/Services.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {
namespace {

using Entry = LootTableEntryData;

// Minimum and maximum are equal, so a roll that lands on this entry has just one possible outcome.
Entry CoinEntry(int amount, float weight = 1) {
  return {LootTableEntryType::Currency, "Coins", weight, amount, amount};
}

struct RewardsTest : ControllersTest {
  static void Seed(std::uint32_t seed) {
    Rewards().SetRandom(std::make_shared<Common::TevoRandom>(std::make_shared<Common::MTRandomGen>(seed)));
  }
  // The callback writes to a local variable, so it has to run before OpenLootBox returns. If it is
  // not called, the list stays empty.
  static RewardList Open(const std::string& box) {
    RewardList held;
    Rewards().OpenLootBox(box, [&](const RewardList& rewards) { held = rewards; });
    return held;
  }
  // Gives the catalogue's own table and no copy: assigning to the result changes what the box
  // yields from then on.
  LootTableData& TableOf(std::string_view box) const { return *Catalogue->LootBoxes()->GetLootBoxData(box)->LootTable; }
};

TEST_F(RewardsTest, ASeedRepeatsItsLootExactly) {
  // The save is cleared first because loot depends on what the player already owns. Without that,
  // the same seed could give different rewards on the second run.
  const auto openAsNewPlayer = [this](std::uint32_t seed) {
    Hub().ClearLocalSave();
    RestartHub();
    Seed(seed);
    RewardList loot;
    // Only the first reward of each box is compared, and at(0) throws if a box gave nothing.
    for (int round = 0; round < 8; ++round)
      for (const auto& [id, box] : Catalogue->LootBoxes()->LootBoxes) loot.push_back(Open(id).at(0));
    return loot;
  };
  const RewardList loot = openAsNewPlayer(7);
  EXPECT_EQ(openAsNewPlayer(7), loot);
  EXPECT_NE(openAsNewPlayer(8), loot);
}

TEST_F(RewardsTest, RollsFollowWeightsAndIncludeBothAmounts) {
  // The weights are 3, 0 and 1, so of 4000 rolls about 3000 give 1 coin and 1000 land on the last
  // entry, which splits them evenly between 5 and 6. The margins below are more than three
  // standard deviations, which are about 27 for the first count and 21 for the others.
  const LootTableData table{
      .Entries = {CoinEntry(1, 3), CoinEntry(9, 0), {LootTableEntryType::Currency, "Coins", 1, 5, 6}}};
  std::map<int, int> counts;
  for (int roll = 0; roll < 4000; ++roll) ++counts[Rewards().GetRewardItemFromLootTable(table)->Value];
  // Three different amounts mean that the entry of weight 0 was never rolled. This has to come
  // before the lookups below, since operator[] would add a missing amount to the map.
  EXPECT_THAT(counts, SizeIs(3));
  EXPECT_NEAR(counts[1], 3000, 100);
  EXPECT_NEAR(counts[5], 500, 70);
  EXPECT_NEAR(counts[6], 500, 70);
}

TEST_F(RewardsTest, WhatThePlayerCannotReceiveFallsBackAndNeverHangs) {
  // With a million of each token the player needs no more of them, so a token entry cannot be
  // granted.
  for (const CurrencyType token : {SprayCan, Boombox, Hat, Guitar, UFO}) SetBalance(token, 1'000'000);
  // At a weight of 1e9 against 1, drawing again from the same entries would practically never
  // reach the coins. A reroll therefore has to leave out the entry that failed.
  const Entry token{LootTableEntryType::Token, "", 1e9, 1, 1};
  const RollFallbackData reroll{RollFallbackBehaviour::Reroll};
  const RollFallbackData coins{RollFallbackBehaviour::Reward, CoinEntry(2)};
  const auto roll = [](LootTableData table) { return Rewards().GetRewardItemFromLootTable(table); };

  EXPECT_EQ(roll({"rare", {token, CoinEntry(1)}, {}, {reroll}}), CoinReward(1));
  // Fallbacks are tried in their order: the reroll has no other entry to turn to, so the coins
  // after it are paid.
  EXPECT_EQ(roll({"second", {token}, {}, {reroll, coins}}), CoinReward(2));
  EXPECT_EQ(roll({"hopeless", {token}, {}, {reroll}}), std::nullopt);
  EXPECT_EQ(roll({"empty"}), std::nullopt);
  // Only the two tables that gave nothing log an error, and each message starts with the table's
  // ID.
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("hopeless: Invalid loot table entry"), HasSubstr("empty: ")));

  // The entry names no token, so the one that is still needed gets chosen, here the only one with
  // a balance of 0.
  SetBalance(Hat, 0);
  EXPECT_EQ(roll({"tokens", {token}})->ID, "Hat");
}

TEST_F(RewardsTest, TrophiesComeWithoutDoublesUntilTheSetIsComplete) {
  const TrophyData& set = Catalogue->TrophySets()->Sets.front();
  TableOf("token_box") = {
      "trophies", {{LootTableEntryType::Trophy, set.Id, 1}}, {}, {{RollFallbackBehaviour::Reward, CoinEntry(2)}}};
  // There are exactly as many openings as trophies in the set, so a single double would leave it
  // incomplete. The opening after that has no trophy left to give and pays the fallback of 2
  // coins.
  for (std::size_t box = 0; box < set.Targets.size(); ++box) Open("token_box");
  EXPECT_TRUE(Profile().AchievementInfo.TrophyCase.IsSetComplete(set.Targets));
  EXPECT_THAT(Open("token_box"), ElementsAre(CoinReward(2)));
}

TEST_F(RewardsTest, OneOpeningCanHaveItsOwnTableEvenIfThatPointsToItself) {
  // This is the table that token_box itself uses, so the new content applies to that box as well
  // as to the one opening of mystery_box that is sent here.
  const auto second = Catalogue->LootBoxes()->GetLootBoxData("token_box")->LootTable;
  *second = {"second", {CoinEntry(100'000)}, {{1, second}}};
  TableOf("mystery_box") = {"plain", {CoinEntry(99'999)}, {{1, second}}};
  Hear(Rewards().MysteryBoxOpened, "opened");
  Hear(Rewards().JackpotAquired, "jackpot");
  for (const char* box : {"mystery_box", "mystery_box", "mystery_box", "token_box"}) Open(box);
  // One of the three mystery boxes pays 100'000 and is heard as a jackpot, while 99'999 is not.
  // The token box pays 100'000 too, but raises neither event.
  EXPECT_THAT(Heard, ElementsAre("opened", "opened", "jackpot", "opened"));
  RestartHub();
  EXPECT_EQ(Balance(Coins), 300 + 2 * 99'999 + 2 * 100'000);
}

TEST_F(RewardsTest, EventsSwapEntriesInAChainAndLeaveTheCatalogueAlone) {
  const LootTableData table{"table", {CoinEntry(1)}};
  // Entries match by what they give and not by weight, as 77 here still meets the table's 1. The
  // second entry to replace has no counterpart and is passed over.
  Rewards().AddLootTableOverride({"table", {CoinEntry(1, 77), CoinEntry(2)}, {CoinEntry(2)}});
  Rewards().AddLootTableOverride({"other", {CoinEntry(2)}, {CoinEntry(9)}});
  Rewards().AddLootTableOverride({"table", {CoinEntry(2)}, {CoinEntry(3)}});
  // Overrides apply in the order they were added: 1 becomes 2, the one for another table is
  // skipped, and 2 becomes 3.
  EXPECT_EQ(Rewards().GetRewardItemFromLootTable(table), CoinReward(3));
  Rewards().ClearLiveEventOverrides();
  EXPECT_EQ(Rewards().GetRewardItemFromLootTable(table), CoinReward(1));
}

TEST_F(RewardsTest, TheNextBoxOfAQueueIsOpenedOnceItIsBanked) {
  // This box goes to the wallet of the current run, which is not banked until
  // ProcessTemporaryWallet is called.
  Rewards().AddRewardToWallet({RewardType::LootBox, "token_box"}, Profile().TemporaryRunWallet, RewardOrigin::WordHunt);
  Rewards().AddRewardToWallet({RewardType::LootBox, "mystery_box"}, RewardOrigin::Mission);
  Rewards().AddRewardToWallet({RewardType::LootBox, "mini_mystery_box"}, RewardOrigin::Shop);
  Rewards().AddRewardToWallet({RewardType::LootBox, "super_mystery_box"}, RewardOrigin::SeasonHunt);
  const auto openNext = [this] {
    Rewards().OpenNextLootBoxInQueue(RewardOrigin::Default, [this](std::optional<std::string> id, RewardList) {
      Heard.push_back(id.value_or("none"));
    });
  };
  openNext();
  // Looking at the queue already shows the box of the run, but opening it before it is banked
  // yields none.
  EXPECT_EQ(Rewards().GetNextLootBoxInQueue(RewardOrigin::Default), "token_box");
  openNext();
  Profile().ProcessTemporaryWallet();
  openNext();
  openNext();
  EXPECT_THAT(Heard, ElementsAre("mystery_box", "none", "token_box", "none"));
  // A box from the shop does not wait in a queue, and one from the season hunt has a queue of its
  // own that the default one leaves alone.
  EXPECT_EQ(Rewards().GetNextLootBoxInQueue(RewardOrigin::Shop), std::nullopt);
  EXPECT_EQ(Rewards().GetNextLootBoxInQueue(RewardOrigin::SeasonHunt), "super_mystery_box");
  Rewards().ClearLootBoxQueue(RewardOrigin::SeasonHunt);
  EXPECT_EQ(Rewards().GetNextLootBoxInQueue(RewardOrigin::SeasonHunt), std::nullopt);
}

TEST_F(RewardsTest, AWrongRewardDoesNotCostTheRest) {
  // An empty reward, an unknown currency and an unknown city cost one warning each, and the coin
  // behind them is still paid.
  Rewards().AddRewardsToWallet({{}, {RewardType::Currency, "Gold", 5}, {RewardType::City, "atlantis"}, CoinReward(1)},
                               RewardOrigin::Mailbox);
  EXPECT_THAT(Lines.TakeWarnings(), SizeIs(3));
  EXPECT_EQ(Balance(Coins), 301);
}

TEST_F(RewardsTest, ALinkPaysOnceAndOnlyWebAddressesOpen) {
  // Records each address and reports success, so no real browser opens during the test.
  struct Browser : IBrowser {
    bool Show(const std::string& address) override { return Shown.push_back(address), true; }
    std::vector<std::string> Shown;
  };
  Services::Offer<IBrowser, Browser>("Test");
  Services::Choose<IBrowser>("Test");
  FreeStuffData& offers = Catalogue->Shop()->FreeStuff;
  offers.SocialMediaLinks = {"https://example.org/a", "market://details"};
  offers.SocialMediaReward = CoinReward(10);
  for (const char* url : {"https://example.org/a", "https://example.org/a", "https://example.org/b",
                          "https://example.org/b", "market://details"})
    Hub().FreeStuffController().HandleSocialMediaLinkClicked(url);
  // Only the first click on the listed web link pays its 10 coins. The unlisted one opens without
  // pay, and the market address is listed but neither opens nor pays, which leaves four pages
  // shown.
  EXPECT_EQ(Balance(Coins), 310);
  auto& shown = static_cast<Browser&>(Services::Get<IBrowser>()).Shown;
  EXPECT_THAT(std::exchange(shown, {}), SizeIs(4));

  // A page of our own site, which is elsewhere at every start and offline nowhere.
  offers.SocialMediaLinks = {"/news/"};
  // With no site set, nothing opens. The other two give different full addresses but there is only
  // one payment in all, so the reward belongs to the listed path and not to the address that
  // opens.
  for (const char* site : {"", "http://127.0.0.1:1", "http://127.0.0.1:2"}) {
    Resources::AddText("Settings/Site", Format(R"({{"Url": "{0}"}})", site));
    Hub().FreeStuffController().HandleSocialMediaLinkClicked("/news/");
  }
  EXPECT_EQ(Balance(Coins), 320);
  EXPECT_THAT(shown,
              testing::ElementsAre("http://127.0.0.1:1/news/?language=en", "http://127.0.0.1:2/news/?language=en"));
}

TEST_F(RewardsTest, AVideoPaysAtOnceAndAMiniOfferRunsOutForTheDay) {
  Hub().FreeStuffController().AddRewardAndSaveProfileLocally(CoinReward(5));
  RestartHub();
  EXPECT_EQ(Balance(Coins), 305);
  BaseFreeStuffMetaController& offers = Hub().FreeStuffController();
  // Two views a day at 20 coins each: 305 + 2 * 20 = 345.
  Catalogue->Shop()->FreeStuff.MiniOffers = {{CoinReward(20), 2}};
  for (const bool isLeft : {true, true, false}) {
    EXPECT_EQ(Profile().FreeStuffInfo.CheckIfMiniOfferAvailable("Coins"), isLeft);
    if (isLeft) offers.HandleMiniOfferVideoWatched(CoinReward(20));
  }
  RestartHub();
  EXPECT_EQ(Balance(Coins), 345);
  // The same day number a month later, so comparing only the day of the month would keep the offer
  // used up.
  SetTime({2026, 2, 12, 12});
  RestartHub();
  EXPECT_TRUE(Profile().FreeStuffInfo.CheckIfMiniOfferAvailable("Coins")) << "It was used up on the 12th, of January.";
}

TEST_F(RewardsTest, TheFreeBoxWaitsItsTime) {
  Catalogue->Shop()->FreeStuff.FreeLootBoxTime = 14'400;
  EXPECT_LE(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), 0);
  EXPECT_TRUE(Hub().FreeStuffController().HandleCollectFreeLootBox());
  Now.Advance(TimeSpan::FromSeconds(3600.9));
  RestartHub();
  // Of 14'400 seconds 3600.9 have passed, and the fraction does not shorten the wait: 10'800 are
  // reported and not 10'799.
  EXPECT_EQ(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), 10'800);
  // A clock that was turned back must not lock the box for a year, so the wait counts as over.
  SetTime({2025, 1, 12, 12});
  EXPECT_EQ(Hub().FreeStuffController().GetTimeToNextFreeLootBox(), 0);
}

TEST_F(RewardsTest, TheVideosRewardStaysUntilItIsClaimedAndIsNotOfferedAgain) {
  const auto table = std::make_shared<LootTableData>(LootTableData{"video", {CoinEntry(1)}});
  Catalogue->Shop()->FreeStuff.DailyVideoThirdPlusLootTable = table;
  EXPECT_EQ(Hub().FreeStuffController().GetDailyVideoRewardToClaimFromLootBox(), CoinReward(1));
  // The table now yields only 2 coins, so getting 1 again proves that the first roll was kept. It
  // is replaced by a new roll only after the video has been watched.
  table->Entries = {CoinEntry(2)};
  EXPECT_EQ(Hub().FreeStuffController().GetDailyVideoRewardToClaimFromLootBox(), CoinReward(1));

  Hub().FreeStuffController().HandleDailyVideoWatchedSuccessfully(CoinReward(1), true);
  RestartHub();
  EXPECT_EQ(Hub().FreeStuffController().GetDailyVideoRewardToClaimFromLootBox(), CoinReward(2));
  EXPECT_EQ(Achievements().GetAchievement(AchievementType::WatchAdForKeys)->Progress, 1);
}

}  // namespace
}  // namespace Tevo::Vaskor
