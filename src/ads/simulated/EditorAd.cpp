/*
 * Plays one simulated advert as a single routine: wait, open the screen, count down, settle the
 * outcome, wait for the player and clean up. An advert watched through without a failure raises
 * OnSuccess and later OnClosed; one that failed or was closed early raises OnClosed alone.
 */
#include "ads/simulated/EditorAd.h"

#include "ads/AdManager.h"
#include "ads/requests/AdRoutineRunner.h"
#include "ads/simulated/AdvertScreens.h"
#include "platform/content/Resources.h"
#include "platform/maths/Random.h"
#include "platform/objects/Instantiate.h"
#include "ui/navigation/InteractionBlocker.h"

namespace Tevo::Components::Ads::Utility {

EditorAd::~EditorAd() {
  // The routine uses the members, so it is stopped before they go. The canvas is kept across
  // scenes and would otherwise outlive this object.
  _routine.Cancel();
  if (_canvas) Destroy(_canvas);
}

void EditorAd::Show() { _routine = AdRoutineRunner::Run(Run()); }

Task<> EditorAd::Run() {
  co_await Seconds(_settings.OpenDelay);
  OpenScreen();
  const bool isWatchedThrough = co_await CountDown();
  if (isWatchedThrough) {
    // The test for a rate above 0 matters because a draw of exactly 0 would satisfy `<=` and fail
    // an advert that is set never to fail.
    const bool hasFailed = _settings.FailureRate > 0 && Random::Value() <= _settings.FailureRate;
    _screen->ShowEnd(hasFailed);
    if (!hasFailed) OnSuccess.Raise();
    // A success waits for the player whatever the settings say; a failure waits only with
    // `ManualClose` and otherwise closes at once.
    const bool waitsForPlayer =
        !hasFailed || _settings.FailureType == EditorAdConfiguration::WatchFailureType::ManualClose;
    while (waitsForPlayer && !_screen->IsCloseWanted()) {
      co_await NextFrame();
    }
  }
  Destroy(_canvas);
  // Raised last, when the screen has been destroyed, so the routine uses no member after its
  // listeners have run.
  OnClosed.Raise();
}

void EditorAd::OpenScreen() {
  using namespace Configuration;
  const bool isForTesters = AdManager::Instance().Debug().ShowsPlainAdverts();
  _canvas = Instantiate(
      Resources::LoadTemplate(isForTesters ? AdSystemPaths::SimulatedAdvertPath : AdSystemPaths::AdvertFilmPath));
  _canvas->SetName("DUMMY_CANVAS");
  _canvas->KeepAcrossScenes();
  // The screen covers the interface by itself, and a block would keep touches from its own button too.
  if (UI::InteractionBlocker::IsBlocking()) UI::InteractionBlocker::SetIsBlocking(false);
  _screen = _canvas->GetComponent<AdvertScreen>();
  _screen->Begin(_settings.Name, _settings.Background);
}

Task<bool> EditorAd::CountDown() {
  // Unscaled time keeps the countdown going while the game's own time is slowed or stopped. A
  // duration of 0 skips the loop and counts as watched through.
  for (float elapsed = 0; elapsed < _settings.Duration; elapsed += Time::UnscaledDeltaTime()) {
    _screen->ShowTimeLeft(_settings.Duration - elapsed, _settings.Duration);
    co_await NextFrame();
    if (_screen->IsCloseWanted()) co_return false;
  }
  co_return true;
}

}  // namespace Tevo::Components::Ads::Utility
