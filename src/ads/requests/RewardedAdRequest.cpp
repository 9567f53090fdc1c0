/*
 * Takes one placement through a cycle of fetching, offering and playing an advert. StartRequest
 * launches RunRequest, which reports `Requesting` a frame later, awaits the subclass's
 * RequestRoutine and hands the outcome to OnRequestStatusChanged; `Available` also creates the
 * advert that PlayAd shows. The advert answers through OnRewardedAdClosed or
 * OnRewardedAdWatchFailure, which restart or dispose the request. Listeners may call back in while
 * they are being told, so OnRequestStatusChanged, DropAd and ReportClosed update their fields
 * before calling out.
 */
#include "ads/requests/RewardedAdRequest.h"

#include "ads/AdManager.h"
#include "ads/requests/AdRoutineRunner.h"
#include "log/Log.h"

namespace Tevo::Components::Ads::RewardedAd {
namespace {

struct RewardedAdEvents : Module {
  Event<> Opened, Closed;
};

}  // namespace

Event<>& RewardedAdRequest::OnAnyRewardedAdOpened() { return ModuleOf<RewardedAdEvents>().Opened; }
Event<>& RewardedAdRequest::OnAnyRewardedAdClosed() { return ModuleOf<RewardedAdEvents>().Closed; }

void RewardedAdRequest::StartRequest() {
  if (IsRequestRunning())
    return Log::AdSystem.LogErrorFormat("Cannot begin this rewarded ad request if it's already running");
  if (IsAdAvailable())
    return Log::AdSystem.LogErrorFormat("Cannot begin this rewarded ad request if it has an ad available to watch");
  if (_status == RequestStatus::Disposed)
    return Log::AdSystem.LogErrorFormat("Cannot begin this rewarded ad request if it has been disposed.");
  // RestartRequest comes through here too, so this is where a chain of restarts ends once the cap
  // is reached.
  if (IsPlacementCapped()) {
    Log::AdSystem.LogWarningFormat("Cannot begin this rewarded ad request if the placement is capped");
    return Dispose();
  }
  // IsRequestRunning stays false until RunRequest reports `Requesting`, so a second start within
  // that frame passes the checks. Cancelling the earlier routine leaves one fetch, not two.
  _routine.Cancel();
  _routine = Utility::AdRoutineRunner::Run(RunRequest());
}

Task<> RewardedAdRequest::RunRequest() {
  co_await NextFrame();
  // A listener may dispose and drop the request, and a cancelled routine still runs on to its next wait.
  const std::weak_ptr<RewardedAdRequest> self = weak_from_this();
  OnRequestStatusChanged(RequestStatus::Requesting);
  // `expired` must be asked first, since `_status` cannot be read once the request is gone.
  if (self.expired() || _status != RequestStatus::Requesting) co_return;
  const RequestStatus outcome = co_await RequestRoutine();
  OnRequestStatusChanged(outcome);
}

void RewardedAdRequest::StopRequest() {
  if (!IsRequestRunning()) return Log::AdSystem.LogErrorFormat("Cannot stop a rewarded ad request that isn't running");
  Log::AdSystem.LogFormat("Stopping rewarded ad request");
  _routine.Cancel();
  OnRequestStatusChanged(RequestStatus::Idle);
}

void RewardedAdRequest::RestartRequest() {
  if (IsAdActive()) return Log::AdSystem.LogErrorFormat("Cannot restart a request when there is an ad playing");
  if (_status == RequestStatus::Disposed)
    return Log::AdSystem.LogErrorFormat("Cannot restart a request when the request is disposed.");
  Log::AdSystem.LogFormat(1, "Restarting the rewarded ad request");
  DropAd();
  // Without this reset, a restart in mid-fetch would go unreported, as OnRequestStatusChanged
  // ignores a change from `Requesting` to `Requesting`.
  _status = RequestStatus::Idle;  // Told to nobody, as `Requesting` follows. A tap until then must find no advert.
  std::exchange(_routine, {}).Cancel();
  StartRequest();
}

void RewardedAdRequest::HandleAdWithdrawn() {
  if (!IsAdAvailable()) return;
  Log::AdSystem.LogFormat(1, "Restarting the request because the ad availablilty has changed to be unavailable.");
  RestartRequest();
}

bool RewardedAdRequest::PlayAd() {
  if (!IsAdAvailable()) {
    Log::AdSystem.LogErrorFormat("Cannot play rewarded ad as it isn't available yet.");
    return false;
  }
  if (AdManager::Instance().IsAdActive()) {
    Log::AdSystem.LogErrorFormat("Cannot play rewarded as ad another ad is already playing");
    return false;
  }
  Log::AdSystem.LogFormat(1, "Attempting to play rewarded ad");
  if (!_ad->Play(weak_from_this())) return false;
  // Set before the event, so a handler that disposes the request at once still gets the matching
  // Closed.
  _isOpen = true;
  OnAnyRewardedAdOpened().Raise();
  return true;
}

void RewardedAdRequest::OnRewardedAdClosed(RewardedAd::RewardedAdStatus status,
                                           const std::optional<AdRewardPlacement>& placement) {
  using enum RewardedAd::RewardedAdStatus;
  Log::AdSystem.LogFormat(1, "Player closed rewarded ad");
  ReportClosed();
  if (_parties.Requester) _parties.Requester->OnRewardedAdClosed(status, placement);
  // Dropped after the requester has been told, because IsAdWatchSuccessful reads `_ad` and is
  // false without it.
  DropAd();
  if (_status == RequestStatus::Disposed) return;

  // A close with `Failure` does not use up a `Single` request: Failure, then Success, means one
  // restart and then Dispose.
  if (status == Failure) {
    Log::AdSystem.LogFormat(1, "Restarting the rewarded ad request because the ad watch failed");
    RestartRequest();
  } else if (status != Success) {
    Log::AdSystem.LogErrorFormat(1, "Unexpected status recieved from RewardedAd: {0}", status);
  } else if (_type == RequestType::Single) {
    Log::AdSystem.LogFormat(1, "Disposing of rewarded ad request as it's single use");
    Dispose();
  } else {
    Log::AdSystem.LogFormat(1, "Restarting the rewarded ad request again until it's capped");
    RestartRequest();
  }
}

void RewardedAdRequest::OnRewardedAdWatchFailure() {
  Log::AdSystem.LogFormat(1, "Watching rewarded ad failed");
  if (_parties.Requester) _parties.Requester->OnRewardedAdWatchFailure();
  ReportClosed();
  Dispose();
}

void RewardedAdRequest::Dispose() {
  if (_status == RequestStatus::Disposed) return;
  // A listener may let go of the last reference on hearing `Disposed`, and the steps below still
  // use the members.
  const auto keepAlive = shared_from_this();
  Log::AdSystem.LogFormat(1, "Disposing of the rewarded ad request");
  OnRequestStatusChanged(RequestStatus::Disposed);
  _parties = {};
  DropAd();
  _routine.Cancel();
  ReportClosed();  // An advert may still be on the screen. Without this call the game would stay muted.
}

void RewardedAdRequest::OnRequestStatusChanged(RequestStatus status) {
  // `Disposed` is final: an outcome that arrives after it is dropped.
  if (status == _status || _status == RequestStatus::Disposed) return;
  const auto keepAlive = shared_from_this();
  Log::AdSystem.LogFormat(1, "Rewarded ad request status changed: {0}", status);
  _status = status;
  if (status == RequestStatus::Available) {
    Log::AdSystem.LogFormat(1, "Creating rewarded ad instance");
    _ad = CreateNewAd();
  }
  if (_parties.Requester) _parties.Requester->OnRewardedAdRequestStatusChanged(_placementName, status);
  // If the requester disposes on hearing `Available`, the nested call tells the provider
  // `Disposed` and empties `_parties`, so the outdated `Available` is not sent here.
  if (_parties.Provider) _parties.Provider->OnRewardedAdRequestStatusChanged(_placementName, status);
}

void RewardedAdRequest::DropAd() {
  // `_ad` is emptied first, so a call back from the advert finds none, while the local pointer
  // keeps it alive until Dispose returns.
  if (const auto ad = std::exchange(_ad, nullptr)) ad->Dispose();
}

void RewardedAdRequest::ReportClosed() {
  // Several paths may end the same showing; clearing the flag before raising lets just the first
  // of them report it.
  if (std::exchange(_isOpen, false)) OnAnyRewardedAdClosed().Raise();
}

}  // namespace Tevo::Components::Ads::RewardedAd
