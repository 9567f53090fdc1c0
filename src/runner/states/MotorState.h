#pragma once

#include <memory>

#include "platform/objects/Handle.h"
#include "platform/physics/fwd.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Character {

/// What the runner is doing. A switch makes a new state, so its fields last as long as it is current. Only a teleport
/// may go back to the one before.
class MotorState : public std::enable_shared_from_this<MotorState> {
 public:
  virtual ~MotorState() = default;

  /// Set by the switch, before OnEnter.
  Handle<CharacterMotor> Motor;

  /// `prevState` is null for the first.
  virtual void OnEnter(MotorState* /*prevState*/) {}
  virtual void OnExit(MotorState* /*nextState*/) {}

  /// Sets the velocity.
  virtual void OnBeforeMovement() {}
  /// Bends the velocity along what he has touched, and answers side impacts.
  virtual void OnCollision(const ImpactFrameState& impactFrame);
  /// Decides on the next state.
  virtual void OnAfterMovement(const ImpactFrameState& /*impactState*/) {}

  /// True when the gesture is used up; one that is refused is offered again for a while.
  virtual bool ProcessInput(GestureInputType input);
  /// Moves remembered places back with the world.
  virtual void OnWorldRepositioned(float /*amount*/) {}

 protected:
  static bool IsCeiling(const Contact& contact);
  /// False once a listener to an impact has switched the state.
  bool IsCurrent() const;
  /// Back to running when he has touched the floor.
  void LandOn(const ImpactFrameState& impactState);
};

}  // namespace Tevo::RunnerCore::Character
