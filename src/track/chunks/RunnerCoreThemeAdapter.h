#pragma once

#include <span>
#include <vector>

#include "track/fwd.h"
#include "world/blocks/BoundarySlots.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// A theme as a route uses it: it also remembers from where on each piece of side scenery may appear again.
class RunnerCoreThemeAdapter {
 public:
  /// Both are null when nothing fits.
  struct BoundaryAssetResult {
    BoundarySlotAssetType* Slot = nullptr;
    ThemedAsset* Template = nullptr;
  };

  /// Without a theme it knows no assets.
  explicit RunnerCoreThemeAdapter(Theme* theme);

  std::span<const Handle<ThemedAsset>> RequestAssets(const ThemedAssetType* type) const;

  void ResetSpawnStates(Common::TevoRandom& random);
  /// One of the side's pieces that are no deeper than `maxDepth` cells and not cooling down at that distance.
  BoundaryAssetResult GetBoundaryAsset(SideType side, int maxDepth, int currentDistance, Common::TevoRandom& random);
  /// One of that kind's pieces that are not cooling down at that distance.
  ThemedAsset* GetBoundaryAsset(const BoundarySlotAssetType& type, int currentDistance, Common::TevoRandom& random);

  void SetBlockPreloadAmounts(Components::Pooling::SpawnPool& spawnPool) const;

 private:
  struct BoundaryAssetSpawnState {
    /// A piece without a config is always due, also before the route's start and in a chunk inserted late.
    bool IsDueAt(int distance) const { return !Config || NextSpawn <= distance; }

    Handle<BoundarySlotAssetType> Type;
    Handle<ThemedAsset> Template;
    Handle<BoundaryAssetConfig> Config;
    int NextSpawn = 0;
  };

  template <class Fits>
  BoundaryAssetResult DrawBoundaryAsset(Fits fits, int currentDistance, Common::TevoRandom& random);

  Handle<Theme> _theme;
  std::vector<BoundaryAssetSpawnState> _boundaryAssets;
  std::vector<BoundaryAssetSpawnState*> _availableBoundaryAssetCache;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
