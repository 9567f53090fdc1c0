/*
 * Turns a loot table into the lines that the player reads. Entries are sorted into three bands by
 * their share of the total weight, a jackpot override is swapped in on the way, and each band is
 * then merged by type and id.
 */
#include "screens/menus/lootboxes/LootTableVisualizationHelper.h"

#include <algorithm>
#include <array>

#include "controllers/Hub.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "platform/text/Format.h"

namespace Tevo::Vaskor {

std::string LootTableVisualEntry::ToString() const {
  return Format("Entry: {0} {1} {2}-{3} Chance: {4}", ID, Type, Min, Max, Chance);
}

namespace LootTableVisualizationHelper {
namespace {

using Meta::Data::LootTableEntryData;

// Only these two tables can have a jackpot; for others the live events are not asked.
const Meta::Data::LootTableOverride* JackpotOverrideOf(std::string_view lootTableId) {
  const bool isSuper = lootTableId == "super_mysteryBox_loottable";
  if (!isSuper && lootTableId != "mysteryBox_loottable") return nullptr;
  const BaseLiveEventsMetaController& events = Hub::LiveEvents();
  return isSuper ? events.GetSuperMegaJackpotLootTableOverride(events.GetLatestEventId())
                 : events.GetMegaJackpotLootTableOverride(events.GetLatestEventId());
}

}  // namespace

std::vector<LootTableVisualEntry> GetLootTableVisualization(const Meta::Data::LootTableData& lootTable) {
  const float totalWeight = TotalWeight(lootTable);
  // Guards the divisions below; an empty table ends here too.
  if (totalWeight <= 0) return {};
  const auto* jackpot = JackpotOverrideOf(lootTable.ID);
  const bool hasJackpot = jackpot && !jackpot->ToOverride.empty() && !jackpot->ToOverrideWith.empty();

  std::array<std::vector<LootTableEntryData>, 3> bands;
  for (const LootTableEntryData& entry : lootTable.Entries) {
    const float share = entry.Weight / totalWeight;
    const bool isReplaced = hasJackpot && entry.Equals(jackpot->ToOverride.front());
    // The band follows the original entry's share, so a jackpot stands where the entry it replaces
    // would. Of a total of 1000, weight 50 is likely, 20 middling and 4 rare.
    auto& band = bands[share > UpperCutoffPoint ? 0 : share < LowerCutoffPoint ? 2 : 1];
    band.push_back(isReplaced ? jackpot->ToOverrideWith.front() : entry);
  }

  std::vector<LootTableVisualEntry> lines;
  for (auto& band : bands)
    for (LootTableVisualEntry& line : ConvertToVisualEntries(band, totalWeight)) lines.push_back(std::move(line));
  return lines;
}

float TotalWeight(const Meta::Data::LootTableData& lootTable) {
  float total = 0;
  for (const LootTableEntryData& entry : lootTable.Entries) total += entry.Weight;
  return total;
}

std::vector<LootTableVisualEntry> ConvertToVisualEntries(std::vector<LootTableEntryData>& entries, float totalWeight) {
  std::vector<LootTableVisualEntry> lines;
  for (const LootTableEntryData& entry : entries) {
    auto line =
        std::ranges::find_if(lines, [&](const auto& made) { return made.Type == entry.Type && made.ID == entry.ID; });
    // The new line starts with a chance of 0, which the next step raises. Of a total of 100,
    // weights 2 and 3 with amounts 1-1 and 5-10 merge into 1-10 with a chance of 0.05.
    if (line == lines.end()) line = lines.insert(line, {entry.Type, entry.ID, entry.Min, entry.Max});
    line->Chance += entry.Weight / totalWeight;
    line->Min = std::min(line->Min, entry.Min);
    line->Max = std::max(line->Max, entry.Max);
  }
  entries.clear();
  return lines;
}

}  // namespace LootTableVisualizationHelper
}  // namespace Tevo::Vaskor
