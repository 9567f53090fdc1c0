#pragma once

#include <memory>
#include <vector>

#include "core/systems/SystemAsset.h"
#include "platform/base/FunctionRef.h"
#include "platform/events/Action.h"
#include "runner/powers/PowerConfig.h"

namespace Tevo::RunnerCore::Powers {

/// Holds the run's powers. An expired one stays listed until the next clearing.
class PowerSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<PowerSystem>& type);

  /// Ends the powers of its group. Unless it waits for a double tap, it then pauses those that it pauses, and is
  /// activated. `afterInitialize` runs before that.
  Power* AddPower(PowerConfig* powerConfig, const Action<Power*>& afterInitialize = {});

  bool CanActivateDoubleTap() const;
  /// True when it has activated any.
  bool TriggerDoubleTap();

  /// Once in every fixed step of play.
  void UpdatePowers();

  void RemoveAllNonPermanentPowers();
  void RemoveAllPowers();
  /// Permanent powers are only deactivated, and stay.
  void DeactivateAndRemoveAllPowers();
  /// Also resumes what the expired powers had paused.
  void ClearExpired();

 private:
  enum class Order { OldestFirst, NewestFirst };

  void HandleEnable() override;
  void HandleDisable() override;
  void HandleHeadstartStart();
  void HandleHeadstartEnd();
  /// Visits the powers that are listed now; their effects may add and remove others meanwhile.
  void ForEachPower(Order order, FunctionRef<void(Power&)> visit);

  // Each may be missing.
  Handle<Common::EventChannel> _onPowerActivated;
  Handle<Common::EventChannel> _onGameEndedRun;
  Handle<Common::EventChannel> _onHeadstartStart;
  Handle<Common::EventChannel> _onHeadstartEnd;

  std::vector<Handle<Power>> _activePowers;
  /// The memory for the copy that a walk makes, kept so that a step does not allocate.
  std::vector<Handle<Power>> _spareList;
  std::shared_ptr<PropertyValues> _propertyValues;
};

}  // namespace Tevo::RunnerCore::Powers
