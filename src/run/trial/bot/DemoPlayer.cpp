/*
 * Lets the bot play while the run is on; otherwise it counts how long the run has waited for the
 * player and presses Enter when its patience ends.
 */
#include "run/trial/bot/DemoPlayer.h"

#include "platform/input/Input.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialRun.h"

namespace Tevo::Vaskor {

void DemoPlayer::Describe(TypeBuilder<DemoPlayer>& type) {
  type.Base<Component>();
  type.Field("_run", &DemoPlayer::_run);
  type.Field("_patienceSeconds", &DemoPlayer::_patienceSeconds);
}

void DemoPlayer::HandleFixedStep() {
  if (_run->Phase() == TrialPhase::Running) return _bot.Play(_run->Runner());

  _waitedSeconds = _run->WaitsForPlayer() ? _waitedSeconds + Time::DeltaTime() : 0;
  if (_waitedSeconds < _patienceSeconds) return;
  _waitedSeconds = 0;
  // A fresh bot, so that nothing carries over from the last run.
  _bot = {};
  Input::Inject::KeyPress(Key::Enter);
}

}  // namespace Tevo::Vaskor
