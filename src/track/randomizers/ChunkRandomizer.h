#pragma once

#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Varies a chunk at every use, or a themed asset whenever it is placed. Parents are applied before their children.
class ChunkRandomizer : public Component {
 public:
  static void Describe(TypeBuilder<ChunkRandomizer>& type);

  virtual void Initialize() {}
  virtual void ApplyRandomizer(Common::TevoRandom& random) = 0;
};

/// Runs the randomizers of a themed asset that no chunk dresses with. They do not follow the route's seed.
class ThemedAssetRandomizerController : public Component {
 private:
  void HandleWake() override;
  void HandleAssetSpawned();

  std::vector<Handle<ChunkRandomizer>> _randomizers;
};

inline constexpr int NoChild = -1;
/// Switches that direct child on and all others off.
void ShowOnlyChild(const SceneObject& parent, int index);

}  // namespace Tevo::RunnerCore::BuildingBlocks
