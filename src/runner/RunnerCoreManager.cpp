/*
 * Gives the jump previews a callback that reads the runner's speed range from the manager whenever
 * it is called.
 */
#include "runner/RunnerCoreManager.h"

#include "platform/types/TypeBuilder.h"
#include "world/previews/Previews.h"

namespace Tevo::RunnerCore {

void RunnerCoreDebugConfig::Describe(TypeBuilder<RunnerCoreDebugConfig>& type) {
  type.Base<Asset>();
  type.Field("MotorConfig", &RunnerCoreDebugConfig::MotorConfig);
}

void RunnerCoreManager::Describe(TypeBuilder<RunnerCoreManager>& type) {
  type.Base<SingletonComponent>();
  type.Field("DebugConfig", &RunnerCoreManager::DebugConfig);
}

void RunnerCoreManager::SubclassInitialize() {
  if (!DebugConfig) DebugConfig = CreateAsset<RunnerCoreDebugConfig>();
  // The lambda holds a handle instead of a bare pointer, so it returns no range once the manager
  // is gone.
  ModuleOf<PreviewSpeeds>().Range = [self = Handle(this)] {
    return self ? std::optional(Vector2(self->MinSpeed(), self->MaxSpeed())) : std::nullopt;
  };
}

}  // namespace Tevo::RunnerCore
