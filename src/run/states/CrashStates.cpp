/*
 * Holds the run states that come after a crash. Two of them work in every step and move only what
 * should go on while the runner's motor is not stepped. The other two do their work on entry or
 * exit: one readies the track and the chaser for a revive, the other closes the run and tells its
 * listeners.
 */
#include "run/states/CrashStates.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/FramerateTracker.h"
#include "platform/types/TypeBuilder.h"
#include "run/camera/CameraController.h"
#include "run/camera/CameraEffectsController.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/revive/ReviveSystem.h"
#include "run/sound/TrainAudioSystem.h"
#include "run/tutorial/TutorialSystem.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

void RunStateBeingMoved::Describe(TypeBuilder<RunStateBeingMoved>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_tutorialSystem", &RunStateBeingMoved::_tutorialSystem);
}

void RunStateBeingMoved::StateUpdate() {
  MainCamera().UpdateGameplay();
  _tutorialSystem->UpdateRewind();
  Chaser().UpdateMovement();
}

void RunStateDead::Describe(TypeBuilder<RunStateDead>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_trainAudioSystem", &RunStateDead::_trainAudioSystem);
}

void RunStateDead::StateUpdate() {
  _trainAudioSystem->UpdateTrainAudio();
  MainCamera().UpdateGameplay();
}

void RunReviveBehaviour::Describe(TypeBuilder<RunReviveBehaviour>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_reviveSystem", &RunReviveBehaviour::_reviveSystem);
  type.Field("_onReviveComplete", &RunReviveBehaviour::_onReviveComplete);
}

void RunReviveBehaviour::StateEntry() {
  Motor().MoveToNearestLane();
  MainCamera().Effects()->PlayReviveEffect();
  // Clears around the body's position after the move to the lane; done earlier, it would clear
  // around the spot he is about to leave.
  _reviveSystem->ClearArea(Motor().WorldBodyCenterPosition());
  Chaser().ReviveReset();
  if (_onReviveComplete) _onReviveComplete->Raise();
}

// Hands the motor its own elapsed time, so that the run goes on from there and not from zero.
void RunReviveBehaviour::StateExit() { Motor().StartMotor(Motor().ElapsedRunTime()); }

void RunStateEndRun::Describe(TypeBuilder<RunStateEndRun>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_gameEndedRunChannel", &RunStateEndRun::_gameEndedRunChannel);
  type.Field("_runPaused", &RunStateEndRun::_runPaused);
  type.Field("_isInPlayState", &RunStateEndRun::_isInPlayState);
}

void RunStateEndRun::StateEntry() {
  // A run can also be ended out of a pause. Flags and animators are set right before the channel
  // is raised, so its listeners find a run that is neither paused nor in play.
  _runPaused->SetValue(false);
  _isInPlayState->SetValue(false);
  UnpauseAnimators();
  _gameEndedRunChannel->Raise();
  FramerateTracker::Instance()->EndFpsTracking();
  FramerateTracker::Instance()->EndMaxFrameTimeTracking();
}

}  // namespace Tevo::Vaskor
