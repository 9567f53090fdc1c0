/*
 * Moves its object to the motor's drawn position each frame and, when the motor reports a
 * repositioned world, shifts the graphics effects back by that amount.
 */
#include "run/figure/RunnerFollower.h"

#include "platform/rendering/Graphics.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void RunnerFollower::HandleWake() {
  _motor = Owner()->GetComponentInParent<CharacterMotor>();
  _motor->OnWorldRepositioned.Add(
      this, [](float amount) { ModuleOf<Platform::Graphics>().ShiftEffects(Axis::Back * amount); });
}

void RunnerFollower::HandleFrame() { Owner()->SetPosition(_motor->DrawnPosition()); }

}  // namespace Tevo::Vaskor
