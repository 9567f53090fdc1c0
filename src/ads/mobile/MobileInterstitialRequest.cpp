/*
 * Loads interstitials from the advert service and shows them. The request asks for a load and
 * polls until one is ready; the interstitial then shows it and turns the service's events into the
 * close or failure of its base class.
 */
#include "ads/mobile/MobileInterstitialRequest.h"

#include "log/Log.h"

namespace Tevo::Components::Ads::Interstitial {

void MobileInterstitial::PresentAd() {
  const auto fail = [this](const std::string& description) {
    Log::AdSystem.LogErrorFormat("Interstitial error: {0}", description);
    OnInterstitialFailure();
  };
  // The handlers are added before the show call, so that an event raised during that call isn't
  // missed.
  _service.Listen(&IAdverts::OnInterstitialClosed, [this] { OnInterstitialClosed(); });
  _service.Listen(&IAdverts::OnInterstitialLoadFailed, fail);
  _service.Listen(&IAdverts::OnInterstitialShowFailed, fail);
  _service->ShowInterstitial(PlacementName);
}

void MobileInterstitial::DisposeInternal() {
  Log::AdSystem.LogFormat(1, "Disposing Interstitial");
  _service.StopListening();
}

MobileInterstitialRequest::MobileInterstitialRequest(
    const MobileAdConfiguration::InterstitialRequestConfiguration& settings, RequestType type)
    : InterstitialRequest(type, settings.RequestRestartDelay), _settings(settings) {
  // A failed load ends the polling at once through the restart, without waiting for the timeout.
  // While an interstitial is playing, `RestartRequest` refuses and leaves the failure to the
  // interstitial's own handler.
  _service.Listen(&IAdverts::OnInterstitialLoadFailed, [this](const std::string& description) {
    Log::AdSystem.LogErrorFormat("Error encountered with loading interstitial: {0}", description);
    RestartRequest();
  });
}

void MobileInterstitialRequest::Dispose() {
  InterstitialRequest::Dispose();
  _service.StopListening();
}

Task<InterstitialRequest::Preparation> MobileInterstitialRequest::RequestRoutine() {
  _service->LoadInterstitial();
  const auto question = &IAdverts::IsInterstitialReady;
  const bool isReady = co_await _service.Poll(question, _settings.AvailabilityCheckFrequency, _settings.RequestTimeout);
  co_return isReady ? Preparation::Ready : Preparation::TimedOut;
}

}  // namespace Tevo::Components::Ads::Interstitial
