#pragma once

#include <memory>
#include <optional>

#include "core/random/TevoRandom.h"
#include "platform/events/Event.h"
#include "track/sections/ConstraintPair.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Dresses its chunk with the theme's pooled models, and takes them back when the chunk is despawned.
class ChunkBlockRenderer : public Component {
 public:
  /// For every piece of side scenery, with its position in the chunk.
  Event<Handle<BoundarySlotAssetType>, Vector3> BoundarySpawned;
  /// The scenery that the chunk's section asks for.
  std::optional<Vaskor::ConstraintPair> Constraints;

  void Initialize(Chunk* chunk);

  /// The job that dresses this use of the chunk; it ends early when the chunk is despawned.
  /// `currentSpawn` is the chunk's distance from the start of the route.
  Task<> SpawnBlockAssets(std::shared_ptr<RunnerCoreThemeAdapter> theme, Components::Pooling::SpawnPool* pool,
                          int currentSpawn, Common::TevoRandom random);
  /// Null when the pool is at its limit.
  ThemedAsset* SpawnAsset(ThemedAsset* assetTemplate, Vector3 localPosition, SceneObject* parent);
  void CleanupBlockAssets();

  /// The streak's own constraint, else the section's for that side, else null.
  BoundarySlotAssetType* ConstraintOf(const BoundarySlotStreak& streak) const;

 private:
  class Dressing;

  Handle<Chunk> _chunk;
  Handle<Components::Pooling::SpawnPool> _blockPool;
  std::vector<Handle<ThemedAsset>> _spawnedAssets;
  unsigned _cleanupCount = 0;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
