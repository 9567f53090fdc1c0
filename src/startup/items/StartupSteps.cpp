/*
 * Does the single jobs of the start-up as free functions that keep no state of their own. What
 * they change lives in singletons, in the preferences and in the settings object that the caller
 * hands in. SignIn and RegisterPlayer work as a pair around the "hasUser" key: the first may sign
 * a leftover user out, and the second makes a new one and tells the GameStateManager, so BuildHub
 * belongs before RegisterPlayer. Waits are polled frame by frame; that for the content is bounded
 * by WaitFor, that for the sign-in services by its own short limit, and that for the player's
 * answer by nothing.
 */
#include "startup/items/StartupSteps.h"

#include "account/Completion.h"
#include "account/auth/AuthenticationHelper.h"
#include "account/client/MetaServiceHelper.h"
#include "account/social/SocialManager.h"
#include "analytics/AnalyticsWrapper.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "controllers/Hub.h"
#include "controllers/profile/BaseDataProtectionMetaController.h"
#include "controllers/profile/BaseProfileMetaController.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "logging/LogManager.h"
#include "meta/GameDataManager.h"
#include "meta/data/ServiceData.h"
#include "net/ServerSettings.h"
#include "net/gamedata/QuarnTranslationLoader.h"
#include "platform/base/ScopeExit.h"
#include "platform/console/Console.h"
#include "platform/network/Network.h"
#include "platform/services/IAnalytics.h"
#include "platform/services/Services.h"
#include "platform/storage/Preferences.h"
#include "platform/tasks/Task.h"
#include "platform/text/Text.h"
#include "startup/screens/AgeGateSlice.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"
#include "ui/navigation/ViewConfig.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/Localization.h"
#include "ui/texts/LocalizationPrefs.h"

namespace Tevo::Vaskor::StartupSteps {

Task<> WaitFor(std::function<bool()> condition, const char* failure) {
  // A long frame counts little: the window may have been minimised, and nothing could go on meanwhile.
  constexpr float longestFrameSeconds = 0.25f;
  // A frame of 5 seconds counts as 0.25, so at least 120 frames pass before the limit of 30 is
  // reached. The condition is tested before the limit, so one that comes to hold in the last frame
  // still succeeds, and one that holds at once costs no frame.
  for (double waited = 0; !condition(); waited += std::min(Time::UnscaledDeltaTime(), longestFrameSeconds)) {
    if (waited >= LongestWaitSeconds) throw InvalidOperationError(failure);
    co_await NextFrame();
  }
}

std::string ApplyServerSettings(DebugGameSettings& gameSettings) {
  const ServerSettings servers = ServerSettings::Read();
  // Each entry is optional by itself: an empty one leaves the present certificate or backend
  // alone.
  if (!servers.TrustedCertificate.empty()) Network::TrustCertificate(servers.TrustedCertificate);
  if (!servers.LocalMetaServerUrl.empty()) {
    gameSettings.SetMetaServer(MetaServer::Local);
    gameSettings.LocalMetaServerUrl = servers.LocalMetaServerUrl;
  }
  return servers.PollSite;
}

void ConfigureBackendClient(const DebugGameSettings& gameSettings, const Common::GameVersion& gameVersion) {
  MetaServiceHelper::Instance().ShowDebugLogs = gameSettings.ShowMetaDebugLogs;
  MetaServiceHelper::Instance().SetClientVersionHeader(gameVersion.GetCleanVersion());
}

std::string DeviceRegion(const std::string& fallback) {
  const std::string region = Culture::Current().Region();
  // The fallback is lowered as well: "US" comes back as "us", just like a region from the locale.
  return ToLower(region.empty() ? fallback : region);
}

Task<bool> CheckAnalyticsSdk(Handle<DebugGameSettings> gameSettings) {
  const Completion<bool> check;
  Services::Get<IAnalytics>().CheckDependencies(check.Callback());
  const bool isAvailable = co_await check;
  // Events need the service and a real backend, while crash reports need the service alone. With
  // the debug backend the result can thus be true although no events are collected.
  Analytics::AnalyticsWrapper::SetAnalyticsEnabled(isAvailable && !gameSettings->UsingDebugMeta());
  Components::Logging::LogManager::Instance().ForwardToCrashReports(isAvailable);
  co_return isAvailable;
}

Task<> SignIn() {
  AuthenticationHelper& authentication = AuthenticationHelper::Instance();
  if (!authentication.IsInitialized()) {
    co_await authentication.InitializeAuthenticationAsync();
  }
  // A signed-in user without the key is a leftover from before the wipe. He has to go here,
  // because RegisterPlayer returns at once for anyone signed in and would keep the old account.
  if (authentication.IsSignedIn() && !Preferences::HasKey(HasUserPrefsKey)) authentication.SignOutCurrentUser();
}

Task<> RegisterPlayer() {
  AuthenticationHelper& authentication = AuthenticationHelper::Instance();
  if (authentication.IsSignedIn()) co_return;
  co_await authentication.SignInAnonymouslyAsync();
  // The key is written even if the sign-in produced no user, and the test spares a save on each
  // repeat.
  if (!Preferences::HasKey(HasUserPrefsKey)) {  // Offline, every visit to the home screen comes here.
    Preferences::SetInt(HasUserPrefsKey, 1);
    Preferences::Save();
  }
  // The sign-in can return without a user, and then there is no new account to report.
  if (authentication.IsSignedIn()) GameStateManager::Instance().HandleNewAccount();
}

Task<> InitializeAssetBundles(std::string quarnHash) {
  const Handle<AssetBundleSystem> bundles = AssetBundleSystem::Instance();
  // The hash is taken over even when the system is already running, hence its place before the
  // early return.
  if (!quarnHash.empty()) bundles->QuarnHash = quarnHash;
  if (bundles->IsInitialized()) co_return;
  // The flag is shared with the callback, which may still fire after WaitFor has thrown and this
  // coroutine is gone.
  const auto hasEnded = std::make_shared<bool>(false);
  bundles->InitializeAsync([hasEnded] { *hasEnded = true; });
  const std::function<bool()> isOver = [hasEnded] { return *hasEnded; };
  constexpr const char* failure = "The game's content could not be opened.";
  co_await WaitFor(isOver, failure);
  // The callback only says that the attempt is over, not that it succeeded.
  if (!bundles->IsInitialized()) throw InvalidOperationError(failure);
}

void WarnOfDummyDataOnRealBackend(const DebugGameSettings& gameSettings) {
  if (!gameSettings.UseDummyMeta() && gameSettings.GameDataType == GameDataType::Dummy)
    Console::WriteWarning("Using external with dummy gamedata. This might lead to some weird behaviour!");
}

bool BuildHub(bool useDummyLayer, Handle<UI::ViewConfig> conflictView) {
  GameStateManager& hub = GameStateManager::Instance();
  if (hub.IsInitialized()) return false;
  hub.Initialize(Meta::GameDataManager::Instance(), useDummyLayer);
  hub.ProfileController().SetConflictViewConfig(conflictView);
  return true;
}

Task<> InitializeSocialProviders() {
  constexpr double longestSeconds = 2;
  // Set before the start, so that the providers can already ask for the minimum age as they come
  // up.
  SocialManager::Instance().SetMinimumAgeProvider(Meta::GameDataManager::Instance().AgeGroups());
  const Future<> initialization = Start(SocialManager::Instance().InitializeProviders());
  const double end = Time::RealTime() + longestSeconds;
  while (initialization.IsRunning() && Time::RealTime() < end) {
    co_await NextFrame();
  }
  if (const std::exception_ptr error = initialization.Error())
    Console::WriteWarning("A social service could not be started. {0}", MessageOf(error));
}

const Culture& ChooseLoaderAndLanguage(const DebugGameSettings& gameSettings) {
  Localization& texts = Localization::Instance();
  // Dummy game data overrules the localization setting and takes this branch too, so the other
  // loader, which needs the localization section of the game data, is not used with it.
  if (gameSettings.LocalizationType == LocalizationLoaderType::Resources ||
      gameSettings.GameDataType == GameDataType::Dummy)
    texts.SetLoader(std::make_shared<Components::Localization::LatestTranslationLoader>(texts));
  else
    texts.SetLoader(std::make_shared<QuarnTranslationLoader>(texts, Meta::GameDataManager::Instance().Localization()));
  // Asks the loader that was just set, so the language has to be chosen last.
  return Components::Localization::LocalizationPrefs::ChooseLanguage(texts.Loader());
}

Task<> AskForAgeAndConsent(Handle<UI::ViewConfig> ageGateView) {
  BaseDataProtectionMetaController& rules = Hub::DataProtection();
  const auto gate = std::make_shared<AgeGateStateInfo>();
  // A player who is known to be old enough is asked for his consent alone.
  gate->SkipAgeQuestion = rules.IsOfLegalAgeForConsent();
  const auto context = std::make_shared<UI::NavigationContext>(ageGateView);
  context->Set(gate);

  const Completion<> answer;
  const auto listener = rules.OnConsentStatusChanged.Add(answer.Callback());
  const Handle<UI::NavigationManager> navigation = UI::UIManager::Instance()->NavigationManager();
  navigation->QueueNavigation(context);
  // No time limit here: the player may take as long as he likes.
  co_await answer;
  rules.OnConsentStatusChanged.Remove(listener);
  while (!navigation->IsReadyForNavigation()) {
    co_await NextFrame();
  }
}

}  // namespace Tevo::Vaskor::StartupSteps
