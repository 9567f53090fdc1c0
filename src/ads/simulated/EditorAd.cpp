#include "ads/simulated/EditorAd.h"

#include "ads/requests/AdRoutineRunner.h"
#include "platform/content/Resources.h"
#include "platform/input/Input.h"
#include "platform/maths/Random.h"
#include "platform/objects/Instantiate.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Graphic.h"
#include "platform/ui/graphics/Label.h"
#include "ui/navigation/InteractionBlocker.h"
#include "ui/widgets/TevoButton.h"

namespace Tevo::Components::Ads::Utility {

EditorAd::~EditorAd() {
  _routine.Cancel();
  if (_canvas) Destroy(_canvas);
}

void EditorAd::Show() { _routine = AdRoutineRunner::Run(Run()); }

Task<> EditorAd::Run() {
  constexpr Color Red{1, .42f, .34f, 1}, Green{.24f, .84f, .69f, 1};
  co_await Seconds(_settings.OpenDelay);
  BuildOverlay();
  const bool isWatchedThrough = co_await CountDown();
  if (isWatchedThrough) {
    const bool hasFailed = _settings.FailureRate > 0 && Random::Value() <= _settings.FailureRate;
    _countdownLabel->SetText(Format(hasFailed ? "{0} has failed" : "{0} is finished", _settings.Name));
    _countdownLabel->SetColor(hasFailed ? Red : Green);
    _canvas->FindChild("DUMMY_PANEL/CloseAdvert")->SetActive(true);
    if (!hasFailed) OnSuccess.Raise();
    const bool waitsForPlayer =
        !hasFailed || _settings.FailureType == EditorAdConfiguration::WatchFailureType::ManualClose;
    while (waitsForPlayer && !IsCloseWanted()) {
      co_await NextFrame();
    }
  }
  Destroy(_canvas);
  OnClosed.Raise();
}

void EditorAd::BuildOverlay() {
  _canvas = Instantiate(Resources::LoadTemplate(Configuration::AdSystemPaths::SimulatedAdvertPath));
  _canvas->SetName("DUMMY_CANVAS");
  _canvas->KeepAcrossScenes();
  // The overlay covers the interface by itself, and a block would keep touches from its own button too.
  if (UI::InteractionBlocker::IsBlocking()) UI::InteractionBlocker::SetIsBlocking(false);
  SceneObject& panel = *_canvas->FindChild("DUMMY_PANEL");
  panel.GetComponent<Graphic>()->SetColor(_settings.Background);
  panel.FindChild("Timer Label")
      ->GetComponent<Label>()
      ->SetText(Format("SHOWING {0}\n\nTap LeftCtrl\n to close", ToUpper(_settings.Name)));
  _countdownLabel = panel.FindChild("Center Label")->GetComponent<Label>();
  panel.FindChild("CloseAdvert")->GetComponent<UI::TevoButton>()->OnClick.Add([this] { _isButtonPressed = true; });
}

Task<bool> EditorAd::CountDown() {
  for (float elapsed = 0; elapsed < _settings.Duration; elapsed += Time::UnscaledDeltaTime()) {
    _countdownLabel->SetText(Format("{0} will finish in {1}", _settings.Name, std::ceil(_settings.Duration - elapsed)));
    co_await NextFrame();
    if (IsCloseWanted()) co_return false;
  }
  co_return true;
}

bool EditorAd::IsCloseWanted() const {
  return _isButtonPressed || Input::KeyWentDown(Key::Control) || Input::KeyWentDown(Key::Escape);
}

}  // namespace Tevo::Components::Ads::Utility
