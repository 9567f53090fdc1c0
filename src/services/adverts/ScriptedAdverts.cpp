/*
 * Plays the part of an advert service with timers: calls are noted, and loading and showing take
 * the seconds that the script gives. A show passes TryBeginShow, which draws the outcome and marks
 * an advert as showing, and EndShowLater then clears that mark and raises the closing events.
 * Failures take the way through Fail instead. The timers hold a bare pointer to this object, so it
 * must outlive them all.
 */
#include "services/adverts/ScriptedAdverts.h"

#include <algorithm>
#include <utility>

#include "platform/services/ServiceCalls.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Wait.h"
#include "platform/tasks/Workers.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::StandIns {
namespace {

// The function is taken by value, so it lives in the coroutine's frame during the wait; a
// reference could dangle by then.
Task<> WaitThenCall(double seconds, std::function<void()> call) {
  co_await RealSeconds(seconds);
  call();
}

void After(double seconds, std::function<void()> call) { Start(WaitThenCall(seconds, std::move(call))); }

}  // namespace

void ScriptedAdverts::SetUserId(const std::string& userId) { ServiceCalls::Note("Adverts.SetUserId({0})", userId); }
void ScriptedAdverts::SetAge(int age) { ServiceCalls::Note("Adverts.SetAge({0})", age); }
void ScriptedAdverts::SetConsent(bool isGiven) { ServiceCalls::Note("Adverts.SetConsent({0})", isGiven); }

void ScriptedAdverts::SetSegment(const AdSegment& segment) {
  const auto pair = [](const auto& text) { return text.first + '=' + text.second; };
  ServiceCalls::Note("Adverts.SetSegment(age {0}, level {1}, paying {2}, created {3}, purchases {4}, [{5}])",
                     segment.Age, segment.Level, segment.IsPaying, segment.UserCreationUnixSeconds,
                     segment.PurchaseCount, Join(", ", segment.CustomTexts, pair));
}

void ScriptedAdverts::Initialize(const std::string& appKey, const std::vector<std::string>& adUnits) {
  ServiceCalls::Note("Adverts.Initialize({0})", Join(", ", adUnits));
  _appKey = appKey;
  _adUnits = adUnits;
  // Until this has run no rewarded advert is available, even when the script has adverts.
  After(Script.LoadSeconds, [this] { UpdateAvailability(); });
}

void ScriptedAdverts::SetAdapterDebugging(bool isOn) { ServiceCalls::Note("Adverts.SetAdapterDebugging({0})", isOn); }
void ScriptedAdverts::SetNetworkTracking(bool isOn) { ServiceCalls::Note("Adverts.SetNetworkTracking({0})", isOn); }
void ScriptedAdverts::ValidateIntegration() { ServiceCalls::Note("Adverts.ValidateIntegration()"); }

void ScriptedAdverts::HandleApplicationPause(bool isPaused) {
  ServiceCalls::Note("Adverts.HandleApplicationPause({0})", isPaused);
}

void ScriptedAdverts::ShowRewarded(const std::string& placement) {
  ServiceCalls::Note("Adverts.ShowRewarded({0})", placement);
  // Unlike an interstitial, a rewarded advert is not used up: its availability stays as it was
  // after the show.
  if (const auto obstacle = TryBeginShow(_isRewardedAvailable, placement)) return Fail(OnRewardedShowFailed, *obstacle);
  // The outcome is fixed when the show begins, so the end does not depend on what the member holds
  // by then.
  EndShowLater([this, placement, isEarned = _outcome == AdvertOutcome::Watched] {
    // The reward comes before the closing, so a listener to the closing already knows whether
    // there was one. A skipped advert raises the closing alone.
    if (isEarned) OnRewarded.Raise({placement, "reward", 1});
    OnRewardedClosed.Raise();
  });
}

void ScriptedAdverts::LoadInterstitial() {
  ServiceCalls::Note("Adverts.LoadInterstitial()");
  After(Script.LoadSeconds, [this] {
    // Decided after the wait, so a change of the script in the meantime counts. Success raises no
    // event; it shows in IsInterstitialReady.
    _isInterstitialReady = Serves(AdUnitNames::Interstitial);
    if (!_isInterstitialReady) Fail(OnInterstitialLoadFailed, "There is no advert to load");
  });
}

void ScriptedAdverts::ShowInterstitial(const std::string& placement) {
  ServiceCalls::Note("Adverts.ShowInterstitial({0})", placement);
  // The loaded advert is spent by the attempt itself: even after a refusal, such as a capped
  // placement, LoadInterstitial has to be called again.
  if (const auto obstacle = TryBeginShow(std::exchange(_isInterstitialReady, false), placement))
    return Fail(OnInterstitialShowFailed, *obstacle);
  EndShowLater([this] { OnInterstitialClosed.Raise(); });
}

void ScriptedAdverts::SetHasAdverts(bool hasAdverts) {
  Script.HasAdverts = hasAdverts;
  // Before Initialize there are no ad units, so this changes nothing yet. An interstitial that is
  // already loaded stays ready.
  UpdateAvailability();
}

bool ScriptedAdverts::Serves(const char* adUnit) const {
  return Script.HasAdverts && std::count(_adUnits.begin(), _adUnits.end(), adUnit) > 0;
}

bool ScriptedAdverts::IsCapped(const std::string& placement) const {
  return std::count(Script.CappedPlacements.begin(), Script.CappedPlacements.end(), placement) > 0;
}

void ScriptedAdverts::UpdateAvailability() {
  const bool isAvailable = Serves(AdUnitNames::RewardedVideo);
  // The event is raised on a change only; setting the same availability twice is silent.
  if (std::exchange(_isRewardedAvailable, isAvailable) != isAvailable) OnRewardedAvailabilityChanged.Raise(isAvailable);
}

std::optional<std::string> ScriptedAdverts::TryBeginShow(bool isLoaded, const std::string& placement) {
  if (!isLoaded) return "No advert is loaded";
  if (_isShowing) return "Another advert is showing";
  if (IsCapped(placement)) return "The placement is capped";

  _outcome = AdvertOutcome::Watched;
  // Refusals above leave the script's outcomes untouched. With Skipped and Failed listed, a capped
  // try takes neither, the next show is skipped, the one after fails, and later ones are watched.
  if (!Script.Outcomes.empty()) {
    _outcome = Script.Outcomes.front();
    Script.Outcomes.erase(Script.Outcomes.begin());
  }
  if (_outcome == AdvertOutcome::Failed) return "The advert could not be shown";
  // Set after the check for failure, since a failed show never reaches EndShowLater, which would
  // clear it.
  _isShowing = true;
  return std::nullopt;
}

void ScriptedAdverts::Fail(const Event<std::string>& event, std::string description) {
  // The event is held by reference and must be a member of this object; the description is copied,
  // as it has to survive the wait.
  After(0, [this, &event, description] { Raise([&event, description] { event.Raise(description); }); });
}

void ScriptedAdverts::EndShowLater(std::function<void()> raiseEvents) {
  After(Script.ShowSeconds, [this, raiseEvents] {
    // Cleared before the events, so a listener can show the next advert straight away.
    _isShowing = false;
    Raise(raiseEvents);
  });
}

void ScriptedAdverts::Raise(std::function<void()> raiseEvents) const {
  // Looked up at the time of raising, so a changed script also affects shows that have already
  // begun.
  if (Script.RaisesOnWorker)
    RunOnWorker(std::move(raiseEvents));
  else
    raiseEvents();
}

}  // namespace Tevo::Vaskor::StandIns
