#pragma once

#include <string>
#include <vector>

#include "meta/data/LootData.h"

namespace Tevo::Vaskor {

/// One line of the list of what a box can hold.
struct LootTableVisualEntry {
  std::string ToString() const;

  Meta::Data::LootTableEntryType Type = Meta::Data::LootTableEntryType::None;
  std::string ID;
  int Min = 0;
  int Max = 0;
  /// From 0 to 1.
  float Chance = 0;
};

namespace LootTableVisualizationHelper {

// Shares of the total weight, which divide the entries into likely, middling and rare ones.
inline constexpr float UpperCutoffPoint = .04f;
inline constexpr float LowerCutoffPoint = .005f;

/// From the likely band to the rare one, with the jackpot of a running event. Like entries of one band are merged.
std::vector<LootTableVisualEntry> GetLootTableVisualization(const Meta::Data::LootTableData& lootTable);
float TotalWeight(const Meta::Data::LootTableData& lootTable);
/// Merges entries of one type and id into the first of them, and empties the list.
std::vector<LootTableVisualEntry> ConvertToVisualEntries(std::vector<Meta::Data::LootTableEntryData>& entries,
                                                         float totalWeight);

}  // namespace LootTableVisualizationHelper
}  // namespace Tevo::Vaskor
