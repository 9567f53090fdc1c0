#include "startup/items/DeviceItems.h"

#include "assets/pooling/PoolManager.h"
#include "device/DebugGameSettings.h"
#include "device/environments/EnvironmentHandler.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/items/StartupSteps.h"

namespace Tevo::Vaskor {

Task<> CheckOnlineBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  NotifyItemFinished(true);
}

void StartupBootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  VaskorBootstrapItemAsync::Initialize(bootstrap);
  Components::Pooling::PoolManager::SetBalancingEnabled(false);
}

Task<> StartupBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  NotifyItemFinished(true);
}

void CheckRegionBootstrapItemAsync::Describe(TypeBuilder<CheckRegionBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_fallbackRegion", &CheckRegionBootstrapItemAsync::_fallbackRegion);
}

Task<> CheckRegionBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  _region = StartupSteps::DeviceRegion(_fallbackRegion);
  NotifyItemFinished(true);
}

Task<> EnvironmentsBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  Components::Build::Environment::EnvironmentHandler handler;
  if (!handler.IsEnvironmentsLoaded()) handler.LoadEnvironments();
  NotifyItemFinished(true);
}

void AnalyticsSdkBootstrapItemAsync::Describe(TypeBuilder<AnalyticsSdkBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_gameSettings", &AnalyticsSdkBootstrapItemAsync::_gameSettings);
}

Task<> AnalyticsSdkBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  NotifyItemFinished(true);
  Start(this, InitializeAnalyticsSdk());
}

Task<> AnalyticsSdkBootstrapItemAsync::InitializeAnalyticsSdk() {
  const bool isAvailable = co_await StartupSteps::CheckAnalyticsSdk(_gameSettings);
  if (!isAvailable) Console::WriteError(StartupSteps::MissingAnalyticsSdk);
}

}  // namespace Tevo::Vaskor
