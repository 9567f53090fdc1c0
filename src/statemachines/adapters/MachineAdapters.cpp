/*
 * Connects shared variables and event channels to the parts of a visual state machine. The two
 * parameters subscribe when their machine is enabled and unsubscribe when it is disabled; a
 * variable's change notifies the machine, and a raised channel sets a trigger.
 * MonitorBoolVariableCondition reads the variable when asked, while EventRaiseBehaviour works the
 * other way and raises a channel from a state.
 */
#include "statemachines/adapters/MachineAdapters.h"

#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void BoolVariableParameter::Describe(TypeBuilder<BoolVariableParameter>& type) {
  type.Base<Parameter>();
  type.Field("BoolVariable", &BoolVariableParameter::BoolVariable);
}

void BoolVariableParameter::OnStateMachineEnabled() {
  // A missing variable is logged and nothing is thrown; a MonitorBoolVariableCondition on this
  // parameter then stays unmet.
  if (BoolVariable)
    BoolVariable->OnChanged.Add(this, &BoolVariableParameter::NotifyChange);
  else
    Console::WriteError("Missing BoolVariable reference for parameter {0}", Name());
}

void BoolVariableParameter::OnStateMachineDisabled() {
  if (BoolVariable) BoolVariable->OnChanged.Remove(this, &BoolVariableParameter::NotifyChange);
}

void MonitorBoolVariableCondition::Describe(TypeBuilder<MonitorBoolVariableCondition>& type) {
  type.Base<Condition>();
  type.Field("_targetBoolValue", &MonitorBoolVariableCondition::_targetBoolValue);
  type.Field("_inputParameter", &MonitorBoolVariableCondition::_inputParameter,
             Components::VisualStateMachine::Instance::ParameterReference{});
}

bool MonitorBoolVariableCondition::IsMet() const {
  const BoolVariable* variable = Require(_inputParameter).BoolVariable;
  // The null test comes first, so a missing variable is unmet even when the target is false: null
  // gives false, while a variable holding false gives true.
  return variable && variable->Value() == _targetBoolValue;
}

void EventChannelTriggerParameter::Describe(TypeBuilder<EventChannelTriggerParameter>& type) {
  type.Base<TriggerParameter>();
  type.Field("EventChannel", &EventChannelTriggerParameter::EventChannel);
}

void EventChannelTriggerParameter::OnStateMachineEnabled() {
  EventChannel->AddListener(this, &EventChannelTriggerParameter::HandleEventRaised);
}

void EventChannelTriggerParameter::OnStateMachineDisabled() {
  if (EventChannel) EventChannel->RemoveListener(this, &EventChannelTriggerParameter::HandleEventRaised);
}

void EventRaiseBehaviour::Describe(TypeBuilder<EventRaiseBehaviour>& type) {
  type.Base<StateBehaviour>();
  type.Field("_eventChannel", &EventRaiseBehaviour::_eventChannel);
}

void EventRaiseBehaviour::StateEntry() { _eventChannel->Raise(); }

}  // namespace Tevo::Common
