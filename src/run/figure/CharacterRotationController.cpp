#include "run/figure/CharacterRotationController.h"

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
  if (!_motor) _motor = Owner()->GetComponentInParent<CharacterMotor>();
  if (!_events) _events = _motor->Events();
  if (!_abilities) _abilities = _motor->Abilities();
  _events->OnLaneChangeStarted.Add(this, &CharacterRotationController::OnLaneChangeStarted);
}

float CharacterRotationController::TurnDuration() const {
  if (!_abilities) return DefaultLaneChangeDuration;
  if (_motor->Velocity.z <= 0) return 0;
  return _abilities->LaneChangeDuration() * _abilities->MinSpeed() / _motor->Velocity.z;
}

void CharacterRotationController::OnLaneChangeStarted(int laneOffset) {
  const CharacterGraphics* model = GetComponent<CharacterGraphicsController>()->ModelGraphics();
  const float duration = TurnDuration();
  if (!model || duration <= 0) return;

  const Handle root = model->Owner();
  _tweener.Kill();
  _tweener = Tweens::LocalRotation(root, {0, laneOffset * RotationAngle, 0}, duration / 2)
                 .SetEase(_ease)
                 .SetLoops(2, LoopKind::ThereAndBack)
                 .OnComplete([root] { root->SetRotation({}); });
}

}  // namespace Tevo::Vaskor
