/*
 * Keeps an interstitial ready for play. `StartRequest` runs `Prepare` as a routine, which ends in
 * `Available` or in a restart after the delay; `TryPlayInterstitial` then creates and plays the
 * advert. The advert reports its end through the listener methods, which drop it and either
 * prepare another or dispose of the request. The status decides which of these steps may run, and
 * `Disposed` is final.
 */
#include "ads/requests/InterstitialRequest.h"

#include "ads/requests/AdRoutineRunner.h"
#include "log/Log.h"
#include "platform/loop/Module.h"

namespace Tevo::Components::Ads::Interstitial {
namespace {

// The events are shared by all requests, so a listener hears of every interstitial without knowing
// its request.
struct InterstitialEvents : Module {
  Event<> Opened, Closed, RequestStarted;
};

}  // namespace

Event<>& InterstitialRequest::OnAnyInterstitialOpened() { return ModuleOf<InterstitialEvents>().Opened; }
Event<>& InterstitialRequest::OnAnyInterstitialClosed() { return ModuleOf<InterstitialEvents>().Closed; }
Event<>& InterstitialRequest::OnAnyInterstitialRequestStarted() {
  return ModuleOf<InterstitialEvents>().RequestStarted;
}

InterstitialRequest::~InterstitialRequest() {
  // The routines and the interstitial both refer back to this object, so they have to be stopped
  // and dropped before it goes.
  StopRoutines();
  DropInterstitial();
}

void InterstitialRequest::StartRequest() {
  auto& log = Log::AdSystem;
  log.LogFormat(3, "Attempting to start an interstitial request");
  if (_requestRoutine.IsRunning()) return log.LogWarningFormat(2, "Unable to start request, as it's already running");
  if (_status == RequestStatus::Disposed)
    return log.LogWarningFormat(2, "Cannot begin this interstitial request if it has been disposed");
  if (IsInterstitialActive())
    return log.LogWarningFormat(2, "Cannot begin an interstitial request if there is one currently playing");
  if (_status == RequestStatus::Available)
    return log.LogWarningFormat(2, "Unable to start request, as there is an interstitial prepared");
  log.LogFormat(1, "Starting interstitial request");
  OnAnyInterstitialRequestStarted().Raise();
  // While the game shuts down, `Run` returns an empty routine. The status then stays `Idle`,
  // although the start event has been raised.
  _requestRoutine = Utility::AdRoutineRunner::Run(Prepare());
}

Task<> InterstitialRequest::Prepare() {
  co_await NextFrame();
  // Set a frame after the start; until then `IsRequestRunning` is false, even though the routine
  // is running.
  _status = RequestStatus::Requesting;
  const Preparation outcome = co_await RequestRoutine();
  if (outcome == Preparation::TimedOut)
    Log::AdSystem.LogWarningFormat(2, "Timeout reached for interstitial preparation. Restarting request.");
  if (outcome == Preparation::Ready)
    _status = RequestStatus::Available;
  else
    RestartRequest();
  Log::AdSystem.LogFormat(1, "Interstitial preparation finished");
}

void InterstitialRequest::StopRequest() {
  Log::AdSystem.LogFormat(3, "Attempting to stop an interstitial request");
  if (!IsRequestRunning()) return;
  Log::AdSystem.LogFormat(1, "Stopping interstitial request");
  StopRoutines();
  _status = RequestStatus::Idle;
}

void InterstitialRequest::RestartRequest() {
  auto& log = Log::AdSystem;
  log.LogFormat(3, "Attempting to restart the interstitial request");
  if (IsInterstitialActive())
    return log.LogWarningFormat("Cannot restart a request when there is an interstitial playing");
  if (_status == RequestStatus::Disposed)
    return log.LogWarningFormat("Cannot restart a request when the request is disposed.");
  // Stopping comes first: a preparation that was started during a pending restart and has failed would else stay
  // `Requesting` for good.
  StopRequest();
  // Several failures in a row share one pending restart, and the delay isn't begun anew.
  if (_restartRoutine.IsRunning()) return log.LogWarningFormat("Interstitial request is in the process of restarting");
  log.LogFormat(1, "Restarting the interstitial request after {0} seconds", _restartDelay);
  _restartRoutine = Utility::AdRoutineRunner::Run(RestartLater());
}

Task<> InterstitialRequest::RestartLater() {
  co_await Seconds(_restartDelay);
  // The status may have changed during the delay. If a request started in the meantime has reached
  // `Available`, restarting would throw away its result.
  if (_status != RequestStatus::Idle) {
    Log::AdSystem.LogWarningFormat("No longer restarting request as it's no longer idle.");
    co_return;
  }
  Log::AdSystem.LogFormat(1, "Restarting the interstitial request");
  DropInterstitial();
  // Clears a request that was started within the last frame and is still `Idle`. `StartRequest`
  // would otherwise refuse because its routine is running.
  StopRoutines();
  StartRequest();
}

bool InterstitialRequest::TryPlayInterstitial(const std::string& placementName) {
  auto& log = Log::AdSystem;
  log.LogFormat(3, "Attempting to play an interstitial");
  if (!IsInterstitialPrepared()) {
    log.LogWarningFormat("Cannot play an interstitial when there isn't one ready");
    return false;
  }
  // An interstitial is still here when it has ended but its posted report hasn't run yet. The
  // status is `Available` and nothing is active, so the call gets this far; a different placement
  // is then refused below, and the same one by `Play`, since the old advert is no longer `Ready`.
  if (!_interstitial) {
    log.LogFormat(3, "Creating new interstitial instance");
    _interstitial = CreateInterstitial(*this, placementName);
  }
  if (_interstitial->PlacementName != placementName) {
    log.LogWarningFormat("Cannot play an interstitial as one already exists for a different placement");
    return false;
  }
  log.LogFormat(1, "Playing interstitial");
  if (!_interstitial->Play()) return false;
  OnAnyInterstitialOpened().Raise();
  return true;
}

void InterstitialRequest::OnInterstitialClosed(Interstitial::InterstitialStatus status) {
  using enum Interstitial::InterstitialStatus;
  auto& log = Log::AdSystem;
  log.LogFormat(3, "Interstitial has been closed with status: {0}", status);
  // Raised before the next step is chosen, so a handler may dispose of the request;
  // `PrepareAnother` checks for that.
  OnAnyInterstitialClosed().Raise();
  // Dropping the interstitial clears its listener, so a second report that is already posted for
  // it does nothing.
  DropInterstitial();
  if (status == Failure) {
    log.LogFormat(1, "Restarting the interstitial request because the watch failed");
    PrepareAnother();
  } else if (status != Success) {
    log.LogErrorFormat("Unexpected status recieved from Interstitial: {0}", status);
  } else if (_type == RequestType::Single) {
    // A single request ends for good with its first success. After a failure it prepares again,
    // like a continuous one.
    Dispose();
  } else {
    log.LogFormat(1, "Restarting interstitial request as it's continuous.");
    PrepareAnother();
  }
}

void InterstitialRequest::OnInterstitialWatchFailure() {
  Log::AdSystem.LogErrorFormat("Watching interstitial failed");
  OnAnyInterstitialClosed().Raise();
  DropInterstitial();
  PrepareAnother();
}

void InterstitialRequest::Dispose() {
  Log::AdSystem.LogFormat(3, "Attempting to dispose of interstitial request");
  if (_status == RequestStatus::Disposed)
    return Log::AdSystem.LogWarningFormat("Unable to dispose of request as it's already disposed of");
  Log::AdSystem.LogFormat(1, "Disposing of interstitial request");
  _status = RequestStatus::Disposed;
  DropInterstitial();
  StopRoutines();
}

void InterstitialRequest::PrepareAnother() {
  if (_status == RequestStatus::Disposed) return;
  // The status is still `Available` from the advert just played. `RestartLater` gives up on
  // anything but `Idle`, so without this no new advert would be prepared.
  _status = RequestStatus::Idle;
  RestartRequest();
}

void InterstitialRequest::StopRoutines() {
  // The member is emptied before the cancel, so it no longer refers to a routine that is being
  // stopped.
  std::exchange(_requestRoutine, {}).Cancel();
  std::exchange(_restartRoutine, {}).Cancel();
}

void InterstitialRequest::DropInterstitial() {
  // The local pointer keeps the interstitial alive until `Dispose` returns, while the member is
  // already empty.
  if (const auto interstitial = std::exchange(_interstitial, nullptr)) interstitial->Dispose();
}

}  // namespace Tevo::Components::Ads::Interstitial
