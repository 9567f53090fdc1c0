/*
 * Turns taps, keys and a lost focus into calls to the run's Proceed and Pause. Escape is handled
 * first and returns, so it does not count as a plain key too.
 */
#include "run/trial/TrialControls.h"

#include "platform/input/Input.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialRun.h"
#include "run/trial/TrialSound.h"

namespace Tevo::Vaskor {
namespace {

/// Those that switch between windows do not count, nor does the one that mutes.
bool AnyPlainKeyWentDown() {
  if (Input::KeyIsHeld(Key::Alt) || Input::KeyIsHeld(Key::Control) || Input::KeyWentDown(TrialSound::MuteKey))
    return false;
  // Walks the key codes from Enter up to, but not including, F1, and so depends on the order of
  // the enumeration.
  for (int code = int(Key::Enter); code < int(Key::F1); ++code)
    if (Input::KeyWentDown(Key(code)) && Key(code) != Key::Tab && Key(code) != Key::Shift) return true;
  return false;
}

}  // namespace

void TrialControls::Describe(TypeBuilder<TrialControls>& type) {
  type.Base<Component>();
  type.Field("_run", &TrialControls::_run);
}

void TrialControls::HandleLateFrame() {
  if (Input::KeyWentDown(Key::Escape)) return _run->Phase() == TrialPhase::Paused ? _run->Proceed() : _run->Pause();
  if (WasTapped() || AnyPlainKeyWentDown()) _run->Proceed();
}

bool TrialControls::WasTapped() {
  if (Input::PrimaryWentDown()) _touchBeganWaiting = _run->WaitsForPlayer();
  // The exchange clears the mark as the finger lifts, so one touch gives at most one tap.
  return Input::PrimaryWentUp() && std::exchange(_touchBeganWaiting, false);
}

void TrialControls::HandleFocus(bool hasFocus) {
  if (hasFocus) return;
  _touchBeganWaiting = false;
  _run->Pause();
}

}  // namespace Tevo::Vaskor
