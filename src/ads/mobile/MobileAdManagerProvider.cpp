/*
 * Starts the advert service for a player and makes the requests that load and show its adverts.
 * `InitializeWith` has to come first, since the requests take their settings from the
 * configuration it stores. A test user can replace the player: `ForceUserDataSet` leaves a name in
 * the preferences, and the next `InitializeWith` picks it up through `TakeForcedUserOr`.
 */
#include "ads/mobile/MobileAdManagerProvider.h"

#include "ads/mobile/MobileInterstitialRequest.h"
#include "ads/mobile/MobileRewardedAdRequest.h"
#include "device/ApplicationLifecycleManager.h"
#include "log/Log.h"
#include "platform/storage/Preferences.h"

namespace Tevo::Components::Ads {

void MobileAdManagerProvider::InitializeWith(MobileAdConfiguration& configuration, const AdUserData& player) {
  auto& log = Log::AdSystem;
  if (_configuration) log.LogFormat("Reinitializing mobile ad provider");
  log.LogFormat("Initializing mobile ad provider");
  _configuration = &configuration;
  const std::string appKey = configuration.GetAppId(player.Age);
  // Leaving here keeps the name of a forced test user stored, because it is taken out only further
  // down.
  if (appKey.empty()) return log.LogErrorFormat("The app key of the advert service cannot be empty.");

  const AdUserData& user = TakeForcedUserOr(player);
  log.LogFormat(1, "Setting initial user data {0}", user.ToString());
  // Id, age, consent and segment are handed over ahead of `Initialize`, so the service has them
  // when it starts.
  _service->SetUserId(user.UserId);
  _service->SetAge(user.Age);
  _service->SetConsent(user.ConsentGiven());
  _service->SetSegment(user.GenerateSegment());

  log.LogFormat(1, "Initializing the advert service");
  Utility::ApplicationLifecycleManager::Instance()->OnApplicationPauseEvent.Add(this,
                                                                                &MobileAdManagerProvider::HandlePause);
  _service->Initialize(appKey, configuration.AdUnits());
  _service->SetAdapterDebugging(configuration.Debug);
  _service->SetNetworkTracking(true);
  if (!configuration.ValidateOnInitialize()) return;
  log.LogFormat(1, "Validating setup on startup");
  ValidateIntegration();
}

const Data::UserDataSet* MobileAdManagerProvider::FindTestUser(std::string_view name) const {
  // Test users exist only in a dev configuration. For another kind the cast gives null, and no
  // name is found.
  const auto* development = dynamic_cast<const Configuration::MobileDevAdConfiguration*>(_configuration.Get());
  return development ? development->UserDataSetWithName(name) : nullptr;
}

const AdUserData& MobileAdManagerProvider::TakeForcedUserOr(const AdUserData& player) const {
  const std::string name = Preferences::GetString(PrefKeyForcedUser);
  if (name.empty()) return player;
  Log::AdSystem.LogFormat(1, "Forced user data detected: {0}. Passing this to ad system initialization", name);
  // The name is deleted before the lookup, so it is used up even when no test user bears it. In
  // that case this start runs with the player, and so does the next.
  Preferences::DeleteKey(PrefKeyForcedUser);
  Preferences::Save();
  const Data::UserDataSet* testUser = FindTestUser(name);
  // The result refers either to the data kept inside the test user or to `player` itself, so it
  // must not be used after its source is gone.
  return testUser ? testUser->Data() : player;
}

void MobileAdManagerProvider::ForceUserDataSet(const std::string& dataSetName) {
  // Checking the name now reports a wrong one at once. `TakeForcedUserOr` would fall back to the
  // player without an error.
  if (!FindTestUser(dataSetName))
    return Log::AdSystem.LogErrorFormat("Configuration doesn't contain user data set with name: {0}", dataSetName);
  Log::AdSystem.LogFormat("Forcing user data set: {0}. Need to reboot game to take effect.", dataSetName);
  Preferences::SetString(PrefKeyForcedUser, dataSetName);
  Preferences::Save();
}

std::shared_ptr<RewardedAdRequest> MobileAdManagerProvider::CreateRewardedAdRequest(
    RewardedAdRequest::Parties parties, const std::string& placementName, RewardedAdRequest::RequestType type) {
  return std::make_shared<RewardedAd::MobileRewardedAdRequest>(_configuration->RewardedAdRequestConfig, parties,
                                                               placementName, type);
}

std::unique_ptr<InterstitialRequest> MobileAdManagerProvider::CreateInterstitialRequest(
    InterstitialRequest::RequestType) {
  return std::make_unique<Interstitial::MobileInterstitialRequest>(_configuration->InterstitialRequestConfig,
                                                                   InterstitialRequest::RequestType::Continuous);
}

}  // namespace Tevo::Components::Ads
