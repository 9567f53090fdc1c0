#pragma once

#include "ads/AdManagerDebugHandler.h"
#include "ads/AdManagerProvider.h"
#include "ads/configuration/ClientCappingConditionalList.h"
#include "core/singletons/Singleton.h"

namespace Tevo::Components::Ads {

/// The one way to adverts. Until it is initialised every placement is capped and every request is refused.
/// Nothing throws: a refusal is a line in the log "AdSystem".
class AdManager final : public Singletons::Singleton<AdManager> {
 public:
  using AdUnit = ClientCappingConditionalList::AdUnit;

  /// Once. The active configuration decides whether adverts are real or simulated.
  void Initialize(const AdUserData& user);
  bool IsInitialized() const { return _provider != nullptr; }
  AdManagerDebugHandler& Debug() { return _debug; }
  void ValidateIntegration();
  /// The consent of a child never counts.
  void SetUserConsent(bool consentGiven);
  /// Simulated adverts play offline too.
  bool NeedsNetwork() const { return !_provider || _provider->NeedsNetwork(); }

  std::shared_ptr<RewardedAdRequest> RequestRewardedAd(IRewardedAdRequestListener& listener,
                                                       const std::string& placementName,
                                                       RewardedAdRequest::RequestType type);
  void PrepareInterstitial(InterstitialRequest::RequestType type);
  bool IsInterstitialPrepared() const;
  bool TryPlayInterstitial(const std::string& placementName);

  // By the game's own rules, or by the provider's.
  bool IsRewardedAdCapped(const std::string& placementName) const;
  bool IsInterstitialCapped(const std::string& placementName) const;
  bool IsPlacementClientCapped(AdUnit unit, const std::string& placementName) const;

  bool IsAdActive() const { return _provider && _provider->IsAdActive(); }
  // For both kinds of advert. Before initialisation these calls are ignored.
  void AddOnAnyAdOpened(const Action<>& handler);
  void RemoveOnAnyAdOpened(const Action<>& handler);
  void AddOnAnyAdClosed(const Action<>& handler);
  void RemoveOnAnyAdClosed(const Action<>& handler);

 private:
  friend Singleton;
  AdManager() = default;
  using Singleton::Initialize;  // clang warns when the one above hides it.

  std::unique_ptr<BaseAdManagerProvider> _provider;
  Handle<AdConfiguration> _configuration;
  AdManagerDebugHandler _debug;
};

}  // namespace Tevo::Components::Ads
