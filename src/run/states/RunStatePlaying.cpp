/*
 * Advances a run one step at a time. The update moves the runner first, then the stumble state,
 * the chaser, the route, the powers and the sound, and the camera last, so the route and the
 * distance read the motor's position after it has moved. If the route asks for a shift of the
 * world, that comes at the very end, and no step mixes old and new coordinates. A second, smaller
 * state feeds time to the missions.
 */
#include "run/states/RunStatePlaying.h"

#include "analytics/AnalyticsHelper.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "device/FramerateTracker.h"
#include "platform/types/TypeBuilder.h"
#include "run/boosters/BoosterSystem.h"
#include "run/camera/CameraController.h"
#include "run/character/CharacterInfo.h"
#include "run/character/CharacterStumble.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/goals/MissionTargetHelper.h"
#include "run/pickups/JetpackCoinSpawner.h"
#include "run/sound/TrainAudioSystem.h"
#include "runner/character/CharacterMotor.h"
#include "runner/powers/PowerSystem.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnController.h"

namespace Tevo::Vaskor {

void RunStatePlaying::Describe(TypeBuilder<RunStatePlaying>& type) {
  type.Base<RunStateBehaviour>();
  type.Field("_routeGenerationSystem", &RunStatePlaying::_routeGenerationSystem);
  type.Field("_powerSystem", &RunStatePlaying::_powerSystem);
  type.Field("_trainAudioSystem", &RunStatePlaying::_trainAudioSystem);
  type.Field("_spawnController", &RunStatePlaying::_spawnController);
  type.Field("_jetpackCoinSpawner", &RunStatePlaying::_jetpackCoinSpawner);
  type.Field("_boosterSystem", &RunStatePlaying::_boosterSystem);
  type.Field("_runDistance", &RunStatePlaying::_runDistance);
  type.Field("_analyticsHelper", &RunStatePlaying::_analyticsHelper);
  type.Field("_runPlayStateEntered", &RunStatePlaying::_runPlayStateEntered);
}

void RunStatePlaying::StateEntry() {
  FramerateTracker::Instance()->StartFpsTracking();
  FramerateTracker::Instance()->StartMaxFrameTimeTracking();
  _anchorPosition = _routeGenerationSystem->StartPos();
  _runPlayStateEntered->Raise();
}

void RunStatePlaying::StateUpdate() {
  CharacterMotor& motor = Motor();
  motor.UpdateMovement();
  MainCharacter().Stumble()->UpdateStumbleState();
  Chaser().UpdateMovement();
  _routeGenerationSystem->Process(motor.WorldBodyCenterPosition());
  _powerSystem->UpdatePowers();
  _boosterSystem->UpdateBoosterSystem();
  _trainAudioSystem->UpdateTrainAudio();
  // Measured along z alone, so changing lanes adds nothing: with the anchor at z 40 and the body
  // at z 1040, the value is 1000.
  _runDistance->SetValue(motor.WorldBodyCenterPosition().z - _anchorPosition.z);
  _analyticsHelper->UpdateRunTime(Time::UnscaledDeltaTime());
  MainCamera().UpdateGameplay();
  if (_routeGenerationSystem->ShouldResetWorld()) ShiftWorld(_routeGenerationSystem->WorldResetDistance());
}

void RunStatePlaying::ShiftWorld(float amount) {
  Motor().WorldReposition(amount);
  MainCamera().WorldReposition(amount);
  Chaser().WorldReposition(amount);
  _routeGenerationSystem->WorldReposition(amount);
  _spawnController->WorldReposition(amount);
  _jetpackCoinSpawner->WorldReposition(amount);
  _boosterSystem->WorldReposition(amount);
  // Read only after the route has been repositioned, so that the next distance is measured from a
  // start in the same shifted coordinates as the motor.
  _anchorPosition = _routeGenerationSystem->StartPos();
}

void RunStateMissionHelper::Describe(TypeBuilder<RunStateMissionHelper>& type) {
  type.Base<StateBehaviour>();
  type.Field("_missionTargetHelper", &RunStateMissionHelper::_missionTargetHelper);
}

// Passes on DeltaTime, whereas the run time for analytics uses UnscaledDeltaTime, so the two
// differ whenever time is scaled.
void RunStateMissionHelper::StateUpdate() { _missionTargetHelper->HandleRunTime(Time::DeltaTime()); }

}  // namespace Tevo::Vaskor
