#pragma once

#include <memory>
#include <optional>

#include "core/random/TevoRandom.h"
#include "platform/events/DesignerEvent.h"
#include "platform/physics/fwd.h"
#include "runner/tools/AutoLayoutChildren.h"
#include "track/fwd.h"
#include "world/blocks/BoundarySlots.h"
#include "world/blocks/Mirroring.h"

namespace Tevo::RunnerCore::BuildingBlocks {

using ChunkEvent = DesignerEvent<Handle<Chunk>>;

/// The layout of a chunk, in cells.
struct ChunkInfo {
  static void Describe(TypeBuilder<ChunkInfo>& type);

  /// From the chunk's position to where the next chunk starts.
  Vector3i ExitAnchorOffset;
  bool SpawnBoundaryAssets = true;
  std::vector<ChunkBoundarySlot> BoundarySlots;
  /// Computed from the slots, with a warning, when the template has none.
  std::vector<BoundarySlotStreak> BoundaryStreaks;
};

/// A pooled piece of track, which starts at its own position. It wakes once; every use is Prepare, Spawn, Despawn.
class Chunk : public Component, public IMirrorableCallback, public IBackToBack {
 public:
  static void Describe(TypeBuilder<Chunk>& type);

  ChunkEvent OnPrepared;
  ChunkEvent OnSpawned;
  ChunkEvent OnDespawned;
  /// For designers; the track itself never raises it.
  ChunkEvent OnLogicSpawned;
  /// When its dressing is complete.
  ChunkEvent OnGraphicsSpawned;

  /// Written by the builder only.
  Handle<Chunk> Previous;
  Handle<Chunk> Next;
  std::shared_ptr<RunnerCoreThemeAdapter> Theme;

  /// Lets the randomizers decide what this use holds.
  virtual void Prepare(Common::TevoRandom& random);
  virtual void Spawn();
  virtual void Despawn();
  void MirrorCallback() override;

  const ChunkInfo& Info() const { return _info; }
  /// The length in world units.
  float Depth() const;
  float StartZ() const { return Owner()->Position().z; }
  Vector3 ExitOffset() const override;
  Vector3 ExitAnchorWorldPosition() const { return Owner()->Position() + ExitOffset(); }

  /// The generator of this use, for all that is drawn after Prepare. Prepare seeds it with one draw, so that the
  /// chunks that follow are the same in whichever frames this one is dressed.
  Common::TevoRandom& Random() { return _random.value(); }
  const Handle<BuildingBlocks::ChunkBlockRenderer>& ChunkBlockRenderer() const { return _chunkBlockRenderer; }
  /// Warns when there is none.
  Vaskor::ConfigurationCollection* ConfigurationCollection() const;

  // What was below the chunk when it woke, switched on or not.
  const std::vector<Handle<Block>>& Blocks() const { return _blocks; }
  const std::vector<Handle<ChunkRandomizer>>& Randomizers() const { return _randomizers; }
  const std::vector<Handle<ChunkAssetPlacer>>& AssetPlacers() const { return _assetPlacers; }
  const std::vector<Handle<Collider>>& Colliders() const { return _colliders; }

 protected:
  void HandleWake() override;

 private:
  ChunkInfo _info;
  Handle<BuildingBlocks::ChunkBlockRenderer> _chunkBlockRenderer;
  Handle<Vaskor::ConfigurationCollection> _configurationCollection;

  std::optional<Common::TevoRandom> _random;
  std::vector<Handle<Block>> _blocks;
  std::vector<Handle<ChunkRandomizer>> _randomizers;
  std::vector<Handle<ChunkAssetPlacer>> _assetPlacers;
  std::vector<Handle<Collider>> _colliders;
  bool _hasBoundaryWalls = false;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
