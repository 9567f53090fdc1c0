#include <set>

#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "harness/HubTest.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;

/// Weighs what can be spent again: coins, and keys at the best rate that the shop ever gives for them.
class PaybackTest : public Harness::HubTest {
 protected:
  PaybackTest() {
    for (const auto& [id, product] : Catalogue->Products()->Products)
      if (product->ProductType == ProductType::CurrencyPack && product->Items[0].Id == "Coins")
        _coinsForAKey = std::max(_coinsForAKey, 1.0 * product->Items[0].Value / product->Cost.Value);
  }

  double WorthOf(std::string_view currency, double amount) const {
    return amount * (currency == "Coins" ? 1 : currency == "Keys" ? _coinsForAKey : 0);
  }

  double WorthOf(const ProductData& product) const {
    double worth = 0;
    for (const ProductItemData& item : product.Items) {
      worth += item.Type == ProductType::LootBox
                   ? item.Value * MeanOf(*Catalogue->LootBoxes()->LootBoxes[item.Id]->LootTable)
                   : WorthOf(item.Id, item.Value);
    }
    return worth;
  }

 private:
  /// For a player who has every token and trophy, and gets their fallback instead.
  double MeanOf(const LootTableData& table) const {
    double sum = 0, weights = 0;
    for (const LootTableEntryData& listed : table.Entries) {
      const LootTableEntryData entry = AsOfToday(table, listed);
      const auto& paid =
          entry.Type == LootTableEntryType::Currency ? entry : table.FallbackBehaviours.at(0).Reward.value();
      sum += entry.Weight * WorthOf(paid.ID, (paid.Min + paid.Max) / 2.0);
      weights += entry.Weight;
    }
    return sum / weights;
  }

  LootTableEntryData AsOfToday(const LootTableData& table, const LootTableEntryData& entry) const {
    for (const auto& [id, event] : Catalogue->LiveEvents()->Events) {
      if (!Hub().LiveEventsController().GetTimeStatusForEvent(id).Happening) continue;
      for (const LootTableOverride& swap : event->LootTableOverrides)
        for (std::size_t pair = 0; pair < swap.ToOverride.size(); ++pair)
          if (swap.LootTableId == table.ID && entry.Equals(swap.ToOverride[pair])) return swap.ToOverrideWith[pair];
    }
    return entry;
  }

  double _coinsForAKey = 0;
};

// A sale lasts until the catalogue is read anew, so a game left open meets each event at the lowest prices.
TEST_F(PaybackTest, NoPurchasePaysBackMoreThanItCostsOnAnyDayOfAMonth) {
  std::set<int> boxWorths;
  for (int day = 1; day <= 31; ++day) {
    SetTime(DateTime(2026, 3, day, 12, 0));
    AnnounceCatalogue();
    for (const auto& [id, product] : Catalogue->Products()->Products) {
      const double cost = WorthOf(Format("{0}", product->Cost.CurrencyType), product->Cost.Value);
      EXPECT_LE(WorthOf(*product), cost) << id << " on day " << day;
    }
    boxWorths.insert(int(WorthOf(*Catalogue->Products()->GetProduct("mystery_box"))));
  }
  EXPECT_GT(boxWorths.size(), 1u) << "No event was met.";
  EXPECT_TRUE(Catalogue->Products()->GetProduct("mystery_box")->ProductSalesInfo) << "No sale was met.";
  RecordProperty("MysteryBoxWorths", testing::PrintToString(boxWorths));
}

}  // namespace
}  // namespace Tevo::Vaskor
