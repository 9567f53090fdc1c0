/*
 * Waits for a rewarded advert to become available and shows it. The request polls the service and
 * also listens for availability changes, while the advert passes reward, close and show failure on
 * to its base class, which works out the result.
 */
#include "ads/mobile/MobileRewardedAdRequest.h"

#include "log/Log.h"

namespace Tevo::Components::Ads::RewardedAd {

void MobileRewardedAd::PresentAd() {
  // The reward and the close arrive as separate events. The reward only records the success; it is
  // the close that makes the base class tell its listener.
  _service.Listen(&IAdverts::OnRewarded, [this](const AdRewardPlacement& placement) {
    Log::AdSystem.LogFormat(1, "Rewarded Ad Watch Successfully");
    OnRewardedAdSuccess(placement);
  });
  _service.Listen(&IAdverts::OnRewardedClosed, [this] {
    Log::AdSystem.LogFormat(1, "Rewarded Ad Closed");
    OnRewardedAdClosed();
  });
  _service.Listen(&IAdverts::OnRewardedShowFailed, [this](const std::string& description) {
    Log::AdSystem.LogErrorFormat(2, "Rewarded ad error: {0}", description);
    OnRewardedAdFailure();
  });
  _service->ShowRewarded(_placementName);
}

MobileRewardedAdRequest::MobileRewardedAdRequest(const MobileAdConfiguration::RewardedAdRequestConfiguration& settings,
                                                 Parties parties, std::string placementName, RequestType type)
    : RewardedAdRequest(parties, std::move(placementName), type), _settings(settings) {
  _service.Listen(&IAdverts::OnRewardedAvailabilityChanged,
                  [this](bool isAvailable) { HandleAvailabilityChanged(isAvailable); });
}

void MobileRewardedAdRequest::Dispose() {
  // This also silences availability changes that are already queued for the main thread, so none
  // is handled once the request is disposed of.
  _service.StopListening();
  RewardedAdRequest::Dispose();
}

Task<RewardedAdRequest::RequestStatus> MobileRewardedAdRequest::RequestRoutine() {
  co_await NextFrame();
  const auto question = &IAdverts::IsRewardedAvailable;
  // `Poll` asks once before it waits, so an advert that is already available ends the request
  // without a delay.
  const bool isAvailable =
      co_await _service.Poll(question, _settings.AvailabilityCheckFrequency, _settings.RequestTimeout);
  co_return isAvailable ? RequestStatus::Available : RequestStatus::Timeout;
}

void MobileRewardedAdRequest::HandleAvailabilityChanged(bool isAvailable) {
  Log::AdSystem.LogFormat(1,
                          "Availability Changed Event has been triggered whilst an ad request in ongoing. Status: {0}, "
                          "AdPlaying: {1}, AdWatchSuccessful {2}, Change: {3}",
                          Status(), IsAdActive(), IsAdWatchSuccessful(), isAvailable);
  // Only a loss is acted on here. A gain needs nothing, because the polling in `RequestRoutine`
  // finds it.
  if (!isAvailable) HandleAdWithdrawn();
}

}  // namespace Tevo::Components::Ads::RewardedAd
