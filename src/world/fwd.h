#pragma once

#include "platform/fwd.h"

namespace Tevo::RunnerCore::Entities {
class EntityContainer;
class EntityType;
class IEntityProvider;
}  // namespace Tevo::RunnerCore::Entities
