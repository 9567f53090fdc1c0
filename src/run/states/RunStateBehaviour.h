#pragma once

#include "run/fwd.h"
#include "statemachines/visual/StateBehaviour.h"

namespace Tevo::Vaskor {

using Components::VisualStateMachine::Instance::StateBehaviour;

/// Base of the run's state behaviours that work on the runner, his camera and the chaser.
class RunStateBehaviour : public StateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateBehaviour>& type);

 protected:
  CharacterInfo& MainCharacter() const;
  CharacterMotor& Motor() const;
  CameraController& MainCamera() const;
  CameraRigController& MainCameraRig() const;
  GuardAndDogBehaviour& Chaser() const;

  /// Those of the runner and of the chaser.
  void PauseAnimators() const;
  void UnpauseAnimators() const;

 private:
  Handle<MainCharacterSystem> _mainCharacterSystem;
  /// Only for those that use the chaser.
  Handle<EnemySystem> _enemySystem;
};

}  // namespace Tevo::Vaskor
