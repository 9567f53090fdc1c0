/*
 * Runs a built machine: it passes enabling on to the parts, looks parts up by name, and supplies
 * the steps from which TransitionRunner composes updates and changes of state. FindTransition
 * chooses, Leave and Enter swap the current state and call its hooks, and Consume lets the
 * conditions use up their input. These steps share _currentState, which must be set before they
 * run.
 */
#include "statemachines/visual/StateMachine.h"

#include "log/Log.h"
#include "platform/types/Types.h"

namespace Tevo::Components::VisualStateMachine::Instance {

StateMachine::~StateMachine() {
  // Parameters are shared and may outlive the machine; without this, a later change would call
  // Evaluate on a destroyed object.
  for (const auto& parameter : _parameters) parameter->_parentStateMachine = nullptr;
}

void StateMachine::SetEnabled(bool enabled) {
  // Set before the hooks run, so that a check started from one of them meets the new value in
  // IsOpen.
  _isEnabled = enabled;
  for (const auto& parameter : _parameters)
    enabled ? parameter->OnStateMachineEnabled() : parameter->OnStateMachineDisabled();
  for (StateBehaviour* behaviour : GetBehaviours<StateBehaviour>())
    enabled ? behaviour->OnStateMachineEnabled() : behaviour->OnStateMachineDisabled();
}

void StateMachine::ResetTriggers() {
  // Resets the triggers directly, without a check of the transitions.
  for (const auto& parameter : _parameters)
    if (auto* trigger = dynamic_cast<TriggerParameter*>(parameter.get())) trigger->Reset();
}

void StateMachine::Update() {
  if (_isEnabled) UpdateAndCheck();
}

State* StateMachine::GetState(std::string_view id) const {
  for (const auto& state : _states)
    if (state->ID() == id) return state.get();
  Log::VisualStateMachine.LogErrorFormat("Unable to find state \"{0}\" in machine \"{1}\".", id, _id);
  return nullptr;
}

Parameter* StateMachine::GetParameter(std::string_view name) const {
  for (const auto& parameter : _parameters)
    if (parameter->Name() == name) return parameter.get();
  Log::VisualStateMachine.LogErrorFormat("Unable to find parameter \"{0}\" in machine \"{1}\".", name, _id);
  return nullptr;
}

void StateMachine::ReportWrongType(std::string_view kind, std::string_view name, const std::type_info& wanted) const {
  Log::VisualStateMachine.LogErrorFormat("{0} \"{1}\" in machine \"{2}\" does not have type \"{3}\".", kind, name, _id,
                                         Types::NameOf(wanted));
}

Transition* StateMachine::FindTransition() {
  // Order is priority: when two transitions hold, the one that comes first in the state is taken.
  for (Transition& transition : _currentState->_transitions)
    if (transition.IsValid()) return &transition;
  return nullptr;
}

void StateMachine::Leave(Transition&) {
  // Logged while _currentState is still the old state, which is the name wanted here.
  LogHistory("Exiting");
  _currentState->OnExit();
  for (const auto& behaviour : _currentState->_behaviours) behaviour->StateExit();
}

void StateMachine::Enter(Transition& transition) {
  // Switched before the log line and the hooks, so that entry code which asks for CurrentState
  // gets the new state.
  _currentState = transition.EndState();
  LogHistory("Entering");
  _currentState->OnEntry();
  for (const auto& behaviour : _currentState->_behaviours) behaviour->StateEntry();
}

void StateMachine::Consume(Transition& transition) {
  for (const auto& condition : transition._conditions) condition->OnTransitionOccured();
}

void StateMachine::UpdateCurrentState() {
  _currentState->OnUpdate();
  for (const auto& behaviour : _currentState->_behaviours) behaviour->StateUpdate();
}

void StateMachine::LogHistory(std::string_view change) const {
  if (EnableHistoryLogging)
    Log::VisualStateMachine.LogFormat("<VSM: {0}> {1} \"{2}\"", _id, change, _currentState->ID());
}

}  // namespace Tevo::Components::VisualStateMachine::Instance
