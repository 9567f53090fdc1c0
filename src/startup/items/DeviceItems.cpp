/*
 * Prepares the device's side of the start-up in small steps, each reporting with
 * NotifyItemFinished from its Refresh. The items do not pass data to one another: the region is
 * kept in its own item, while the pools, the environments and the analytics switches are set in
 * the systems they belong to. The analytics check is the one step that goes on after its item has
 * reported.
 */
#include "startup/items/DeviceItems.h"

#include "account/Completion.h"
#include "analytics/AnalyticsWrapper.h"
#include "assets/pooling/PoolManager.h"
#include "device/DebugGameSettings.h"
#include "device/environments/EnvironmentHandler.h"
#include "logging/LogManager.h"
#include "platform/console/Console.h"
#include "platform/services/IAnalytics.h"
#include "platform/services/Services.h"
#include "platform/tasks/Task.h"
#include "platform/text/Culture.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"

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
  _region = DeviceRegion(_fallbackRegion);
  NotifyItemFinished(true);
}

std::string CheckRegionBootstrapItemAsync::DeviceRegion(const std::string& fallback) {
  const std::string region = Culture::Current().Region();
  // A locale region "US" gives "us"; an empty one gives the fallback, "dk" by default. The
  // fallback is put in lower case too, so callers can compare without regard to its spelling.
  return ToLower(region.empty() ? fallback : region);
}

Task<> EnvironmentsBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  Components::Build::Environment::EnvironmentHandler handler;
  // A repeated refresh does not read the files again once they are loaded.
  if (!handler.IsEnvironmentsLoaded()) handler.LoadEnvironments();
  NotifyItemFinished(true);
}

void AnalyticsSdkBootstrapItemAsync::Describe(TypeBuilder<AnalyticsSdkBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_gameSettings", &AnalyticsSdkBootstrapItemAsync::_gameSettings);
}

Task<> AnalyticsSdkBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  // Reported before the check starts, so that a slow or failing check does not hold up the
  // start-up.
  NotifyItemFinished(true);
  Start(this, InitializeAnalyticsSdk());
}

Task<> AnalyticsSdkBootstrapItemAsync::InitializeAnalyticsSdk() {
  const bool isAvailable = co_await CheckAnalyticsSdk(_gameSettings);
  if (!isAvailable) Console::WriteError(MissingAnalyticsSdk);
}

Task<bool> AnalyticsSdkBootstrapItemAsync::CheckAnalyticsSdk(Handle<DebugGameSettings> gameSettings) {
  const Completion<bool> check;
  Services::Get<IAnalytics>().CheckDependencies(check.Callback());
  const bool isAvailable = co_await check;
  // Events need both the service and a real backend, crash reports only the service. With the
  // service available and debug meta in use, events are off and crash reports are still forwarded.
  Analytics::AnalyticsWrapper::SetAnalyticsEnabled(isAvailable && !gameSettings->UsingDebugMeta());
  Components::Logging::LogManager::Instance().ForwardToCrashReports(isAvailable);
  co_return isAvailable;
}

}  // namespace Tevo::Vaskor
