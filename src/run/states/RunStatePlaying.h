#pragma once

#include "platform/maths/Vector.h"
#include "run/states/RunStateBehaviour.h"

namespace Tevo::Vaskor {

namespace Analytics {
class AnalyticsHelper;
}
class MissionTargetHelper;

/// Its update is the step of a run. A death or a pause inside it changes the state only when the step is over.
class RunStatePlaying : public RunStateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStatePlaying>& type);

  void StateEntry() override;
  void StateUpdate() override;

 private:
  /// Moves everything back before its coordinates grow too coarse.
  void ShiftWorld(float amount);

  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<RunnerCore::Powers::PowerSystem> _powerSystem;
  Handle<TrainAudioSystem> _trainAudioSystem;
  Handle<SpawnController> _spawnController;
  Handle<JetpackCoinSpawner> _jetpackCoinSpawner;
  Handle<BoosterSystem> _boosterSystem;
  /// In world units.
  Handle<Common::FloatVariable> _runDistance;
  Handle<Analytics::AnalyticsHelper> _analyticsHelper;
  Handle<Common::EventChannel> _runPlayStateEntered;

  /// From where the distance is measured.
  Vector3 _anchorPosition;
};

/// Tells the missions how long the run has lasted.
class RunStateMissionHelper : public StateBehaviour {
 public:
  static void Describe(TypeBuilder<RunStateMissionHelper>& type);

  void StateUpdate() override;

 private:
  Handle<MissionTargetHelper> _missionTargetHelper;
};

}  // namespace Tevo::Vaskor
