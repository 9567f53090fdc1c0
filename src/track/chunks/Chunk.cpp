/*
 * Runs the life of a pooled piece of track and keeps its layout in cells. Waking gathers the parts
 * below it once; after that each use passes through Prepare, Spawn and Despawn, and events tell
 * listeners such as the block renderer about each stage. Mirroring rewrites the layout in place,
 * so whoever reads the exit or the streaks afterwards gets the mirrored values.
 */
#include "track/chunks/Chunk.h"

#include "core/random/MTRandomGen.h"
#include "platform/console/Console.h"
#include "platform/physics/Collider.h"
#include "platform/types/TypeBuilder.h"
#include "track/chunks/ChunkAssetPlacer.h"
#include "track/chunks/ChunkBlockRenderer.h"
#include "track/chunks/ConfigurationCollection.h"
#include "track/randomizers/ChunkRandomizer.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void ChunkInfo::Describe(TypeBuilder<ChunkInfo>& type) {
  type.Field("ExitAnchorOffset", &ChunkInfo::ExitAnchorOffset);
  type.Field("SpawnBoundaryAssets", &ChunkInfo::SpawnBoundaryAssets);
  type.Field("BoundarySlots", &ChunkInfo::BoundarySlots);
  type.Field("BoundaryStreaks", &ChunkInfo::BoundaryStreaks);
}

void Chunk::Describe(TypeBuilder<Chunk>& type) {
  type.Base<Component>();
  type.Field("OnPrepared", &Chunk::OnPrepared);
  type.Field("OnSpawned", &Chunk::OnSpawned);
  type.Field("OnDespawned", &Chunk::OnDespawned);
  type.Field("OnLogicSpawned", &Chunk::OnLogicSpawned);
  type.Field("OnGraphicsSpawned", &Chunk::OnGraphicsSpawned);
  type.Field("_info", &Chunk::_info);
  type.Field("_chunkBlockRenderer", &Chunk::_chunkBlockRenderer);
  type.Field("_configurationCollection", &Chunk::_configurationCollection);
}

void Chunk::HandleWake() {
  // The renderer subscribes to OnDespawned here, which is how its models are returned at the end
  // of each use.
  _chunkBlockRenderer->Initialize(this);

  Owner()->CollectComponentsInChildren(_blocks, Inactive::Include);
  for (Block* block : _blocks) block->Initialize(this);

  // Computed streaks are stored in this instance, so a pooled chunk pays for them once and not on
  // each use.
  if (_info.BoundaryStreaks.empty()) {
    Console::WriteWarning("The boundary slot streaks for {0} is empty. Computing them at runtime !!", Name());
    _info.BoundaryStreaks = ComputeBoundaryStreaks(_info.BoundarySlots);
  }

  Owner()->CollectComponentsInChildren(_randomizers, Inactive::Include);
  Owner()->CollectComponentsInChildren(_assetPlacers, Inactive::Include);
  for (const auto& randomizer : _randomizers) randomizer->Initialize();

  Owner()->CollectComponentsInChildren(_colliders, Inactive::Include);
}

void Chunk::Prepare(Common::TevoRandom& random) {
  for (const auto& randomizer : _randomizers) randomizer->ApplyRandomizer(random);
  // The seed is drawn after the randomizers have had theirs. Swapping the two would change the
  // layouts that a given seed produces.
  _random.emplace(std::make_shared<Common::MTRandomGen>(random.NextUint()));
  OnPrepared.Raise(this);
}

void Chunk::Spawn() {
  // The walls stay with the pooled object, so the flag lets the first spawn build them and keeps
  // later ones from stacking more.
  if (!std::exchange(_hasBoundaryWalls, true)) {
    for (const ChunkBoundarySlot& slot : _info.BoundarySlots)
      Block::MakeInvisibleBoundaryCollider(this, slot.Offset, WorldConstants::ChunkBorderCellDepth, slot.Side);
  }
  Owner()->SetActive(true);
  for (const auto& block : _blocks) block->Spawn();
  OnSpawned.Raise(this);
}

void Chunk::Despawn() {
  // Raised while the chunk is still active and in place, so listeners can clean up before it is
  // switched off and moved away.
  OnDespawned.Raise(this);
  Owner()->SetActive(false);
  Owner()->SetPosition({0, -1000, 0});
}

void Chunk::MirrorCallback() {
  // An exit 2 cells to the right becomes one 2 cells to the left. Depth uses z alone and stays the
  // same, and a second mirror restores the layout.
  _info.ExitAnchorOffset.x *= -1;
  for (ChunkBoundarySlot& slot : _info.BoundarySlots) {
    slot.Offset.x *= -1;
    slot.Side = Opposite(slot.Side);
  }
  // Streaks are kept apart from the slots they came from, so both must be flipped or the scenery
  // would part from the walls.
  for (BoundarySlotStreak& streak : _info.BoundaryStreaks) {
    streak.StartOffset.x *= -1;
    streak.Side = Opposite(streak.Side);
  }
}

float Chunk::Depth() const { return _info.ExitAnchorOffset.z * WorldConstants::CellDepth; }

Vector3 Chunk::ExitOffset() const { return WorldConstants::WorldFromCellPosition(_info.ExitAnchorOffset); }

Vaskor::ConfigurationCollection* Chunk::ConfigurationCollection() const {
  if (!_configurationCollection) Console::WriteWarning("Chunk {0} has no configuration collection set", Name());
  return _configurationCollection;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
