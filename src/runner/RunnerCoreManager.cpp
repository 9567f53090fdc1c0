#include "runner/RunnerCoreManager.h"

#include "platform/types/TypeBuilder.h"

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
}

}  // namespace Tevo::RunnerCore
