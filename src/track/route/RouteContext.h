#pragma once

#include <memory>

#include "core/random/TevoRandom.h"
#include "platform/objects/Asset.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

class RouteConfig : public Asset {
 public:
  static void Describe(TypeBuilder<RouteConfig>& type);

  /// Without one, sections come from quick play only.
  Handle<Vaskor::Scheduler> Scheduler;
};

/// What the parts of a route share.
struct RouteContext {
  std::shared_ptr<RunnerCore::BuildingBlocks::ChunkBuilder> ChunkBuilder;
  /// Seeded for each route. Whoever else draws from it changes the track that follows.
  Common::TevoRandom Random;
  Handle<Vaskor::RouteConfig> RouteConfig;
  std::shared_ptr<RunnerCore::Entities::EntityManager> EntityManager;
  Handle<Components::Pooling::SpawnPool> BlockPool;
  Handle<Components::Pooling::SpawnPool> ChunkPool;
};

}  // namespace Tevo::Vaskor
