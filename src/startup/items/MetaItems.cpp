#include "startup/items/MetaItems.h"

#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "device/DebugGameSettings.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/items/DeviceItems.h"
#include "startup/items/StartupSteps.h"
#include "startup/reminders/PushNotificationsSystem.h"
#include "startup/runner/BootstrapAsync.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void MetaBootstrapItemAsync::Describe(TypeBuilder<MetaBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_gameSettings", &MetaBootstrapItemAsync::_gameSettings);
  type.Field("_conflictViewConfig", &MetaBootstrapItemAsync::_conflictViewConfig);
  type.Field("_onHubBuilt", &MetaBootstrapItemAsync::_onHubBuilt);
}

Task<> MetaBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  if (isHardRefresh) {
    StartupSteps::WarnOfDummyDataOnRealBackend(*_gameSettings);
    if (StartupSteps::BuildHub(_gameSettings->UseDummyMeta() || IsDebug(), _conflictViewConfig)) _onHubBuilt.Raise();
    // The tournament's first fetch comes before the age gate, and settles the player's country by the region.
    const Handle<BootstrapAsync> runner = BootstrapAsync::Instance();
    if (const auto regionItem = runner ? runner->GetBootstrapItem<CheckRegionBootstrapItemAsync>() : nullptr)
      Hub::LocalStorage().Region = regionItem->Region();
  }
  NotifyItemFinished(true);
}

Task<> PlayerProfileBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  Task<> loading = GameStateManager::Instance().DoProfileInitialization(nullptr, false);
  co_await loading;
  NotifyItemFinished(true);
}

void SocialBootstrapItemAsync::Describe(TypeBuilder<SocialBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_gameSettings", &SocialBootstrapItemAsync::_gameSettings);
  type.Field("_notificationsSystem", &SocialBootstrapItemAsync::_notificationsSystem);
}

Task<> SocialBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  if (isHardRefresh && !_gameSettings->UseDummyMeta()) {
    if (_notificationsSystem) _notificationsSystem->RequestAuthorization();
    co_await StartupSteps::InitializeSocialProviders();
  }
  NotifyItemFinished(true);
}

void AgeGateBootstrapItemAsync::Describe(TypeBuilder<AgeGateBootstrapItemAsync>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_ageGateView", &AgeGateBootstrapItemAsync::_ageGateView);
}

void AgeGateBootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  VaskorBootstrapItemAsync::Initialize(bootstrap);
  if (bootstrap) _vaskorCheckRegionBI = bootstrap->GetBootstrapItem<CheckRegionBootstrapItemAsync>();
}

Task<> AgeGateBootstrapItemAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  GameStateManager& hub = GameStateManager::Instance();
  hub.LocalStorage().Region = _vaskorCheckRegionBI ? _vaskorCheckRegionBI->Region() : "";
  if (hub.DataProtectionController().ShouldAskForDataConsent()) {
    Stopwatch.Stop();  // The player's time is no loading time.
    co_await StartupSteps::AskForAgeAndConsent(_ageGateView);
  }
  co_await StartupSteps::RegisterPlayer();
  NotifyItemFinished(true);
}

}  // namespace Tevo::Vaskor
