/*
 * Checks how a loot table becomes the lines a player reads, from the likeliest to the rarest.
 * LinesOf turns each line into text so that a whole table can be compared at once. One test builds
 * its own small tables, the other reads a real box from the game data before and after a live
 * event is applied.
 */
#include <gmock/gmock.h>

#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "harness/HubTest.h"
#include "platform/text/Format.h"
#include "screens/menus/lootboxes/LootTableVisualizationHelper.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using namespace Meta::Data;
using LootTableList = Harness::HubTest;

/// As "Coins 50-500 0.050".
std::vector<std::string> LinesOf(const LootTableData& table) {
  std::vector<std::string> lines;
  for (const LootTableVisualEntry& line : LootTableVisualizationHelper::GetLootTableVisualization(table))
    lines.push_back(Format("{0} {1}-{2} {3:F3}", line.ID, line.Min, line.Max, line.Chance));
  return lines;
}

TEST_F(LootTableList, GoesFromLikelyToRareAndMergesOnlyWithinABand) {
  constexpr auto Money = LootTableEntryType::Currency;
  // The weights add up to 100, so 84.7 reads as 0.847. The coin entries of weight 3 and 2 merge
  // into 50-500 at 0.050, while those of 10 and 0.3 are too far off in likelihood and keep their
  // own lines.
  const LootTableData table{.Entries = {{Money, "Coins", .3f, 9000, 9000},
                                        {Money, "Coins", 3, 100, 200},
                                        {Money, "Keys", 84.7f, 1, 1},
                                        {Money, "Coins", 2, 50, 500},
                                        {Money, "Coins", 10, 10, 20}}};
  EXPECT_THAT(LinesOf(table),
              ElementsAre("Keys 1-1 0.847", "Coins 10-20 0.100", "Coins 50-500 0.050", "Coins 9000-9000 0.003"));
  // An entry that can never drop gets no line, even when it is the only one.
  EXPECT_THAT(LinesOf({.Entries = {{Money, "Coins", 0, 1, 1}}}), IsEmpty());
}

TEST_F(LootTableList, ShowsTheJackpotOfTheRunningEvent) {
  const auto table = Hub().DataManager().LootBoxes()->GetLootBoxData("super_mystery_box")->LootTable;
  EXPECT_THAT(LinesOf(*table).back(), StartsWith("Coins 250000-250000"));
  SetTime(DateTime(2026, 1, 13, 12, 0, 0));  // A Tuesday.
  // The time must be set first, as the events are chosen by it. The table fetched earlier is read
  // again and has to show the new jackpot.
  Hub().LiveEventsController().ApplyLiveEvents();
  EXPECT_THAT(LinesOf(*table).back(), StartsWith("Coins 1500000-1500000"));
}

}  // namespace
}  // namespace Tevo::Vaskor
