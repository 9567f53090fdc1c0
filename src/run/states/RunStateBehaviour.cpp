/*
 * Gives the run's states short ways to the runner, his motor, the cameras and the chaser.
 * Everything is looked up through two systems at each call, so a state does not hold on to a
 * character that has been replaced. The results are references made without a null check: the
 * systems and what they hand out must be there before a state asks.
 */
#include "run/states/RunStateBehaviour.h"

#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "run/camera/CameraController.h"
#include "run/camera/CameraRigController.h"
#include "run/character/CharacterInfo.h"
#include "run/chaser/EnemySystem.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/chaser/GuardAndDogGraphics.h"
#include "run/figure/CharacterGraphicsController.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void RunStateBehaviour::Describe(TypeBuilder<RunStateBehaviour>& type) {
  type.Base<StateBehaviour>();
  type.Field("_mainCharacterSystem", &RunStateBehaviour::_mainCharacterSystem);
  type.Field("_enemySystem", &RunStateBehaviour::_enemySystem);
}

CharacterInfo& RunStateBehaviour::MainCharacter() const { return *_mainCharacterSystem->MainCharacter(); }
CameraController& RunStateBehaviour::MainCamera() const { return *_mainCharacterSystem->MainCamera(); }
CameraRigController& RunStateBehaviour::MainCameraRig() const { return *_mainCharacterSystem->MainCameraRig(); }
GuardAndDogBehaviour& RunStateBehaviour::Chaser() const { return *_enemySystem->GuardAndDogBehaviour(); }

CharacterMotor& RunStateBehaviour::Motor() const { return *MainCharacter().Motor(); }

// Reaches the chaser as well, so a state that calls this or its counterpart needs _enemySystem set
// too.
void RunStateBehaviour::PauseAnimators() const {
  MainCharacter().Graphics()->PauseAnimator();
  Chaser().Pause();
}

void RunStateBehaviour::UnpauseAnimators() const {
  MainCharacter().Graphics()->UnpauseAnimator();
  Chaser().Unpause();
}

}  // namespace Tevo::Vaskor
