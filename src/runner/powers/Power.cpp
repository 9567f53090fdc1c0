/*
 * Runs the life of one power as a state machine: inactive, active, then cooling down or expired,
 * with a pause that remembers the state it interrupted. `Initialize` must come first, since nearly
 * everything else reads the config. Each change of state tells the effects, adds or removes the
 * config's property values and raises its channels. `UpdatePower` moves the timers and ends the
 * active time or the cooldown by itself.
 */
#include "runner/powers/Power.h"

#include "core/channels/EventChannel.h"
#include "core/collections/ListExtensions.h"
#include "core/time/TevoTime.h"
#include "platform/console/Console.h"
#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"
#include "runner/powers/PowerConfig.h"

namespace Tevo::RunnerCore::Powers {

using enum Power::StatusType;

namespace {

void RaiseAll(const std::vector<Handle<Common::EventChannel>>& channels) {
  for (Common::EventChannel* channel : channels) {
    if (channel) channel->Raise();
  }
}

}  // namespace

void Power::Describe(TypeBuilder<Power>& type) {
  RegisterEnum<StatusType>({{"Inactive", Inactive},
                            {"Active", Active},
                            {"OnCooldown", OnCooldown},
                            {"Expired", Expired},
                            {"Paused", Paused}});
  type.Base<Component>();
}

const std::vector<Handle<PowerConfig>>& Power::PausedBy() const { return _config->PausedBy; }

float Power::ActiveDurationRatio() const {
  // Without a duration there is nothing to divide by, and no time counts as left. With 10 seconds,
  // of which 4 have passed, it gives 0.6.
  return _config->BaseDuration > 0 ? Clamp01(1 - _elapsedTime / _config->BaseDuration) : 0;
}

float Power::CooldownRatio() const {
  return _config->BaseCooldown > 0 ? Clamp01(_cooldownTimer / _config->BaseCooldown) : 1;
}

void Power::Initialize(PowerConfig* config, std::shared_ptr<const Powers::PropertyValues> parent) {
  // Parent and config are set before the effects are made, so that their `OnInitialized` can
  // already read both through the power. The passive values come only after that hook.
  _propertyValues.Parent = std::move(parent);
  _config = config;
  for (const Handle<PowerEffect>& effectTemplate : _config->EffectTemplates) {
    _effects.emplace_back(Instantiate(effectTemplate, Owner()))->Initialize(this);
  }
  _status = Inactive;
  AddValues(_config->PassivePropertyValues);
}

void Power::Activate() {
  _timeRatio = 1;
  if (_status != Inactive) return Console::WriteError("Cannot activate a non-inactive ({0}) power", _status);

  AddValues(_config->ActivePropertyValues);
  _elapsedTime = 0;
  // The status and the active values are in place before the effects hear of it, so a hook sees
  // the power as active.
  _status = Active;
  TellEffects(&PowerEffect::OnActivated);
  RaiseAll(_config->OnActivated);
}

void Power::Deactivate() {
  if (_status == Expired) return;
  // Effects are told while the active values still count, and can read them to undo their work.
  TellEffects(&PowerEffect::OnDeactivated);
  _propertyValues.RemoveAllFromOwner(_config->ActivePropertyValues);
  // A power that was never activated, such as one still waiting for its double tap, gets no
  // cooldown. A paused one does.
  if (_config->CoolsDown() && _status != Inactive) {
    _cooldownTimer = 0;
    _status = OnCooldown;
  } else {
    _status = Inactive;
  }
  // A pauser left here would keep holding the power in a later pause that it has no part in.
  _pausers.clear();
  _isPausedByHeadstart = false;
  RaiseAll(_config->OnDeactivated);
}

void Power::Expire() {
  // Effects undo their work only when they are deactivated, so a paused power must be too.
  if ((_status == Paused ? _statusPriorPause : _status) == Active) Deactivate();
  // The status changes before channels and effects are told, so a second call, even one from a
  // listener, ends here and nothing is told or destroyed twice.
  if (std::exchange(_status, Expired) == Expired) return;

  RaiseAll(_config->OnExpired);
  for (const Handle<PowerEffect>& effect : _effects) {
    if (effect) effect->OnDestroyed();
    // Checked again, because `OnDestroyed` may already have destroyed the effect.
    if (effect) Destroy(effect->Owner());
  }
  _propertyValues.RemoveAllFromOwner(_config->PassivePropertyValues);
}

void Power::UpdatePower() {
  // Inactive, paused and expired powers fall through both tests, so their timers stand still.
  if (_status == Active) return UpdateActive();
  if (_status != OnCooldown) return;
  _cooldownTimer += Time::DeltaTime();
  if (_cooldownTimer > _config->BaseCooldown) _status = Inactive;
}

void Power::UpdateActive() {
  // Bullet time does not make a power last longer.
  if (const float bulletTime = TevoTime::Instance()->BulletTimeModifier; bulletTime > 0) {
    // At a modifier of 0.5 a step of 0.02 counts as 0.04. A modifier of 0 would divide by zero, so
    // no time is added then.
    _elapsedTime += Time::DeltaTime() / bulletTime * _timeRatio;
  }
  TellEffects(&PowerEffect::OnUpdated);
  // An effect may have ended or paused the power in its update, and then it must not be ended here
  // as well.
  if (_status != Active || _elapsedTime <= _config->BaseDuration) return;

  if (_config->CoolsDown()) {
    Deactivate();
  } else if (_config->DurationType == DurationType::ExpireAfterDuration) {
    Expire();
  }
}

void Power::AdjustDuration(float offset) {
  // With a duration of 10, 4 elapsed and an offset of 3, the ratio is 2, so the 6 seconds left
  // pass in 3. The ratio holds until the next activation.
  if (offset != 0) _timeRatio = (_config->BaseDuration - _elapsedTime) / offset;
}

void Power::UpdateElapsedTime(float time) {
  if (_status != Paused) _elapsedTime = time;
}

void Power::PauseIfNeeded(Power* other) {
  if (!ListExtensions::ContainsElement(PausedBy(), other->Config())) return;
  _pausers.emplace_back(other);
  Pause();
}

void Power::RestartIfNeeded(const Power* other) {
  // Null pausers go too, since a power that no longer exists could never report its end.
  std::erase_if(_pausers, [&](const Power* pauser) { return !pauser || pauser == other; });
  ResumeIfFree();
}

void Power::PauseByHeadstartIfNeeded() {
  if (!_config->PausedByHeadstart) return;
  _isPausedByHeadstart = true;
  Pause();
}

void Power::RestartedOnHeadstartEnd() {
  _isPausedByHeadstart = false;
  ResumeIfFree();
}

void Power::Pause() {
  // A second pauser finds it paused already and leaves `_statusPriorPause` alone; otherwise the
  // power would resume into the pause itself.
  if (_status != Paused && _status != Expired) _statusPriorPause = std::exchange(_status, Paused);
}

void Power::ResumeIfFree() {
  if (_status == Paused && _pausers.empty() && !_isPausedByHeadstart) _status = _statusPriorPause;
}

void Power::TellEffects(void (PowerEffect::*hook)()) {
  for (PowerEffect* effect : _effects) {
    if (effect) (effect->*hook)();
  }
}

void Power::AddValues(const Powers::PropertyValues::Collection& values) {
  // The address of the config's own list serves as the owner, so removal works only when it is
  // given that same list and not a copy.
  for (const PropertyValue& value : values) _propertyValues.AddValue(values, value);
}

void PowerEffect::Describe(TypeBuilder<PowerEffect>& type) { type.Base<Component>(); }

void PowerEffect::Initialize(Power* owner) {
  // Set before the hook, which may ask for `OwnerPower`.
  _power = owner;
  OnInitialized();
}

}  // namespace Tevo::RunnerCore::Powers
