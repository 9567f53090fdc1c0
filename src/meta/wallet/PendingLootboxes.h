#pragma once

#include <optional>
#include <string>
#include <vector>

#include "meta/data/RewardItemData.h"
#include "platform/base/Dictionary.h"

namespace Tevo::Vaskor {

struct PendingLootboxItem {
  static void Describe(TypeBuilder<PendingLootboxItem>& type);

  std::string LootboxID;
  /// The lowest is opened first.
  int Priority = 0;
};

/// Boxes that wait to be opened. Those from runs, missions and letter hunts share one queue; every other origin has
/// its own.
struct PendingLootboxes {
  using Origin = Meta::Data::RewardOrigin;

  static Origin GetRemappedOrigin(Origin origin);
  /// Behind the boxes of the same priority.
  void AddPendingLootBox(std::string id, Origin origin, int priority);
  std::optional<std::string> PeekNextPendingLootBox(Origin origin) const;
  std::optional<std::string> DequeueLootBox(Origin origin);
  void ClearQueue(Origin origin);
  static void Describe(TypeBuilder<PendingLootboxes>& type);

  Dictionary<Origin, std::vector<PendingLootboxItem>> UnopenedLootBoxes;
};

}  // namespace Tevo::Vaskor
