/*
 * Answers two triggers, a foot event from the animation and a landing reported by the motor, by
 * choosing an event kind and handing it to the sound controller. A weak landing is passed on to
 * the step logic.
 */
#include "run/sound/Footfall.h"

#include <cmath>

#include "platform/animation/Animator.h"
#include "platform/types/TypeBuilder.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void Footfall::Describe(TypeBuilder<Footfall>& type) {
  type.Base<Component>();
  type.Field("_graphics", &Footfall::_graphics);
  type.Field("_animator", &Footfall::_animator);
  type.Field("_sounds", &Footfall::_sounds);
  type.Field("_groundStep", &Footfall::_groundStep);
  type.Field("_roofStep", &Footfall::_roofStep);
  type.Field("_groundLanding", &Footfall::_groundLanding);
  type.Field("_roofLanding", &Footfall::_roofLanding);
  type.Field("_boardLanding", &Footfall::_boardLanding);
  type.Field("_quietestLandingSpeed", &Footfall::_quietestLandingSpeed);
  type.Operation("Step", &Footfall::Step);
}

void Footfall::HandleStart() {
  _motor = Owner()->GetComponentInParent<CharacterMotor>();
  // The motor is looked up among the parents and used at once, so one must exist there.
  _motor->Events()->OnLand.Add(this, &Footfall::Land);
}

bool Footfall::IsOnBoard() const { return _animator->GetBool("HasHoverboard"); }

void Footfall::Step() {
  // In the air or on a board a step makes no sound, although the clip may still send its event.
  if (_motor->Grounded() && !IsOnBoard())
    _sounds->OnAnimationClipEvent(_graphics->LandedOnTrain() ? _roofStep : _groundStep);
}

void Footfall::Land() {
  // The size of the vertical speed counts: at the default limit of 40, an impact of -30 is a step,
  // and so is silent on a board.
  if (std::abs(_motor->LastImpactVelocity().y) < _quietestLandingSpeed) return Step();
  _sounds->OnAnimationClipEvent(IsOnBoard()                  ? _boardLanding
                                : _graphics->LandedOnTrain() ? _roofLanding
                                                             : _groundLanding);
}

}  // namespace Tevo::Vaskor
