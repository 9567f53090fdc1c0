/*
 * Puts one ad provider, chosen by the active configuration, behind a single interface for rewarded
 * ads and interstitials. Initialize must succeed first; until then requests return null,
 * placements count as capped and most other calls do nothing. Whether an ad may play is settled by
 * the debug switch for interstitials, then the client's own capping rules, then the provider. The
 * opened and closed events are shared by all requests, so one handler hears both kinds of ad.
 */
#include "ads/AdManager.h"

#include "ads/mobile/MobileAdManagerProvider.h"
#include "ads/simulated/EditorAdManagerProvider.h"
#include "log/Log.h"

namespace Tevo::Components::Ads {
namespace {

// The type of the configuration selects the provider. A null configuration fails both casts and
// gives null, as does an unknown type.
std::unique_ptr<BaseAdManagerProvider> ProviderFor(const AdConfiguration* configuration) {
  if (dynamic_cast<const EditorAdConfiguration*>(configuration)) return std::make_unique<EditorAdManagerProvider>();
  if (dynamic_cast<const MobileAdConfiguration*>(configuration)) return std::make_unique<MobileAdManagerProvider>();
  return nullptr;
}

}  // namespace

void AdManager::Initialize(const AdUserData& user) {
  auto& log = Log::AdSystem;
  // The checks run before the provider is set, so a call that fails on one of them leaves the
  // members as they were.
  if (IsInitialized()) return log.LogWarningFormat("Cannot initialize the ad system twice");
  if (!user.Validate()) return log.LogErrorFormat("Invalid user data given. Check logs for more info.");
  log.LogFormat("Initializing Ad Manager");
  const auto list = Configuration::AdConfigurationList::Instance();
  if (!list)
    return log.LogErrorFormat(
        "AdConfigurationCollection cannot be found within Resources. Have you run the initial setup?");
  _configuration = list->ActiveConfiguration();
  _provider = ProviderFor(_configuration.Get());
  if (!_provider) return log.LogErrorFormat("Unable to get active configuration");

  // Comes before the mutation below, which asks the same debug object for its data.
  _debug.Initialize(*_provider);
  log.LogFormat(1, "Mutating AdUserData with debug data. Before: {0}", user.ToString());
  // The provider gets this changed copy; the caller's data stays as it was.
  const AdUserData mutated = _debug.MutateWithDebugData(user);
  log.LogFormat(1, "After: {0}", mutated.ToString());
  _provider->Initialize(*_configuration, mutated);
}

void AdManager::ValidateIntegration() {
  if (_provider) _provider->ValidateIntegration();
}

// Consent needs both the player's word and the minimum age: true from a player below that age is
// passed on as false. A refusal is passed on whatever the age.
void AdManager::SetUserConsent(bool consentGiven) {
  if (_provider)
    _provider->SetUserConsent(consentGiven && _provider->UserData()->Age >= AdUserData::MinimumConsentingAge);
}

std::shared_ptr<RewardedAdRequest> AdManager::RequestRewardedAd(IRewardedAdRequestListener& listener,
                                                                const std::string& placementName,
                                                                RewardedAdRequest::RequestType type) {
  return _provider ? _provider->RequestRewardedAd(listener, placementName, type) : nullptr;
}

void AdManager::PrepareInterstitial(InterstitialRequest::RequestType type) {
  if (_provider) _provider->PrepareInterstitial(type);
}

bool AdManager::IsInterstitialPrepared() const {
  // With interstitials switched off in debug, none counts as prepared, even if the provider has
  // one.
  return _debug.InterstitialsEnabled() && _provider && _provider->IsInterstitialPrepared();
}

bool AdManager::TryPlayInterstitial(const std::string& placementName) {
  // The order matters: without a provider IsInterstitialCapped returns true, which ends the test
  // before the pointer is used.
  return _debug.InterstitialsEnabled() && !IsInterstitialCapped(placementName) &&
         _provider->TryPlayInterstitial(placementName);
}

bool AdManager::IsRewardedAdCapped(const std::string& placementName) const {
  // The client's check must stay on the left, as it also covers the missing provider.
  return IsPlacementClientCapped(AdUnit::RewardedAd, placementName) || _provider->IsRewardedAdCapped(placementName);
}

bool AdManager::IsInterstitialCapped(const std::string& placementName) const {
  return IsPlacementClientCapped(AdUnit::Interstitial, placementName) || _provider->IsInterstitialCapped(placementName);
}

bool AdManager::IsPlacementClientCapped(AdUnit unit, const std::string& placementName) const {
  // Capped is the answer that keeps callers from going on to a provider that does not exist.
  if (!_provider) return true;
  const Handle<ClientCappingConditionalList> rules = _configuration->ClientCappingConditionalList;
  // Without a rule list the client caps nothing, and the decision is left to the provider.
  return rules && rules->IsPlacementCapped(unit, placementName);
}

void AdManager::AddOnAnyAdOpened(const Action<>& handler) {
  // A handler given before there is a provider is not kept, so add it after Initialize has
  // succeeded.
  if (!_provider) return;
  InterstitialRequest::OnAnyInterstitialOpened().Add(handler);
  RewardedAdRequest::OnAnyRewardedAdOpened().Add(handler);
}

void AdManager::RemoveOnAnyAdOpened(const Action<>& handler) {
  // Removal does not ask for a provider. Pass the same handler that was added, as it is taken from
  // both events.
  InterstitialRequest::OnAnyInterstitialOpened().Remove(handler);
  RewardedAdRequest::OnAnyRewardedAdOpened().Remove(handler);
}

void AdManager::AddOnAnyAdClosed(const Action<>& handler) {
  // The same condition as for the opened events: no provider, no subscription.
  if (!_provider) return;
  InterstitialRequest::OnAnyInterstitialClosed().Add(handler);
  RewardedAdRequest::OnAnyRewardedAdClosed().Add(handler);
}

void AdManager::RemoveOnAnyAdClosed(const Action<>& handler) {
  InterstitialRequest::OnAnyInterstitialClosed().Remove(handler);
  RewardedAdRequest::OnAnyRewardedAdClosed().Remove(handler);
}

}  // namespace Tevo::Components::Ads
