/*
 * Takes one interstitial from ready through playing to success or failure. `Play` starts it, the
 * derived class reports the end, and the listener hears of it in a posted call, unless `Dispose`
 * has cleared the listener by then.
 */
#include "ads/requests/Interstitial.h"

#include "log/Log.h"
#include "platform/tasks/MainThread.h"

namespace Tevo::Components::Ads::Interstitial {

bool Interstitial::Play() {
  if (_status != InterstitialStatus::Ready) {
    Log::AdSystem.LogErrorFormat("Cannot play interstitial when it isn't ready");
    return false;
  }
  _status = InterstitialStatus::Playing;
  PresentAd();
  return true;
}

void Interstitial::Dispose() {
  _listener = nullptr;
  DisposeInternal();
}

void Interstitial::OnInterstitialClosed() {
  Log::AdSystem.LogFormat(1, "Interstitial Closed");
  _status = InterstitialStatus::Success;
  // Holding `self` keeps the interstitial alive until the call has run. The listener is checked
  // only then, as it may have gone in the meantime.
  MainThread::Post([self = shared_from_this()] {
    if (self->_listener) self->_listener->OnInterstitialClosed(self->_status);
  });
}

void Interstitial::OnInterstitialFailure() {
  Log::AdSystem.LogFormat(1, "Interstitial Failure");
  _status = InterstitialStatus::Failure;
  MainThread::Post([self = shared_from_this()] {
    if (self->_listener) self->_listener->OnInterstitialWatchFailure();
  });
}

}  // namespace Tevo::Components::Ads::Interstitial
