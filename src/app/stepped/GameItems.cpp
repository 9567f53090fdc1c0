/*
 * Carries out the start-up steps that bring up the game: game data and hub, profile, language,
 * social providers, age gate, adverts, and the main scene. Each step is a coroutine, and one that
 * cannot go on throws. A hard refresh does the full work, while for some items a soft one skips
 * the parts that need doing once. The steps share their results through the hub, its local storage
 * and the other items that Bootstrap() finds.
 */
#include "app/stepped/GameItems.h"

#include "app/items/AdvertStart.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/systems/SystemAsset.h"
#include "core/variables/Variables.h"
#include "device/DebugGameSettings.h"
#include "device/rating/DeviceRatingSystem.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/content/Scenes.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "run/flow/UIViewController.h"
#include "startup/data/QuarnHelper.h"
#include "startup/items/BackendItems.h"
#include "startup/items/LocalizationBootstrapItemAsync.h"
#include "startup/items/MetaItems.h"
#include "startup/runner/WaitFor.h"
#include "startup/stepped/Bootstrap.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/ITranslationLoader.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor {

// The texts are registered apart from the C++ members, so renaming a member does not rename its
// field.
void MetaBootstrapItem::Describe(TypeBuilder<MetaBootstrapItem>& type) {
  type.Base<ConfiguredBootstrapItem>();
  type.Field("_conflictViewConfig", &MetaBootstrapItem::_conflictViewConfig);
  type.Field("_onHubBuilt", &MetaBootstrapItem::_onHubBuilt);
}

Task<> MetaBootstrapItem::Work(bool isHardRefresh) {
  MetaBootstrapItemAsync::WarnOfDummyDataOnRealBackend(*_gameSettings);
  // Comes before the hub, so that invalid data stops the step before anything is built on it.
  if (!_quarnHelper->ApplyNewGamedata()) throw InvalidOperationError("Failed to load valid gamedata");
  // The order of the conditions matters: a soft refresh never calls BuildHub, and the event is
  // raised only when that call reports true.
  if (isHardRefresh &&
      MetaBootstrapItemAsync::BuildHub(_gameSettings->UseDummyMeta() || IsDebug(), _conflictViewConfig))
    _onHubBuilt.Raise();
  // The tournament's first fetch comes before the age gate, and settles the player's country by the region.
  if (const auto regionItem = Bootstrap()->GetBootstrapItem<CheckRegionBootstrapItem>())
    Hub::LocalStorage().Region = regionItem->Region();
  // Nothing is awaited above, so this is what makes the function a coroutine; without it, it would
  // have to return a Task itself.
  co_return;
}

void PlayerProfileBootstrapItem::Describe(TypeBuilder<PlayerProfileBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_deviceRatingSystem", &PlayerProfileBootstrapItem::_deviceRatingSystem);
}

Task<> PlayerProfileBootstrapItem::Work(bool) {
  _deviceRatingSystem->Initialize();
  GameStateManager& hub = GameStateManager::Instance();
  Task<> loading = hub.DoProfileInitialization(nullptr, false);
  co_await loading;
  // Checked only after the wait, and before the profile is used below.
  if (!hub.Profile()) throw InvalidOperationError("The player's profile could not be loaded.");
  // Before it is announced, or a new player would have no character.
  hub.ProfileController().InitializeFreshProfile();
  hub.ProfileController().NotifyProfileLoaded();
}

// The flag is ignored, so language and loader are chosen anew at every refresh.
Task<> LocalizationBootstrapItem::Work(bool) {
  const Culture& language = LocalizationBootstrapItemAsync::ChooseLoaderAndLanguage(*_gameSettings);
  Localization::Instance().Loader().LoadCultureLanguage(language);
  co_return;
}

Task<> SocialBootstrapItem::Work(bool isHardRefresh) {
  // A soft refresh, or one with dummy meta, ends here at once.
  if (isHardRefresh && !_gameSettings->UseDummyMeta()) {
    co_await SocialBootstrapItemAsync::InitializeSocialProviders();
  }
}

void AgeGateBootstrapItem::Describe(TypeBuilder<AgeGateBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_ageGateView", &AgeGateBootstrapItem::_ageGateView);
}

Task<> AgeGateBootstrapItem::Work(bool) {
  const auto regionItem = Bootstrap()->GetBootstrapItem<CheckRegionBootstrapItem>();
  // Without a region item the stored region is emptied, whereas MetaBootstrapItem leaves it as it
  // was.
  Hub::LocalStorage().Region = regionItem ? regionItem->Region() : "";
  if (Hub::DataProtection().ShouldAskForDataConsent()) {
    // Stopped while the view is open, so that the time the player takes to answer is not measured
    // as loading time.
    StopWatch.Stop();
    co_await AgeGateBootstrapItemAsync::AskForAgeAndConsent(_ageGateView);
    StopWatch.Restart();
  }
  // Runs whether or not the question was asked, but never before it is answered.
  co_await AuthenticationBootstrapItemAsync::RegisterPlayer();
}

void AdManagerBootstrapItem::Describe(TypeBuilder<AdManagerBootstrapItem>& type) {
  type.Base<ConfiguredBootstrapItem>();
  type.Field("_isMusicMuted", &AdManagerBootstrapItem::_isMusicMuted);
  type.Field("_isSoundEffectMuted", &AdManagerBootstrapItem::_isSoundEffectMuted);
}

Task<> AdManagerBootstrapItem::Work(bool) {
  if (_quarnHelper->QuarnConnectionMode == QuarnConnectionMode::Online)
    AdvertStart::InitializeAdverts(*_gameSettings, _isMusicMuted, _isSoundEffectMuted);
  co_return;
}

void RunSystemsBootstrapItem::Describe(TypeBuilder<RunSystemsBootstrapItem>& type) {
  type.Base<VaskorBootstrapItem>();
  type.Field("_mainSceneName", &RunSystemsBootstrapItem::_mainSceneName);
  type.Field("_systems", &RunSystemsBootstrapItem::_systems);
  type.Field("_uiViewController", &RunSystemsBootstrapItem::_uiViewController);
  type.Field("_uiDropdownsAllowedEvent", &RunSystemsBootstrapItem::_uiDropdownsAllowedEvent);
  type.Field("_preparingRun", &RunSystemsBootstrapItem::_preparingRun);
}

// Only the first successful hard refresh loads the scene. Later ones still await the preparation,
// but _isPrepared never goes back to false, so the condition already holds.
Task<> RunSystemsBootstrapItem::Work(bool isHardRefresh) {
  if (isHardRefresh && !_isSceneLoaded) {
    co_await LoadMainScene();
  }
  Task<> preparation = WaitFor([this] { return _isPrepared; }, "The city could not be built.");
  if (isHardRefresh) {
    co_await preparation;
  }
  // A soft refresh comes here without waiting for the preparation.
  _uiViewController->EnterHomeScreen();
  if (isHardRefresh) _uiDropdownsAllowedEvent->Raise(true);
}

Task<> RunSystemsBootstrapItem::LoadMainScene() {
  // Subscribed before the load starts, so that no change during loading or initialising is missed;
  // otherwise Work could wait for a signal that has already passed. A change to true leaves
  // _isPrepared alone, and the change back to false sets it.
  _preparingRun->OnChanged.Add(this, &RunSystemsBootstrapItem::HandleOnPreparingRunChanged);
  const std::shared_ptr<SceneLoad> load = Scenes::LoadAsync(_mainSceneName, LoadSceneMode::Additive);
  // Looks once a frame. The error is part of the condition because a failed load need not ever
  // become done.
  while (!load->IsDone && load->Error.empty()) {
    co_await NextFrame();
  }
  if (!load->Error.empty()) throw InvalidOperationError(load->Error);
  // Set only after the error check, so a failed load does not count as loaded.
  _isSceneLoaded = true;
  Scenes::SetActive(_mainSceneName);
  // In the order of the list, and only once the scene is loaded and active.
  for (const Handle<Common::SystemAsset>& system : _systems) system->Initialize();
}

}  // namespace Tevo::Vaskor
