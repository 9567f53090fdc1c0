/*
 * Supplies the behaviour that the runner's states share unless they override it: how contacts bend
 * his velocity, which gesture calls which motor action, and how a landing leads to running.
 * Derived states call back into it, for instance to filter a gesture before passing it on.
 */
#include "runner/states/MotorState.h"

#include "platform/maths/VectorMaths.h"
#include "runner/character/CharacterCollision.h"
#include "runner/character/CharacterMotor.h"
#include "runner/input/GestureInputType.h"
#include "runner/states/GroundStates.h"

namespace Tevo::RunnerCore::Character {

void MotorState::OnCollision(const ImpactFrameState& impactFrame) {
  for (const Contact& contact : Motor->Collision()->Hits()) {
    // A ceiling does not slow his rise here; a state that wants this must handle it itself.
    if (!IsCeiling(contact)) Motor->AdjustVelocityToSurface(contact.Normal);
  }
  if (impactFrame.Bottom) Motor->UpdateLaneChangeSpeedModifier(impactFrame.BottomBlock);
  // Comes last because a listener may switch the state, after which this one is no longer current.
  Motor->CheckSideImpact(impactFrame);
}

bool MotorState::ProcessInput(GestureInputType input) {
  switch (input) {
    case GestureInputType::Up: return Motor->Jump();
    case GestureInputType::Down: return Motor->Dive();
    case GestureInputType::Left: return Motor->ChangeLane(-1);
    case GestureInputType::Right: return Motor->ChangeLane(+1);
    default: return false;
  }
}

bool MotorState::IsCeiling(const Contact& contact) { return Approximately(contact.Normal, Axis::Down); }

bool MotorState::IsCurrent() const { return Motor->CurrentState() == this; }

void MotorState::LandOn(const ImpactFrameState& impactState) {
  if (impactState.Bottom) Motor->SwitchState<RunningState>();
}

}  // namespace Tevo::RunnerCore::Character
