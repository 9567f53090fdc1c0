/*
 * Holds a single gesture from TevoInput until the motor takes it or it ages out. HandleGesture
 * stores the newest gesture, and OfferQueuedInput tries it each frame, counting the ones taken and
 * passing a refused double tap to an event.
 */
#include "runner/input/CharacterInputController.h"

#include "core/channels/EventChannel.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/TevoInput.h"

namespace Tevo::RunnerCore::Character {

void CharacterInputController::Describe(TypeBuilder<CharacterInputController>& type) {
  type.Base<Component>();
  type.Field("_motor", &CharacterInputController::_motor);
  type.Field("_moveCounter", &CharacterInputController::_moveCounter);
  type.Field("_doubleTapEvent", &CharacterInputController::_doubleTapEvent);
  type.Field("_runPaused", &CharacterInputController::_runPaused);
}

// Makes the input first, so that it has its turn before this in every frame, and a gesture is offered at once.
void CharacterInputController::HandleWake() { TevoInput::Instance(); }

void CharacterInputController::HandleEnable() {
  TevoInput::Instance()->OnGestureInput.Add(this, &CharacterInputController::HandleGesture);
}

void CharacterInputController::HandleDisable() {
  // With the old input gone, Instance() could make a new one just to unsubscribe from it.
  if (!TevoInput::IsInstantiated()) return;
  TevoInput::Instance()->OnGestureInput.Remove(this, &CharacterInputController::HandleGesture);
}

void CharacterInputController::HandleGesture(GestureInputType gesture) {
  if (_runPaused && _runPaused->Value()) return;
  if (_hasUnofferedSwipe) OfferQueuedInput();  // Of two keys in one frame, the first must not be lost to the second.
  using enum GestureInputType;
  // Taps leave this false, so a SingleTap gives way to the DoubleTap that follows it in the same
  // frame without being offered.
  _hasUnofferedSwipe = gesture == Up || gesture == Down || gesture == Left || gesture == Right;
  _queuedInput = gesture;
  _queuedInputTimer = 0;
}

void CharacterInputController::HandleInput() { OfferQueuedInput(); }

void CharacterInputController::OfferQueuedInput() {
  _hasUnofferedSwipe = false;
  // While the motor has no state the gesture waits without ageing.
  if (_queuedInput == GestureInputType::None || !_motor->CurrentState()) return;
  const GestureInputType gesture = std::exchange(_queuedInput, GestureInputType::None);
  _queuedInputTimer += Time::DeltaTime();
  // With frames of 0.2 s a refused swipe is offered at 0.2 and 0.4, and dropped at 0.6.
  if (_queuedInputTimer > MaximumInputQueueDuration) return;

  if (_motor->ProcessInput(gesture)) {
    _moveCounter.SetValue(_moveCounter.Value() + 1);
  } else if (gesture != GestureInputType::DoubleTap) {
    // Goes back without a reset of the timer, so repeated refusals add up to the limit.
    _queuedInput = gesture;
  } else if (_doubleTapEvent) {
    _doubleTapEvent->Raise();
  }
}

}  // namespace Tevo::RunnerCore::Character
