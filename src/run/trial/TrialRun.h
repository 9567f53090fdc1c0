#pragma once

#include "run/fwd.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {

enum class TrialPhase { Loading, Preparing, Title, Running, Paused, Countdown, Crashed, Result };

/// The rules of a plain run, with no powers, guard or menus: run, collect coins, crash, run again. It steps the runner
/// and the track; what is seen and heard of it listens to its events and to those of the motor.
class TrialRun : public Component {
 public:
  using Impact = RunnerCore::Character::CharacterMotorEvents::CollisionEventData;

  static constexpr float UnitsPerMetre = 10;

  static void Describe(TypeBuilder<TrialRun>& type);

  /// The runner stands at the start of a new track.
  DesignerEvent<> OnReset;
  DesignerEvent<> OnStarted;
  DesignerEvent<> OnCoin;
  DesignerEvent<Impact> OnStumble;
  DesignerEvent<> OnCrash;
  /// With 3, 2 and 1.
  DesignerEvent<int> OnCountdown;
  Event<TrialPhase> OnPhaseChanged;

  /// Does what the phase is waiting for: starts, resumes, or runs again.
  void Proceed();
  bool WaitsForPlayer() const;
  void Pause();
  void CollectCoin();

  TrialPhase Phase() const { return _phase; }
  bool IsUnderConstruction() const { return _phase == TrialPhase::Loading || _phase == TrialPhase::Preparing; }
  bool HasCrashed() const { return _phase == TrialPhase::Crashed || _phase == TrialPhase::Result; }
  CharacterMotor& Runner() const { return *_runner; }
  /// In world units.
  float Distance() const { return _distance; }
  int Metres() const { return static_cast<int>(_distance / UnitsPerMetre); }
  int Coins() const { return _coins; }
  int BestMetres() const { return _bestMetres; }
  bool IsNewBest() const { return _isNewBest; }
  /// While he is, another stumble ends the run.
  bool IsShaken() const { return _shakenSeconds > 0; }

 private:
  void HandleWake() override;
  void HandleFixedStep() override;
  void HandleFrame() override;
  void ReleaseOnDestroy() override;

  void Enter(TrialPhase phase);
  void Prepare();
  void Start();
  void StepRun();
  void StepCrash();
  void CountDown();

  void HandleHeadOnImpact(const Impact& impact);
  void Stumble(const Impact& impact);
  void Crash();
  void KeepBest();

  Handle<CharacterMotor> _runner;
  Handle<TrialTrack> _track;
  /// Keeps gestures from the runner while it is true.
  Handle<Common::BoolVariable> _runPaused;
  float _stumbleTimeout = 3;
  /// Of the preferences. Without one, the best run is forgotten at the end.
  std::string _bestKey;

  TrialPhase _phase = TrialPhase::Loading;
  /// In real time, which goes on in a pause.
  float _phaseSeconds = 0;
  bool _hasRunBefore = false;
  int _count = 0;
  float _distance = 0;
  int _coins = 0;
  int _bestMetres = 0;
  bool _isNewBest = false;
  float _shakenSeconds = 0;
};

}  // namespace Tevo::Vaskor
