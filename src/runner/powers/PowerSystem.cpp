/*
 * Creates powers, keeps them in the order they were added and passes on to them the steps, double
 * taps and headstarts of the run. Removal has two stages: `Expire` ends a power at once, and
 * `ClearExpired` later frees those it had paused, destroys its object and drops it from the list.
 * Every walk goes over a copy of the list, so effects and listeners may add or remove powers
 * meanwhile. All powers share one set of property values as their parent.
 */
#include "runner/powers/PowerSystem.h"

#include <algorithm>

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Powers {
namespace {

bool WaitsForDoubleTap(const Power* power) {
  // Once activated it no longer counts, until its cooldown has made it inactive again.
  return power && power->Config()->ActivationType == Power::ActivationType::DoubleTap &&
         power->Status() == Power::StatusType::Inactive;
}

}  // namespace

void PowerSystem::Describe(TypeBuilder<PowerSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_onPowerActivated", &PowerSystem::_onPowerActivated);
  type.Field("_onGameEndedRun", &PowerSystem::_onGameEndedRun);
  type.Field("_onHeadstartStart", &PowerSystem::_onHeadstartStart);
  type.Field("_onHeadstartEnd", &PowerSystem::_onHeadstartEnd);
  type.Operation("TriggerDoubleTap", &PowerSystem::TriggerDoubleTap);
  type.Operation("RemoveAllPowers", &PowerSystem::RemoveAllPowers);
  type.Operation("RemoveAllNonPermanentPowers", &PowerSystem::RemoveAllNonPermanentPowers);
  type.Operation("DeactivateAndRemoveAllPowers", &PowerSystem::DeactivateAndRemoveAllPowers);
}

void PowerSystem::HandleEnable() {
  _activePowers.clear();
  // Powers created from now on get this new set as parent; an older power would keep the set it
  // was given.
  _propertyValues = std::make_shared<PropertyValues>();
  if (_onGameEndedRun) _onGameEndedRun->AddListener(this, &PowerSystem::RemoveAllNonPermanentPowers);
  if (_onHeadstartStart) _onHeadstartStart->AddListener(this, &PowerSystem::HandleHeadstartStart);
  if (_onHeadstartEnd) _onHeadstartEnd->AddListener(this, &PowerSystem::HandleHeadstartEnd);
}

void PowerSystem::HandleDisable() {
  if (_onGameEndedRun) _onGameEndedRun->RemoveListener(this, &PowerSystem::RemoveAllNonPermanentPowers);
  if (_onHeadstartStart) _onHeadstartStart->RemoveListener(this, &PowerSystem::HandleHeadstartStart);
  if (_onHeadstartEnd) _onHeadstartEnd->RemoveListener(this, &PowerSystem::HandleHeadstartEnd);
}

Power* PowerSystem::AddPower(PowerConfig* powerConfig, const Action<Power*>& afterInitialize) {
  const Handle<PowerConfig> config = powerConfig;
  if (const std::string& group = config->MutexGroupName; !group.empty()) {
    // This happens before the new power is listed, or it would expire itself along with its group.
    // The expired ones stay in the list for now, and what they paused stays paused until they are
    // cleared.
    ForEachPower(Order::OldestFirst, [&](Power& other) {
      if (other.Config()->MutexGroupName == group) other.Expire();
    });
  }

  Power* power = SceneObject::Create(config->Name())->AddComponent<Power>();
  power->Initialize(config, _propertyValues);
  // Listed before the callback, so code that runs there already finds it among the powers.
  _activePowers.emplace_back(power);
  afterInitialize(power);
  if (config->ActivationType == Power::ActivationType::DoubleTap) return power;

  // The others are paused before the activation, so they stand still by the time the new power's
  // effects start.
  ForEachPower(Order::OldestFirst, [&](Power& other) { other.PauseIfNeeded(power); });
  power->Activate();
  return power;
}

bool PowerSystem::CanActivateDoubleTap() const {
  return std::any_of(_activePowers.begin(), _activePowers.end(), WaitsForDoubleTap);
}

bool PowerSystem::TriggerDoubleTap() {
  // Asked before the walk, since activating the powers changes the very status that is tested.
  const bool anyWaits = CanActivateDoubleTap();
  ForEachPower(Order::OldestFirst, [&](Power& power) {
    if (!WaitsForDoubleTap(&power)) return;
    power.Activate();
    if (_onPowerActivated) _onPowerActivated->Raise();
  });
  return anyWaits;
}

void PowerSystem::UpdatePowers() {
  ForEachPower(Order::NewestFirst, [](Power& power) { power.UpdatePower(); });
  // Powers that ran out in this step are cleared in the same step, so those they had paused count
  // time again from the next one.
  ClearExpired();
}

void PowerSystem::RemoveAllNonPermanentPowers() {
  ForEachPower(Order::NewestFirst, [](Power& power) {
    if (!power.Config()->IsPermanent()) power.Expire();
  });
  ClearExpired();
}

void PowerSystem::RemoveAllPowers() {
  ForEachPower(Order::OldestFirst, [](Power& power) { power.Expire(); });
  ClearExpired();
}

void PowerSystem::DeactivateAndRemoveAllPowers() {
  ForEachPower(Order::NewestFirst,
               [](Power& power) { power.Config()->IsPermanent() ? power.Deactivate() : power.Expire(); });
  ClearExpired();
}

void PowerSystem::ClearExpired() {
  ForEachPower(Order::NewestFirst, [&](Power& power) {
    if (power.Status() != Power::StatusType::Expired) return;
    // The others are released while the power still exists, because they find it in their lists by
    // comparing pointers. One that is also paused by something else stays paused.
    ForEachPower(Order::OldestFirst, [&](Power& other) { other.RestartIfNeeded(&power); });
    Destroy(power.Owner());
  });
  // Handles to the destroyed powers read as null by now. Erasing them only after the walk keeps
  // the order of the rest.
  std::erase(_activePowers, nullptr);
}

void PowerSystem::HandleHeadstartStart() {
  // This reaches the powers listed at this moment; one added during the headstart is not paused by
  // it.
  ForEachPower(Order::OldestFirst, [](Power& power) { power.PauseByHeadstartIfNeeded(); });
}

void PowerSystem::HandleHeadstartEnd() {
  ForEachPower(Order::OldestFirst, [](Power& power) { power.RestartedOnHeadstartEnd(); });
}

void PowerSystem::ForEachPower(Order order, FunctionRef<void(Power&)> visit) {
  // A walk inside this one finds no spare list, and makes its own.
  std::vector<Handle<Power>> powers = std::exchange(_spareList, {});
  // The copy is what gets reversed, so the list itself stays in order of age. A power added during
  // the walk is not visited by it.
  powers = _activePowers;
  if (order == Order::NewestFirst) std::reverse(powers.begin(), powers.end());
  for (Power* power : powers) {
    // An earlier visit may have destroyed this one.
    if (power) visit(*power);
  }
  _spareList = std::move(powers);
}

}  // namespace Tevo::RunnerCore::Powers
