#pragma once

#include "ads/configuration/AdConfiguration.h"
#include "ads/data/AdUserData.h"
#include "ads/requests/InterstitialRequest.h"
#include "ads/requests/RewardedAdRequest.h"

namespace Tevo::Components::Ads {

/// Where adverts come from. It owns the live requests: one for each rewarded placement, and one for interstitials.
class BaseAdManagerProvider : public RewardedAd::IRewardedAdRequestStatusListener {
 public:
  virtual void Initialize(AdConfiguration& configuration, const AdUserData& user) = 0;
  virtual void ForceUserDataSet(const std::string& dataSetName);
  virtual bool IsRewardedAdCapped(const std::string& placementName) const = 0;
  virtual bool IsInterstitialCapped(const std::string& placementName) const = 0;
  virtual void SetUserConsent(bool consentGiven) = 0;
  virtual void ValidateIntegration() {}
  virtual bool NeedsNetwork() const = 0;

  /// Null while the placement has a live request. That of a capped placement comes back disposed.
  std::shared_ptr<RewardedAdRequest> RequestRewardedAd(IRewardedAdRequestListener& listener,
                                                       const std::string& placementName,
                                                       RewardedAdRequest::RequestType type);
  void PrepareInterstitial(InterstitialRequest::RequestType type);
  bool TryPlayInterstitial(const std::string& placementName);

  bool IsInterstitialPrepared() const { return _interstitialRequest && _interstitialRequest->IsInterstitialPrepared(); }
  bool IsInterstitialActive() const { return _interstitialRequest && _interstitialRequest->IsInterstitialActive(); }
  bool IsAnyRewardedAdActive() const;
  bool IsAdActive() const { return IsAnyRewardedAdActive() || IsInterstitialActive(); }
  /// Null until it has been initialised.
  const AdUserData* UserData() const { return _userData ? &*_userData : nullptr; }

  void OnRewardedAdRequestStatusChanged(const std::string& placementName,
                                        RewardedAdRequest::RequestStatus status) override;

 protected:
  virtual std::shared_ptr<RewardedAdRequest> CreateRewardedAdRequest(RewardedAdRequest::Parties parties,
                                                                     const std::string& placementName,
                                                                     RewardedAdRequest::RequestType type) = 0;
  virtual std::unique_ptr<InterstitialRequest> CreateInterstitialRequest(InterstitialRequest::RequestType type) = 0;
  /// False, with an error line, for data that is not valid.
  bool AcceptUser(const AdUserData& user);

  std::optional<AdUserData> _userData;

 private:
  Dictionary<std::string, std::shared_ptr<RewardedAdRequest>> _rewardedRequests;
  std::unique_ptr<InterstitialRequest> _interstitialRequest;
};

/// A provider whose configuration is a T.
template <class T>
class AdManagerProvider : public BaseAdManagerProvider {
 public:
  void Initialize(AdConfiguration& configuration, const AdUserData& user) final {
    if (AcceptUser(user)) InitializeWith(dynamic_cast<T&>(configuration), user);
  }

 protected:
  virtual void InitializeWith(T& configuration, const AdUserData& user) = 0;
};

}  // namespace Tevo::Components::Ads
