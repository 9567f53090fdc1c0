// States, transitions, conditions, parameters and behaviours.
#include <algorithm>

#include "platform/types/TypeBuilder.h"
#include "statemachines/visual/StateMachine.h"

namespace Tevo::Components::VisualStateMachine::Instance {

void State::Describe(TypeBuilder<State>& type) { type.Base<MachinePart>(); }
void StateBehaviour::Describe(TypeBuilder<StateBehaviour>& type) { type.Base<MachinePart>(); }
void Condition::Describe(TypeBuilder<Condition>& type) { type.Base<MachinePart>(); }
void Parameter::Describe(TypeBuilder<Parameter>& type) { type.Base<MachinePart>(); }

const Transition* State::GetTransitionTo(std::string_view targetStateID) const {
  // The end state is dereferenced without a test, so each transition must have one, unlike in
  // ToString, which prints "null".
  for (const Transition& transition : _transitions)
    if (transition.EndState()->ID() == targetStateID) return &transition;
  return nullptr;
}

std::string Transition::ToString() const {
  const auto idOf = [](const State* state) { return state ? state->ID() : "null"; };
  return Format("{0} -> {1}", idOf(_startState), idOf(_endState));
}

bool Transition::IsValid() const {
  // True for a transition without conditions, which is then taken at the next check. Stops at the
  // first condition that is not met.
  return std::all_of(_conditions.begin(), _conditions.end(), [](const auto& condition) { return condition->IsMet(); });
}

Condition* Transition::GetCondition(std::string_view id) const {
  for (const auto& condition : _conditions)
    if (condition->ID() == id) return condition.get();
  return nullptr;
}

void Parameter::NotifyParameterChanged() {
  // Null before a machine owns the parameter and again after that machine is destroyed; a change
  // then has no effect beyond the parameter.
  if (_parentStateMachine) _parentStateMachine->Evaluate();
}

void TriggerParameter::Describe(TypeBuilder<TriggerParameter>& type) {
  type.Base<Parameter>();
  type.Field("_value", &TriggerParameter::_value);
}

void TriggerParameter::Set() {
  // Must come before the notification, which checks the transitions at once. By the time Set
  // returns, a transition may have reset the value to false.
  _value = true;
  NotifyParameterChanged();
}

void TriggerCondition::Describe(TypeBuilder<TriggerCondition>& type) {
  type.Base<Condition>();
  // The attribute makes the short notation read this field as a parameter's name instead of an
  // object.
  type.Field("_inputParameter", &TriggerCondition::_inputParameter, ParameterReference{});
}

bool TriggerCondition::IsMet() const { return Require(_inputParameter).Value(); }

// Resetting does not notify the machine, so it starts no further check.
void TriggerCondition::OnTransitionOccured() { Require(_inputParameter).Reset(); }

}  // namespace Tevo::Components::VisualStateMachine::Instance
