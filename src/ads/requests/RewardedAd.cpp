/*
 * Takes one rewarded advert from ready to its result and reports that to the listener. The derived
 * class shows the advert and calls the protected methods as events come in; reward and close
 * together decide between success and failure.
 */
#include "ads/requests/RewardedAd.h"

#include "log/Log.h"
#include "platform/tasks/MainThread.h"

namespace Tevo::Components::Ads::RewardedAd {

bool RewardedAd::Play(std::weak_ptr<IListener> listener) {
  if (_status != RewardedAdStatus::Ready) {
    Log::AdSystem.LogErrorFormat("Cannot play rewarded ad when it isn't ready");
    return false;
  }
  _status = RewardedAdStatus::Playing;
  // Set before `PresentAd`, so that a result reported during that call finds its listener.
  _listener = std::move(listener);
  PresentAd();
  return true;
}

void RewardedAd::OnRewardedAdSuccess(const AdRewardPlacement& placement) {
  Log::AdSystem.LogFormat(1, "Rewarded ad Success");
  _rewardPlacement = placement;
  _status = RewardedAdStatus::Success;
}

void RewardedAd::OnRewardedAdClosed() {
  Log::AdSystem.LogFormat(1, "Rewarded ad Closed");
  if (_status == RewardedAdStatus::Playing) {
    Log::AdSystem.LogFormat(1, "Setting to failure cause it was closed early");
    // A close without a reward counts as a failure for now. If the reward comes before the posted
    // call runs, `OnRewardedAdSuccess` turns the status into `Success`, and the listener gets that
    // along with the placement.
    _status = RewardedAdStatus::Failure;
  }
  // The status is read when the call runs: a service may report the reward just after the close.
  MainThread::Post([self = shared_from_this()] {
    if (const auto listener = std::exchange(self->_listener, {}).lock())
      listener->OnRewardedAdClosed(self->_status, self->_rewardPlacement);
  });
}

void RewardedAd::OnRewardedAdFailure() {
  _status = RewardedAdStatus::Failure;
  MainThread::Post([self = shared_from_this()] {
    // Taking the listener out makes the first report the only one: a close posted after this
    // failure finds nobody to tell.
    if (const auto listener = std::exchange(self->_listener, {}).lock()) listener->OnRewardedAdWatchFailure();
  });
}

}  // namespace Tevo::Components::Ads::RewardedAd
