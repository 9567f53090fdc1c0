#include "world/WorldTypes.h"

#include "core/CoreTypes.h"
#include "platform/types/TypeBuilder.h"
#include "world/entities/EntityType.h"

namespace Tevo {

void RegisterWorldTypes() {
  RegisterCoreTypes();
  RegisterAll<RunnerCore::Entities::EntityType, RunnerCore::Entities::EntityContainer>();
}

}  // namespace Tevo
