/*
 * Simulates the fetching of rewarded adverts, including one that is withdrawn after it was found.
 * RequestRoutine waits, may start the withdrawal timer and draws the outcome; when the timer ends,
 * HandleAdWithdrawn makes the base class fetch again.
 */
#include "ads/simulated/EditorRewardedAdRequest.h"

#include "ads/requests/AdRoutineRunner.h"
#include "platform/maths/Random.h"

namespace Tevo::Components::Ads::RewardedAd {

EditorRewardedAd::EditorRewardedAd(std::string placementName,
                                   const EditorAdConfiguration::RewardedAdRequestConfiguration& settings)
    : RewardedAd(std::move(placementName)),
      _overlay({static_cast<float>(settings.WatchDuration),
                settings.WatchFailureRate,
                settings.AdOpenDelay,
                settings.WatchFailureType,
                {0, 0, 1, .8f},
                "RewardedVideo"}) {
  // EditorAd raises OnSuccess before OnClosed, so the reward is recorded by the time the close is
  // reported.
  _overlay.OnSuccess.Add([this] { OnRewardedAdSuccess({"editor_rewarded_ad", "editor_reward", 1}); });
  _overlay.OnClosed.Add([this] { OnRewardedAdClosed(); });
}

void EditorRewardedAdRequest::Dispose() {
  _withdrawal.Cancel();
  RewardedAdRequest::Dispose();
}

Task<RewardedAdRequest::RequestStatus> EditorRewardedAdRequest::RequestRoutine() {
  using enum EditorAdConfiguration::AdAvailability;
  // A timer left from the previous fetch would otherwise withdraw the advert that this one is
  // about to find.
  _withdrawal.Cancel();
  co_await Seconds(_settings.RequestWaitTime);
  const auto availability = _settings.AdAvailability;
  if (availability == Always && _settings.AvailabilityChangeDelay > 0)
    _withdrawal = Utility::AdRoutineRunner::Run(WithdrawLater());
  // With `Sometimes` and a timeout probability of 0.3, a draw of 0.3 or more finds an advert and a
  // lower one times out.
  const bool isFound =
      availability == Always || (availability == Sometimes && Random::Value() >= _settings.RequestTimeoutProbability);
  co_return isFound ? RequestStatus::Available : RequestStatus::Timeout;
}

Task<> EditorRewardedAdRequest::WithdrawLater() {
  co_await Seconds(_settings.AvailabilityChangeDelay);
  HandleAdWithdrawn();
}

}  // namespace Tevo::Components::Ads::RewardedAd
