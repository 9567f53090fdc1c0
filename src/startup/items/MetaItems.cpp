/*
 * Brings up the game behind the start-up screens: the hub, the player's profile, the sign-in
 * services and the age gate. Each Refresh awaits the base class first, does its own work and ends
 * with NotifyItemFinished(true), so an exception on the way skips that report. The items share
 * singletons instead of passing results on: the meta item initializes the GameStateManager through
 * which the profile item then loads, and the region goes into Hub::LocalStorage(). The hub
 * therefore has to be built before the profile is loaded.
 */
#include "startup/items/MetaItems.h"

#include "account/Completion.h"
#include "account/social/SocialManager.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "device/DebugGameSettings.h"
#include "meta/GameDataManager.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/items/BackendItems.h"
#include "startup/items/DeviceItems.h"
#include "startup/reminders/PushNotificationsSystem.h"
#include "startup/runner/BootstrapAsync.h"
#include "startup/screens/AgeGateSlice.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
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
    WarnOfDummyDataOnRealBackend(*_gameSettings);
    // Either switch is enough for the dummy layer. The event follows a true result only, so a
    // second hard refresh, which finds the hub built, does not raise it again.
    if (BuildHub(_gameSettings->UseDummyMeta() || IsDebug(), _conflictViewConfig)) _onHubBuilt.Raise();
    // The tournament's first fetch comes before the age gate, and settles the player's country by the region.
    const Handle<BootstrapAsync> runner = BootstrapAsync::Instance();
    // Without a runner or a region item the stored region stays as it was.
    if (const auto regionItem = runner ? runner->GetBootstrapItem<CheckRegionBootstrapItemAsync>() : nullptr)
      Hub::LocalStorage().Region = regionItem->Region();
  }
  NotifyItemFinished(true);
}

void MetaBootstrapItemAsync::WarnOfDummyDataOnRealBackend(const DebugGameSettings& gameSettings) {
  if (!gameSettings.UseDummyMeta() && gameSettings.GameDataType == GameDataType::Dummy)
    Console::WriteWarning("Using external with dummy gamedata. This might lead to some weird behaviour!");
}

bool MetaBootstrapItemAsync::BuildHub(bool useDummyLayer, Handle<UI::ViewConfig> conflictView) {
  GameStateManager& hub = GameStateManager::Instance();
  // The hub outlives a single run of the start-up. A later call changes nothing, neither the
  // choice of layer nor the conflict view.
  if (hub.IsInitialized()) return false;
  hub.Initialize(Meta::GameDataManager::Instance(), useDummyLayer);
  hub.ProfileController().SetConflictViewConfig(conflictView);
  return true;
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
    co_await InitializeSocialProviders();
  }
  NotifyItemFinished(true);
}

Task<> SocialBootstrapItemAsync::InitializeSocialProviders() {
  constexpr double longestSeconds = 2;
  SocialManager::Instance().SetMinimumAgeProvider(Meta::GameDataManager::Instance().AgeGroups());
  const Future<> initialization = Start(SocialManager::Instance().InitializeProviders());
  const double end = Time::RealTime() + longestSeconds;
  // Polls once a frame, by real time: begun at 10.0 seconds, it gives up at the first frame from
  // 12.0 on. The initialization is not cancelled here when the time is up.
  while (initialization.IsRunning() && Time::RealTime() < end) {
    co_await NextFrame();
  }
  // Reading the error instead of awaiting the future turns a failure into a warning, and the
  // start-up goes on.
  if (const std::exception_ptr error = initialization.Error())
    Console::WriteWarning("A social service could not be started. {0}", MessageOf(error));
}

// The region item is not listed, since Initialize looks it up in the runner.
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
  // Without the region item this stores an empty region, where the meta item would leave the old
  // one.
  Hub::LocalStorage().Region = _vaskorCheckRegionBI ? _vaskorCheckRegionBI->Region() : "";
  if (Hub::DataProtection().ShouldAskForDataConsent()) {
    Stopwatch.Stop();  // The player's time is no loading time.
    co_await AskForAgeAndConsent(_ageGateView);
  }
  // Comes after the gate, so that no account is made while the question is open. It also runs when
  // there was nothing to ask.
  co_await AuthenticationBootstrapItemAsync::RegisterPlayer();
  NotifyItemFinished(true);
}

Task<> AgeGateBootstrapItemAsync::AskForAgeAndConsent(Handle<UI::ViewConfig> ageGateView) {
  BaseDataProtectionMetaController& rules = Hub::DataProtection();
  const auto gate = std::make_shared<AgeGateStateInfo>();
  gate->SkipAgeQuestion = rules.IsOfLegalAgeForConsent();
  const auto context = std::make_shared<UI::NavigationContext>(ageGateView);
  context->Set(gate);

  const Completion<> answer;
  // Listens before the gate is queued, so that no answer can be missed.
  const auto listener = rules.OnConsentStatusChanged.Add(answer.Callback());
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  navigation->QueueNavigation(context);
  co_await answer;
  // The completion ends with this coroutine, so later changes of consent must not reach it.
  rules.OnConsentStatusChanged.Remove(listener);
  // The answer arrives while the gate may still be on its way out. The next item should find the
  // navigation free.
  while (!navigation->IsReadyForNavigation()) {
    co_await NextFrame();
  }
}

}  // namespace Tevo::Vaskor
