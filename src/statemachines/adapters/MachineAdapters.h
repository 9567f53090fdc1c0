#pragma once

#include "core/fwd.h"
#include "statemachines/visual/Condition.h"
#include "statemachines/visual/Parameter.h"
#include "statemachines/visual/StateBehaviour.h"

// Shared variables and event channels as parts of a machine.
namespace Tevo::Common {

/// Makes its machine check whenever the variable changes.
class BoolVariableParameter : public Components::VisualStateMachine::Instance::Parameter {
 public:
  static void Describe(TypeBuilder<BoolVariableParameter>& type);

  void NotifyChange(bool) { NotifyParameterChanged(); }

  Handle<Tevo::Common::BoolVariable> BoolVariable;

 protected:
  void OnStateMachineEnabled() override;
  void OnStateMachineDisabled() override;
};

/// Met for as long as the variable has the target value; never without a variable.
class MonitorBoolVariableCondition : public Components::VisualStateMachine::Instance::Condition {
 public:
  static void Describe(TypeBuilder<MonitorBoolVariableCondition>& type);

  bool IsMet() const override;
  void OnTransitionOccured() override {}

 private:
  bool _targetBoolValue = false;
  std::shared_ptr<BoolVariableParameter> _inputParameter;
};

/// Set by every raise of the channel while its machine is enabled.
class EventChannelTriggerParameter : public Components::VisualStateMachine::Instance::TriggerParameter {
 public:
  static void Describe(TypeBuilder<EventChannelTriggerParameter>& type);

  void HandleEventRaised() { Set(); }

  Handle<Tevo::Common::EventChannel> EventChannel;

 protected:
  void OnStateMachineEnabled() override;
  void OnStateMachineDisabled() override;
};

/// Raises a channel when its state is entered.
class EventRaiseBehaviour : public Components::VisualStateMachine::Instance::StateBehaviour {
 public:
  static void Describe(TypeBuilder<EventRaiseBehaviour>& type);

  void StateEntry() override;

 private:
  Handle<EventChannel> _eventChannel;
};

}  // namespace Tevo::Common
