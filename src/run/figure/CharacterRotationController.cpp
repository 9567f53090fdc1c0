/*
 * Swings the runner's model towards the new lane and back, with one tween for each lane change.
 * `_turn` keeps the current angle between changes, so a new tween starts from where the last one
 * was stopped.
 */
#include "run/figure/CharacterRotationController.h"

#include "platform/maths/Rotation.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/character/CharacterMotor.h"
#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void CharacterRotationController::Describe(TypeBuilder<CharacterRotationController>& type) {
  type.Base<Component>();
  type.Field("_motor", &CharacterRotationController::_motor);
  type.Field("_events", &CharacterRotationController::_events);
  type.Field("_abilities", &CharacterRotationController::_abilities);
  type.Field("_ease", &CharacterRotationController::_ease);
}

void CharacterRotationController::HandleWake() {
  // The motor has to be found first, as events and abilities are taken from it.
  if (!_motor) _motor = Owner()->GetComponentInParent<CharacterMotor>();
  if (!_events) _events = _motor->Events();
  if (!_abilities) _abilities = _motor->Abilities();
  _events->OnLaneChangeStarted.Add(this, &CharacterRotationController::OnLaneChangeStarted);
}

float CharacterRotationController::TurnDuration() const {
  if (!_abilities) return DefaultLaneChangeDuration;
  // Standing still gives 0, which the caller takes as no turn, and keeps the division below from
  // dividing by zero.
  if (_motor->Velocity.z <= 0) return 0;
  // A change of 0.3 s at a minimum speed of 10 takes 0.15 s at a speed of 20.
  return _abilities->LaneChangeDuration() * _abilities->MinSpeed() / _motor->Velocity.z;
}

void CharacterRotationController::OnLaneChangeStarted(int laneOffset) {
  const CharacterGraphics* model = GetComponent<CharacterGraphicsController>()->ModelGraphics();
  const float duration = TurnDuration();
  if (!model || duration <= 0) return;

  // A change that is reversed starts in the middle of a turn, and yet ends straight.
  const auto turn = [this, root = Handle(model->Owner()), start = _turn,
                     end = laneOffset * RotationAngle](float share) mutable {
    // At the far end the start becomes 0 for the way back: from 20 degrees with an end of -45, he
    // turns 20, -45, 0.
    if (share >= 1) start = 0;
    _turn = Lerp(start, end, share);
    root->SetLocalRotation(FromEuler(0, _turn, 0));
  };
  _tweener.Kill();
  // Half the time for each of the two loops.
  _tweener = Tweens::FromTo<float>(model->Owner(), 0, 1, duration / 2, turn);
  _tweener.SetEase(_ease).SetLoops(2, LoopKind::ThereAndBack);
}

}  // namespace Tevo::Vaskor
