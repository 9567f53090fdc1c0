/*
 * Runs the trial as a state machine over TrialPhase. Enter is where the phase changes; HandleFrame
 * makes the timed changes in real time, and HandleFixedStep moves the runner and the track as the
 * phase demands. During StepRun the motor's impacts come back through the handlers bound in
 * HandleWake and end in Stumble or Crash. A run goes from Preparing to Running, then Crashed and
 * Result, from where Proceed prepares the next; a pause leads back to Running through Countdown.
 */
#include "run/trial/TrialRun.h"

#include "core/variables/Variables.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/storage/Preferences.h"
#include "platform/types/TypeBuilder.h"
#include "run/trial/TrialTrack.h"
#include "runner/character/CharacterMotor.h"
#include "runner/states/GroundStates.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {
namespace {

using enum TrialPhase;
using RunnerCore::Character::DeathState;

constexpr float CrashSeconds = 0.9f;
// Three counts at this rate take 3 / 1.75, about 1.7 seconds of real time.
constexpr float CountsPerSecond = 1.75f;
/// Impacts that follow each other as fast as this are one mishap.
constexpr float SameStumbleSeconds = 0.2f;

}  // namespace

void TrialRun::Describe(TypeBuilder<TrialRun>& type) {
  type.Base<Component>();
  type.Field("OnReset", &TrialRun::OnReset);
  type.Field("OnStarted", &TrialRun::OnStarted);
  type.Field("OnCoin", &TrialRun::OnCoin);
  type.Field("OnStumble", &TrialRun::OnStumble);
  type.Field("OnCrash", &TrialRun::OnCrash);
  type.Field("OnCountdown", &TrialRun::OnCountdown);
  type.Field("_runner", &TrialRun::_runner);
  type.Field("_track", &TrialRun::_track);
  type.Field("_runPaused", &TrialRun::_runPaused);
  type.Field("_stumbleTimeout", &TrialRun::_stumbleTimeout);
  type.Field("_bestKey", &TrialRun::_bestKey);
  type.Operation("Proceed", &TrialRun::Proceed);
  type.Operation("Pause", &TrialRun::Pause);
}

// Frontal and upper impacts may end the run at once; the other three go straight to Stumble, which
// crashes him only if he is still shaken.
void TrialRun::HandleWake() {
  auto& events = *_runner->Events();
  events.OnFrontalImpact.Add(this, &TrialRun::HandleHeadOnImpact);
  events.OnUpperImpact.Add(this, &TrialRun::HandleHeadOnImpact);
  events.OnLowerImpact.Add(this, &TrialRun::Stumble);
  events.OnSideImpact.Add(this, &TrialRun::Stumble);
  events.OnLaneChangeFrontalImpact.Add(this, &TrialRun::Stumble);
  if (!_bestKey.empty()) _bestMetres = Preferences::GetInt(_bestKey);
}

// The time scale outlives this component, and a run destroyed in a pause or countdown would leave
// it at 0.
void TrialRun::ReleaseOnDestroy() { Time::SetTimeScale(1); }

// From phase to phase

void TrialRun::Enter(TrialPhase phase) {
  // All state is set before the event is raised, so listeners that ask for the phase already get
  // the new one.
  _phase = phase;
  _phaseSeconds = 0;
  _runPaused->SetValue(phase != Running);
  Time::SetTimeScale(phase == Paused || phase == Countdown ? 0 : 1);
  OnPhaseChanged.Raise(phase);
}

bool TrialRun::WaitsForPlayer() const { return _phase == Title || _phase == Paused || _phase == Result; }

void TrialRun::Proceed() {
  switch (_phase) {
    case Title: return Start();
    case Paused: return Enter(Countdown);
    case Result: return Prepare();
    default: return;
  }
}

void TrialRun::Pause() {
  _count = 0;
  if (_phase == Running || _phase == Countdown) Enter(Paused);
}

void TrialRun::Prepare() {
  // The track is laid first because the runner is placed at its start. The counters are cleared
  // before Enter, whose listeners may read them.
  _track->LayAnew();
  _runner->Teleport(_track->Start());
  _runner->ResetMotor(false);
  _distance = 0;
  _coins = 0;
  _isNewBest = false;
  Enter(Preparing);
  OnReset.Raise();
}

void TrialRun::Start() {
  // From now on HandleFrame skips the title and starts as soon as a new track stands.
  _hasRunBefore = true;
  _runner->StartMotor(0);
  Enter(Running);
  OnStarted.Raise();
}

void TrialRun::HandleFrame() {
  // Unscaled, because Enter sets the time scale to 0 for the countdown, which still has to
  // advance.
  _phaseSeconds += Time::UnscaledDeltaTime();
  if (_phase == Loading && _track->HasCity()) Prepare();
  // LayAnew has marked the track as being laid, and only Follow clears that, so this waits for at
  // least one fixed step in Preparing.
  if (_phase == Preparing && !_track->IsBeingLaid()) _hasRunBefore ? Start() : Enter(Title);
  if (_phase == Countdown) CountDown();
  if (_phase == Crashed && _phaseSeconds > CrashSeconds) Enter(Result);
}

void TrialRun::CountDown() {
  // After 0.4 seconds this is 3 - 0.7 = 2.3, rounded up to 3; after 0.6 seconds it is 1.95, so 2.
  const int count = CeilToInt(3 - _phaseSeconds * CountsPerSecond);
  if (count <= 0) return Enter(Running);
  // Raises the event once for each number, not in each frame. Pause sets _count to 0, so a
  // countdown broken off at 3 announces 3 again.
  if (std::exchange(_count, count) != count) OnCountdown.Raise(count);
}

// The step

void TrialRun::HandleFixedStep() {
  switch (_phase) {
    case Preparing:
    case Title: return _track->Follow(*_runner);
    case Running: return StepRun();
    case Crashed:
    case Result: return StepCrash();
    default: return;
  }
}

void TrialRun::StepRun() {
  _runner->UpdateMovement();
  _shakenSeconds -= Time::DeltaTime();
  _track->Follow(*_runner);
  // Measured from the track's start after Follow, so that both places are read after a shift of
  // the world.
  _distance = _runner->WorldBodyCenterPosition().z - _track->Start().z;
  // The phase was Running when the step began, so Crashed means that he crashed within it. The
  // best is kept only now, when the distance includes this last step.
  if (_phase == Crashed) KeepBest();
}

// With nobody to carry him off, he stays in sight: on the roof that he fell on, and in front of the train that hit him.
void TrialRun::StepCrash() {
  if (!_runner->IsIn<DeathState>()) _runner->SwitchState<DeathState>();  // He has dropped onto a pad.
  _runner->SetColliderEnable(true);
  _runner->SetCanAccelerateForward(true);
  _runner->UpdateMovement();
}

// What happens on the way

void TrialRun::CollectCoin() {
  ++_coins;
  OnCoin.Raise();
}

void TrialRun::HandleHeadOnImpact(const Impact& impact) {
  // An impact without an entity type counts as hard.
  const bool isSoft = impact.EntityType && impact.EntityType->ImpactType == RunnerCore::Entities::ImpactType::Soft;
  isSoft ? Stumble(impact) : Crash();
}

void TrialRun::Stumble(const Impact& impact) {
  // With a timeout of 3, hits are ignored while more than 2.8 seconds remain, that is for the
  // first 0.2 seconds. After that a hit crashes him until the 3 seconds are over.
  if (_phase != Running || _shakenSeconds > _stumbleTimeout - SameStumbleSeconds) return;
  if (IsShaken()) return Crash();
  _shakenSeconds = _stumbleTimeout;
  OnStumble.Raise(impact);
}

void TrialRun::Crash() {
  if (_phase != Running) return;
  // Prepare does not clear this, so without it the next run could begin with him shaken.
  _shakenSeconds = 0;
  _runner->SwitchState<DeathState>();
  Enter(Crashed);
  OnCrash.Raise();
}

void TrialRun::KeepBest() {
  // Compares whole metres, so equalling the best is no new best: 1239 units are 123 metres and do
  // not beat 123.
  _isNewBest = Metres() > _bestMetres;
  if (!_isNewBest) return;
  _bestMetres = Metres();
  if (_bestKey.empty()) return;
  Preferences::SetInt(_bestKey, _bestMetres);
  Preferences::Save();
}

}  // namespace Tevo::Vaskor
