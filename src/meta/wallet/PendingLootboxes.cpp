/*
 * Keeps unopened boxes in one queue for each remapped origin, sorted by rising priority as they
 * are added, so that the front is the next to open. Every access goes through GetRemappedOrigin,
 * or boxes would land in a queue that nobody asks for.
 */
#include "meta/wallet/PendingLootboxes.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PendingLootboxItem::Describe(TypeBuilder<PendingLootboxItem>& type) {
  type.Field("lootboxId", &PendingLootboxItem::LootboxID);
  type.Field("priority", &PendingLootboxItem::Priority);
}

PendingLootboxes::Origin PendingLootboxes::GetRemappedOrigin(Origin origin) {
  switch (origin) {
    case Origin::Pickup:
    case Origin::WordHunt:
    case Origin::Mission:
    case Origin::CharacterEventHunt: return Origin::Default;
    default: return origin;
  }
}

void PendingLootboxes::AddPendingLootBox(std::string id, Origin origin, int priority) {
  std::vector<PendingLootboxItem>& queue = UnopenedLootBoxes[GetRemappedOrigin(origin)];
  // Adding priority 3 to a queue of 1, 3, 3, 5 puts the box before the 5; when no priority is
  // higher, it goes to the end.
  const auto firstLater =
      std::find_if(queue.begin(), queue.end(), [&](const auto& box) { return box.Priority > priority; });
  queue.insert(firstLater, {std::move(id), priority});
}

std::optional<std::string> PendingLootboxes::PeekNextPendingLootBox(Origin origin) const {
  // Find does not create a queue, unlike the [] used for adding.
  const auto* queue = UnopenedLootBoxes.Find(GetRemappedOrigin(origin));
  return queue && !queue->empty() ? std::optional(queue->front().LootboxID) : std::nullopt;
}

std::optional<std::string> PendingLootboxes::DequeueLootBox(Origin origin) {
  std::optional<std::string> id = PeekNextPendingLootBox(origin);
  if (!id) return std::nullopt;
  // At cannot miss here, because the peek has just found a box in this queue.
  std::vector<PendingLootboxItem>& queue = UnopenedLootBoxes.At(GetRemappedOrigin(origin));
  queue.erase(queue.begin());
  Console::WriteInfo("Dequeuing lootbox {0}", *id);
  return id;
}

void PendingLootboxes::ClearQueue(Origin origin) {
  // For an origin that shares the default queue, this also drops the boxes of the others: clearing
  // Mission clears Pickup too.
  if (auto* queue = UnopenedLootBoxes.Find(GetRemappedOrigin(origin))) queue->clear();
}

void PendingLootboxes::Describe(TypeBuilder<PendingLootboxes>& type) {
  type.Field("unopenedLootboxes", &PendingLootboxes::UnopenedLootBoxes);
}

}  // namespace Tevo::Vaskor
