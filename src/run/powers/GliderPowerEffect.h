#pragma once

#include "platform/loop/Time.h"
#include "run/powers/GroundPowerEffect.h"
#include "runner/abilities/Abilities.h"

namespace Tevo::Vaskor {

/// Replaces gravity during a glide by one that follows a curve.
class GliderAbility : public RunnerCore::Character::ACharacterAbility, public RunnerCore::Character::IMovementAbility {
 public:
  static void Describe(TypeBuilder<GliderAbility>& type);

  void StartGlide();
  void EndGlide() { _dynamicGravity.On = false; }
  /// Once in every step of play, so that a pause holds the glide.
  void Glide(float seconds);
  /// `progress` runs from 0 to 1. He always sinks, however little.
  void UpdateDynamicGravity(float progress);

  Common::ToggleFloat MinSpeed() const override { return {}; }
  Common::ToggleFloat MaxSpeed() const override { return {}; }
  Common::ToggleFloat Gravity() const override { return _dynamicGravity; }
  Common::ToggleFloat GravityMutiplier() const override { return {}; }

 private:
  /// In seconds.
  float _glideTime = 1.5f;
  /// The share of `_gravity` over the glide.
  Curve _glidingCurve = Curve::Linear(0, 0, 1, 0);
  Common::ToggleFloat _gravity{.Value = -100};

  Common::ToggleFloat _dynamicGravity;
  /// Seconds since the glide began.
  float _elapsedTime = 0;
};

/// The runner glides from the start of each fall to his landing.
class GliderPowerEffect : public GroundPowerEffect {
 public:
  static void Describe(TypeBuilder<GliderPowerEffect>& type);

 private:
  void Apply() override;
  void Undo() override;
  void OnUpdated() override { _gliderAbility->Glide(Time::DeltaTime()); }
  void PauseEffect() override { _gliderAbility->UnregisterUser(this); }
  void ResumeEffect() override { _gliderAbility->RegisterUser(this); }
  void OnCharacterFallStarted();
  void OnCharacterLand();

  Handle<MainCharacterSystem> _characterSystem;
  Handle<EnemySystem> _enemySystem;
  Handle<GliderAbility> _gliderAbility;
};

}  // namespace Tevo::Vaskor
