/*
 * Groups the boundary slots of a chunk into streaks, and registers the types involved. Each side
 * gets its own pass over the same list, which holds one open streak and closes it as soon as a
 * slot does not continue it. The list's order counts, because z is never compared. The passes also
 * rewrite the caller's slots.
 */
#include "world/blocks/BoundarySlots.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {
namespace {

// Whole slots only: a depth of 8 or 10 cells covers 2, and one below 4 covers none.
int SlotsCoveredBy(const BoundarySlotAssetType& type) { return type.CellDepth / WorldConstants::ChunkBorderCellDepth; }

bool Continues(const BoundarySlotStreak& streak, const ChunkBoundarySlot& slot) {
  // A constrained streak grows by count alone, so it takes in slots of another lane, height or
  // constraint. A free one ends at the first slot that differs or has a constraint.
  if (streak.Constraint) return streak.Length < SlotsCoveredBy(*streak.Constraint);
  return !slot.Constraint && slot.Offset.x == streak.StartOffset.x && slot.Offset.y == streak.StartOffset.y;
}

void AddStreaksOfSide(SideType side, std::vector<ChunkBoundarySlot>& slots, std::vector<BoundarySlotStreak>& streaks) {
  BoundarySlotStreak open;
  for (ChunkBoundarySlot& slot : slots) {
    // Slots of the other side are passed over and do not break the streak.
    if (slot.Side != side) continue;
    if (open.Constraint && SlotsCoveredBy(*open.Constraint) == 0)
      return Console::WriteError("The constraint '{0}' has an incompatible cell depth", open.Constraint->Name());

    if (open.Length > 0 && Continues(open, slot)) {
      // Only z stays the slot's own. With a constraint 12 cells deep on the first of four slots,
      // the next two are rewritten like this; the fourth opens a new streak.
      slot = {side, {open.StartOffset.x, open.StartOffset.y, slot.Offset.z}, open.Constraint};
      ++open.Length;
    } else {
      if (open.Length > 0) streaks.push_back(open);
      open = {side, slot.Offset, slot.Constraint, 1};
    }
  }
  // The last streak has no following slot to close it.
  if (open.Length > 0) streaks.push_back(open);
}

}  // namespace

std::vector<BoundarySlotStreak> ComputeBoundaryStreaks(std::vector<ChunkBoundarySlot>& slots) {
  std::vector<BoundarySlotStreak> streaks;
  AddStreaksOfSide(SideType::Left, slots, streaks);
  AddStreaksOfSide(SideType::Right, slots, streaks);
  return streaks;
}

void ChunkBoundarySlot::Describe(TypeBuilder<ChunkBoundarySlot>& type) {
  type.Field("Side", &ChunkBoundarySlot::Side);
  type.Field("Offset", &ChunkBoundarySlot::Offset);
  type.Field("Constraint", &ChunkBoundarySlot::Constraint);
}

void BoundarySlotStreak::Describe(TypeBuilder<BoundarySlotStreak>& type) {
  type.Field("Side", &BoundarySlotStreak::Side);
  type.Field("StartOffset", &BoundarySlotStreak::StartOffset);
  type.Field("Constraint", &BoundarySlotStreak::Constraint);
  // Counted in slots of 4 cells, so a length of 2 means 8 cells.
  type.Field("Length", &BoundarySlotStreak::Length);
}

void BoundarySlotAssetType::Describe(TypeBuilder<BoundarySlotAssetType>& type) {
  type.Base<ThemedAssetType>();
  type.Field("CellDepth", &BoundarySlotAssetType::CellDepth);
  type.Field("Side", &BoundarySlotAssetType::Side);
}

void BoundaryAssetConfig::Describe(TypeBuilder<BoundaryAssetConfig>& type) {
  type.Base<Component>();
  type.Field("FirstSpawn", &BoundaryAssetConfig::FirstSpawn);
  type.Field("FirstSpawnJitter", &BoundaryAssetConfig::FirstSpawnJitter);
  type.Field("SpawnCooldown", &BoundaryAssetConfig::SpawnCooldown);
  type.Field("SpawnCooldownJitter", &BoundaryAssetConfig::SpawnCooldownJitter);
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
