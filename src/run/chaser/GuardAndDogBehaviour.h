#pragma once

#include "core/values/SmoothValues.h"
#include "platform/objects/Component.h"
#include "platform/tasks/Task.h"
#include "platform/tween/Tween.h"
#include "run/BetweenSteps.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The guard and his dog. They touch nothing: they are drawn at a distance behind the runner, and every catching up
/// and falling back is a tween of that distance. They repeat his jumps when they reach the place.
class GuardAndDogBehaviour : public Component {
 public:
  static void Describe(TypeBuilder<GuardAndDogBehaviour>& type);

  /// Replaces the model with the theme's. A theme without one has an unseen chaser.
  void PrepareEnemies(const ThemeConfig& theme);
  void EnterRunSetup();
  void ReviveReset();
  /// For the home screen, where they are not seen.
  void ResetWorldPosition();
  void ResetGuardAndDogPosition(float distance);
  /// Once in every step in which the runner moves.
  void UpdateMovement();
  void WorldReposition(float amount);
  void KillTweens();
  /// In a pause he neither moves a limb nor comes nearer.
  void Pause();
  void Unpause();

  /// Never missing once it has woken.
  const Handle<Vaskor::GuardAndDogGraphics>& GuardAndDogGraphics() const { return _guardAndDogGraphics; }
  Vaskor::CharacterMotor& CharacterMotor() const;
  /// The seconds that they take to reach the place where the runner is now.
  float ReactionDelay() const;
  bool IsInAir() const { return _guardY > _followY.Value; }
  float DistanceToCharacter() const { return _currentDistanceToCharacter; }

 private:
  void HandleWake() override;
  void HandleLateFrame() override;

  void HandleJumpStarted();
  void HandleDiveStarted();
  void HandleLand();
  void HandleLaneChangeStarted(int direction);
  void HandleFlightStarted();
  void HandleStumble(const DeathCause& cause);
  void HandleStumbleRecovered() { FallBack(_catchupResetTime); }
  void HandleRewind();
  void HandleOnKilled(const DeathCause& cause);

  void ReactLater(void (GuardAndDogBehaviour::*reaction)());
  Task<> WaitAndReact(void (GuardAndDogBehaviour::*reaction)());
  void Jump();
  void Dive();

  void CatchUp(float duration);
  void FallBack(float duration);
  const Tween& TweenDistance(float distance, float duration);
  void FinalCatchUp(float duration);
  void Hide();
  bool IsRunnerAlive() const;

  Handle<MainCharacterSystem> _mainCharacterSystem;
  Handle<TutorialSystem> _tutorialSystem;
  Handle<EnemySystem> _enemySystem;
  /// Behind the runner: at his heels, and out of sight.
  float _minDistance = 10;
  float _maxDistance = 30;
  // Times are in seconds.
  float _catchupTime = 0.7f;
  float _catchupResetTime = 1.5f;
  float _laneChangeSmoothTime = 0.1f;
  float _groundHeightSmoothTime = 0.3f;
  /// As a share of the runner's.
  float _relativeGuardJumpHeight = 0.7f;
  float _dogTrainFlyDelay = 0.2f;
  float _guardTrainFlyDelay = 0.8f;
  float _trainHitCatchupTime = 0.2f;
  Handle<RunnerCore::Entities::EntityType> _movingTrainType;
  float _characterFlyFallback = 0.2f;
  float _guardTutorialFallbackDistance = 65;
  float _deathRaycastDistance = 100;
  Handle<Common::TevoRandomContainer> _randomContainer;
  bool _debug = false;

  Handle<Vaskor::GuardAndDogGraphics> _guardAndDogGraphics;
  Common::SmoothFloat _followX;
  /// The height of the ground.
  Common::SmoothFloat _followY;
  float _guardY = 0;
  float _jumpVelocity = 0;
  float _currentDistanceToCharacter = 0;
  BetweenSteps<Vector3> _position;
  /// From the final catch-up to the next reset, tweens place them.
  bool _isCatching = false;
  Vector3 _catchStart;
  Vector3 _catchTarget;
  Tween _currentTween;
  Sequence _sequence;
  Vector3 _guardOriginalLocalPosition;
  Vector3 _dogOriginalLocalPosition;
};

}  // namespace Tevo::Vaskor
