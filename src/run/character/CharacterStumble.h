#pragma once

#include <vector>

#include "core/variables/References.h"
#include "platform/objects/Component.h"
#include "run/character/DeathCause.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Decides what a hit does to the runner: a stumble, a second stumble that ends the run, a death, or nothing.
/// Invincibility and the protection after a revive only keep stumbles away.
class CharacterStumble : public Component {
 public:
  enum class State { Normal = 0, Stumbling = 1, StumblingToDeath = 2, Killed = 3, Invincible = 4, Reviving = 5 };

  static void Describe(TypeBuilder<CharacterStumble>& type);

  DesignerEvent<DeathCause> OnStumble;
  DesignerEvent<DeathCause> OnKilled;
  DesignerEvent<> OnStumbleRecovered;
  DesignerEvent<> OnStumbleReset;

  void Stumble(const DeathCause& cause);
  /// With auto-revive he runs on, and in the tutorial he is carried back.
  void Kill(DeathCause cause);
  /// Once in every step of play.
  void UpdateStumbleState();
  void ResetStumbleState();
  void InitializeStumble(bool startStumbled, float stumbleDuration);
  void Revive();
  void ExecuteAutoRevive();

  /// He is invincible while there is an owner. The flag has no effect.
  void AddInvincibilityOwner(const Object* owner, bool allowSafeStumble = false);
  void RemoveInvincibilityOwner(const Object* owner);
  bool HasInvincibilityOwner(const Object* owner) const;

  StumbleType GetStumbleType(const DeathCause& cause) const;
  StumbleData GetStumbleData(const DeathCause& cause) const;

  State CurrentState() const { return _state; }
  bool IsAlive() const { return _isAlive.Value(); }
  bool Invincible() const { return _state == State::Invincible; }
  /// Turns a death into a revive.
  bool AutoRevive() const { return _autoRevive; }
  void SetAutoRevive(bool enable) { _autoRevive = enable; }

  /// Of the last death or second stumble.
  DeathCause LastDeathCause;
  /// In seconds.
  float StumbleDuration = 0;

 private:
  void Enter(State state);
  bool IsOffBalance() const { return _state == State::Stumbling || _state == State::StumblingToDeath; }
  bool IsInTutorial() const;
  void LogCause(std::string_view what, const DeathCause& cause) const;

  /// These three may be missing.
  Handle<Common::EventChannel> _characterCaughtEvent;
  Handle<Common::EventChannel> _characterStumbleEvent;
  Handle<Common::EventChannel> _characterHitByMovingTrainEvent;
  Handle<Common::EventChannel> _playerAutoReviveEvent;
  Common::BoolReference _isAlive;
  float _stumbleToDeathDuration = 0.2f;
  float _postReviveInvincibilityDuration = 1;
  /// Stumbling over one of these is minor.
  std::vector<Handle<RunnerCore::Entities::EntityType>> _stumbleEntities;
  Handle<RunnerCore::Entities::EntityType> _movingTrainType;
  bool _logStumbles = false;
  /// At least one.
  std::vector<Handle<DeathAnimationSet>> _possibleDeathAnimations;
  Handle<TutorialSystem> _tutorialSystem;

  /// Seconds in the current state.
  float _stumbleTimer = 0;
  State _state = State::Normal;
  /// Only compared, never followed.
  std::vector<const Object*> _invincibleOwners;
  bool _autoRevive = false;
};

}  // namespace Tevo::Vaskor
