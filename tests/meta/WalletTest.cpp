/*
 * Tests the player's wallet: limits of balances, banking of a run's earnings with their loot
 * boxes, currency names and upgrade levels. The fixture listens to the lasting wallet and writes
 * each update as a line of text, so tests can compare both the order of updates and the change
 * that was really applied.
 */
#include "meta/MetaTest.h"
#include "meta/wallet/UpgradesMetaHelper.h"

namespace Tevo::Vaskor {
namespace {

using enum CurrencyType;
constexpr int Most = std::numeric_limits<int>::max();

struct WalletTest : MetaTest {
  WalletTest() {
    // Only the lasting wallet is observed. What the run wallet collects shows up in Changes when
    // it is banked.
    Profile.Wallet.CurrencyUpdated.Add([this](Currency balance, int change) {
      Changes.push_back(Format("{0} {1} by {2}", balance.CurrencyType, balance.Value, change));
    });
  }

  std::vector<std::string> DequeueAll(RewardOrigin origin) {
    // This empties the queue for the given origin, so a second call finds only what was added
    // since.
    std::vector<std::string> ids;
    while (const auto id = Profile.Wallet.LootBoxQueue.DequeueLootBox(origin)) ids.push_back(*id);
    return ids;
  }

  std::vector<std::string> Changes;
};

TEST_F(WalletTest, BalancesFallBelowZeroButStopAtTheLimits) {
  Wallet& wallet = Profile.Wallet;
  EXPECT_TRUE(wallet.CanAfford(Coins, 0));
  EXPECT_FALSE(wallet.HasCurrency(Coins));
  wallet.RemoveCurrency(Keys, 5);
  // With a balance of -5 the true gap is Most + 5, which does not fit an int, so the result stops
  // at Most.
  EXPECT_EQ(wallet.GetMissingCurrency(Keys, Most).Value, Most);
  wallet.AddCurrency(Coins, Most - 1);
  wallet.AddCurrency(Coins, 10);
  wallet.RemoveCurrency(Keys, Most);
  // Each line reports the applied change, not the requested one: adding 10 to Most - 1 gives 1,
  // and taking Most from -5 stops at the lowest int after -2147483643.
  EXPECT_THAT(Changes, ElementsAre("Keys -5 by -5", "Coins 2147483646 by 2147483646", "Coins 2147483647 by 1",
                                   "Keys -2147483648 by -2147483643"));
  // A surplus comes out as a negative gap: Most - 50 needed with Most in hand gives -50.
  EXPECT_EQ(wallet.GetMissingCurrency(Coins, Most - 50), (Currency{Coins, -50}));
}

TEST_F(WalletTest, TheRunIsBankedOnceWithItsBoxes) {
  Profile.Wallet.LootBoxQueue.AddPendingLootBox("waiting", RewardOrigin::Mission, 1);
  Wallet& run = Profile.TemporaryRunWallet;
  run.AddCurrency(Coins, 0);
  run.AddCurrency(Keys, 2);
  run.LootBoxQueue.AddPendingLootBox("plain", RewardOrigin::Pickup, 1);
  run.LootBoxQueue.AddPendingLootBox("super", RewardOrigin::WordHunt, 0);
  run.LootBoxQueue.AddPendingLootBox("season", RewardOrigin::SeasonHunt, 0);
  // The run wallet must be empty before the lasting one announces its new balance, since a
  // listener may save the profile at that moment.
  Profile.Wallet.CurrencyUpdated.Add(
      [&] { EXPECT_EQ(run.GetCurrency(Keys), 0) << "a save now would count them twice"; });

  Profile.ProcessTemporaryWallet();
  // The second call must find nothing left to bank.
  Profile.ProcessTemporaryWallet();

  EXPECT_THAT(Changes, ElementsAre("Coins 0 by 0", "Keys 2 by 2"));
  // The box added with 0 comes before those added with 1, which keep their order, the waiting one
  // first. 'season' stays behind because it is only given out for its own origin.
  EXPECT_THAT(DequeueAll(RewardOrigin::CharacterEventHunt), ElementsAre("super", "waiting", "plain"));
  EXPECT_THAT(DequeueAll(RewardOrigin::Shop), IsEmpty());
  EXPECT_THAT(Lines.TakeInfos(), SizeIs(3));
  EXPECT_EQ(Profile.Wallet.LootBoxQueue.PeekNextPendingLootBox(RewardOrigin::SeasonHunt), "season");
  Profile.Wallet.LootBoxQueue.ClearQueue(RewardOrigin::SeasonHunt);
  EXPECT_THAT(DequeueAll(RewardOrigin::SeasonHunt), IsEmpty());
}

TEST_F(WalletTest, CurrenciesGoByTheirExactNames) {
  EXPECT_EQ((Currency{Currency::ToCurrency("UFO"), 3}).ToString(), "[Type: UFO, Amount: 3]");
  EXPECT_THROW(Currency::ToCurrency("coins"), ArgumentError);
  // Token types are the numbers 20 to 29. The values tested lie on both sides of each border.
  for (const int number : {19, 20, 29, 30}) EXPECT_EQ(Currency::IsTokenType(CurrencyType(number)), number / 10 == 2);
}

TEST_F(WalletTest, UpgradesClimbTheirLadderAndNeverGoDown) {
  const auto data = std::make_shared<VaskorGameData>();
  const ProductList ladder{Priced(Coins, 1), Priced(Coins, 2)};
  // An upgrade with an empty ladder must be skipped when products are offered.
  data->ShopSection.reset(new ShopData{.Boosts = {.Upgrades = {{"unsold", {}}, {"magnet", ladder}}}});
  Meta::GameDataManager::Instance().SetDataObject(data, "", false, false);
  UpgradesMetaHelper upgrades(*Hub);
  EXPECT_THAT(upgrades.GetProductsForPowerupUpgrade(), ElementsAre(ladder[0]));

  // Starting from nothing, 3 is taken, 2 is refused as a step down, 7 is refused as too high, and
  // 6 is accepted.
  for (const auto& [bought, level] : {std::pair{3, 3}, {2, 3}, {7, 3}, {6, 6}}) {
    upgrades.HandleUpgradePurchased({"magnet", ProductType::Upgrade, bought});
    EXPECT_EQ(Profile.UpgradeInfo.GetPowerupLevel("magnet"), level);
  }
  // Level 6 lies beyond the two products of this ladder, so the last one remains on offer.
  EXPECT_THAT(upgrades.GetProductsForPowerupUpgrade(), ElementsAre(ladder[1]));

  Hub->Calls.clear();
  upgrades.HandleUpgradePurchased({"doubleCoins"});
  EXPECT_TRUE(Profile.UpgradeInfo.DoubleCoinsActive);
  EXPECT_THAT(Hub->Calls, ElementsAre("upgrades", "save"));
}

}  // namespace
}  // namespace Tevo::Vaskor
