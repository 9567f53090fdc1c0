/*
 * Lays the track and keeps it going around the runner. LayAnew gives the route its theme and seed
 * and opens a larger time budget for the shared worker queue; Follow, called in each fixed step,
 * feeds the building, ends that state when the work is done, and shifts the world back.
 * HandleStart must have run and HasCity must be true before LayAnew.
 */
#include "run/trial/TrialTrack.h"

#include "platform/maths/Random.h"
#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnController.h"
#include "track/themes/BendShaderSystem.h"
#include "track/themes/ThemeConfig.h"
#include "track/themes/ThemeSystem.h"

namespace Tevo::Vaskor {
namespace {

// The share of a frame that building may take: little during a run, and plenty while the player waits for it.
constexpr float RunningBudgetMilliseconds = 1;
constexpr float WaitingBudgetMilliseconds = 40;

}  // namespace

void TrialTrack::Describe(TypeBuilder<TrialTrack>& type) {
  type.Base<Component>();
  type.Field("_themes", &TrialTrack::_themes);
  type.Field("_route", &TrialTrack::_route);
  type.Field("_routeConfig", &TrialTrack::_routeConfig);
  type.Field("_spawnController", &TrialTrack::_spawnController);
  type.Field("_bend", &TrialTrack::_bend);
}

void TrialTrack::HandleStart() {
  _bend->Initialize();
  _route->Initialize();
  _themes->SelectDefault();
}

bool TrialTrack::HasCity() const { return _themes->Theme() && !_themes->IsBusy(); }

Vector3 TrialTrack::Start() const { return _route->StartPos(); }

void TrialTrack::LayAnew() {
  _route->PrepareTheme(_themes->Theme());
  // Scales the random value to a whole seed: 0.5 gives 1073741824.
  _route->Prepare(TruncateToInt(Random::Value() * 2147483648.0), _routeConfig);
  _spawnController->ResetSpawnDistances();
  SetBeingLaid(true);
}

void TrialTrack::SetBeingLaid(bool isBeingLaid) {
  _isBeingLaid = isBeingLaid;
  Common::WorkerQueue::Instance()->MaxTimePerIteration_ms =
      isBeingLaid ? WaitingBudgetMilliseconds : RunningBudgetMilliseconds;
}

void TrialTrack::Follow(CharacterMotor& runner) {
  _route->Process(runner.WorldBodyCenterPosition());
  // The route may be finished while its work still waits in the queue, so both must be idle. This
  // is the only place that ends the laying, so Follow must also be called before the run starts.
  if (_isBeingLaid && !_route->IsWorking() && !Common::WorkerQueue::Instance()->HasQueuedWork()) SetBeingLaid(false);
  if (!_route->ShouldResetWorld()) return;

  const float amount = _route->WorldResetDistance();
  // Runner, route and spawns move by the same amount; leaving one out would tear it away from the
  // others.
  runner.WorldReposition(amount);
  _route->WorldReposition(amount);
  _spawnController->WorldReposition(amount);
}

}  // namespace Tevo::Vaskor
