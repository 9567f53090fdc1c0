/*
 * Simulates the fetching and showing of an interstitial: RequestRoutine waits and draws an
 * outcome, and EditorInterstitial shows an EditorAd and passes on its closing.
 */
#include "ads/simulated/EditorInterstitialRequest.h"

#include "platform/maths/Random.h"

namespace Tevo::Components::Ads::Interstitial {

EditorInterstitial::EditorInterstitial(IListener& listener, std::string placementName,
                                       const EditorAdConfiguration::InterstitialRequestConfiguration& settings)
    : Interstitial(listener, std::move(placementName)),
      _overlay({static_cast<float>(settings.WatchDuration),
                settings.WatchFailureRate,
                0,
                EditorAdConfiguration::WatchFailureType::ManualClose,
                {1, 0, 1, .8f},
                "Interstitial"}) {
  // OnSuccess is left unconnected, so a watched, failed or early closed interstitial ends in the
  // same call.
  _overlay.OnClosed.Add([this] { OnInterstitialClosed(); });
}

Task<InterstitialRequest::Preparation> EditorInterstitialRequest::RequestRoutine() {
  for (float elapsed = 0; elapsed < _settings.RequestWaitTime;) {
    co_await NextFrame();
    elapsed += Time::DeltaTime();
    // A timeout of 0 means none. With a wait of 5 and a timeout of 3, the request gives up after
    // about 3 seconds.
    if (_settings.RequestTimeout != 0 && elapsed >= static_cast<float>(_settings.RequestTimeout))
      co_return Preparation::TimedOut;
  }
  co_return Random::Value() >= _settings.RequestFailureRate ? Preparation::Ready : Preparation::Failed;
}

}  // namespace Tevo::Components::Ads::Interstitial
