#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "runner/fwd.h"
#include "runner/powers/PropertyValues.h"

namespace Tevo::RunnerCore::Powers {

/// One powerup, board or board power of the run, on an object of its own with its effects below it.
class Power : public Component {
 public:
  enum class StatusType { Inactive = 0, Active = 1, OnCooldown = 2, Expired = 3, Paused = 4 };
  enum class DurationType {
    ExpireAfterDuration = 0,
    /// Cools down after its time instead; a passive one just stays active.
    Permanent = 1,
  };
  enum class ActivationType { Immediate = 0, DoubleTap = 1, Passive = 2 };

  static void Describe(TypeBuilder<Power>& type);

  /// For the effects: where the power came from.
  Handle<SceneObject> EffectSourceTransform;

  const Handle<PowerConfig>& Config() const { return _config; }
  StatusType Status() const { return _status; }
  const Powers::PropertyValues& PropertyValues() const { return _propertyValues; }
  const std::vector<Handle<PowerConfig>>& PausedBy() const;
  /// The share of its active time that is left.
  float ActiveDurationRatio() const;
  /// The share of its cooldown that has passed.
  float CooldownRatio() const;

  void Initialize(PowerConfig* config, std::shared_ptr<const Powers::PropertyValues> parent);
  /// Writes an error unless it is inactive.
  void Activate();
  void Deactivate();
  /// For good: nothing brings an expired power back.
  void Expire();
  void UpdatePower();

  /// Makes the time that is left run out in `offset` seconds; 0 changes nothing.
  void AdjustDuration(float offset);
  void Refresh() { _elapsedTime = 0; }
  /// Does nothing while it is paused.
  void UpdateElapsedTime(float time);

  // It stays paused, with its timers standing still, until everything that has paused it has ended.
  void PauseIfNeeded(Power* other);
  void RestartIfNeeded(const Power* other);
  void PauseByHeadstartIfNeeded();
  void RestartedOnHeadstartEnd();

 private:
  void UpdateActive();
  void Pause();
  void ResumeIfFree();
  void TellEffects(void (PowerEffect::*hook)());
  void AddValues(const Powers::PropertyValues::Collection& values);

  Handle<PowerConfig> _config;
  StatusType _status = StatusType::Inactive;
  std::vector<Handle<PowerEffect>> _effects;
  float _elapsedTime = 0;
  float _cooldownTimer = 0;
  /// How fast its active time runs.
  float _timeRatio = 1;
  Powers::PropertyValues _propertyValues;

  StatusType _statusPriorPause = StatusType::Inactive;
  std::vector<Handle<Power>> _pausers;
  bool _isPausedByHeadstart = false;
};

/// The visible work of a power. A subclass overrides the hooks it needs; its Describe names this as its base.
class PowerEffect : public Component {
 public:
  static void Describe(TypeBuilder<PowerEffect>& type);

  /// The power that it belongs to; `Owner` is its scene object, as for every component.
  const Handle<Power>& OwnerPower() const { return _power; }
  void Initialize(Power* owner);

  virtual void OnInitialized() {}
  virtual void OnDestroyed() {}
  /// In every step while the power is active.
  virtual void OnUpdated() {}
  virtual void OnActivated() {}
  virtual void OnDeactivated() {}

 private:
  Handle<Power> _power;
};

}  // namespace Tevo::RunnerCore::Powers
