#pragma once

#include <memory>
#include <optional>
#include <string>

#include "ads/fwd.h"
#include "platform/services/IAdverts.h"

namespace Tevo::Components::Ads::RewardedAd {

/// One advert that pays when it is watched through. It is shown once.
class RewardedAd : public std::enable_shared_from_this<RewardedAd> {
 public:
  enum class RewardedAdStatus { Ready, Playing, Success, Failure };

  class IListener {
   public:
    virtual ~IListener() = default;
    /// There is a placement only after a success.
    virtual void OnRewardedAdClosed(RewardedAdStatus status, const std::optional<AdRewardPlacement>& placement) = 0;
    /// It could not be shown.
    virtual void OnRewardedAdWatchFailure() = 0;
  };

  explicit RewardedAd(std::string placementName) : _placementName(std::move(placementName)) {}
  virtual ~RewardedAd() = default;

  RewardedAdStatus Status() const { return _status; }
  /// On the screen: a success stays there until it is closed.
  bool IsActive() const { return _status == RewardedAdStatus::Playing || _status == RewardedAdStatus::Success; }
  /// The listener hears of the end once, in a later frame.
  bool Play(std::weak_ptr<IListener> listener);
  virtual void Dispose() = 0;

 protected:
  virtual void PresentAd() = 0;
  void OnRewardedAdSuccess(const AdRewardPlacement& placement);
  void OnRewardedAdClosed();
  void OnRewardedAdFailure();

  const std::string _placementName;

 private:
  RewardedAdStatus _status = RewardedAdStatus::Ready;
  std::optional<AdRewardPlacement> _rewardPlacement;
  std::weak_ptr<IListener> _listener;
};

}  // namespace Tevo::Components::Ads::RewardedAd
