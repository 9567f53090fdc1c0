/*
 * Records how a set of objects looks under named states and puts a recorded look back on request.
 * Each state has a generated id, and each target keeps its own looks under these ids, so the state
 * list and the targets must change together. Switching by name finds the id and goes through
 * SwitchStateUsingID, which applies the looks and then notes the current state. A target added
 * after a state has no look for it until SaveState is called.
 */
#include "ui/widgets/StateSwitcher.h"

#include <algorithm>

#include "platform/crypto/Guid.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

void StateSwitcher::State::Describe(TypeBuilder<State>& type) {
  type.Field("_stateName", &State::StateName);
  type.Field("_stateID", &State::StateID);
}

void StateSwitcher::StateTarget::Describe(TypeBuilder<StateTarget>& type) {
  type.Field("_target", &StateTarget::Target);
  type.Field("_states", &StateTarget::States);
}

void StateSwitcher::StateTarget::Save(const std::string& stateID) {
  if (!Target) return;
  const auto found = std::ranges::find(States, stateID, &BaseState::StateID);
  (found == States.end() ? States.emplace_back(BaseState{stateID}) : *found).Save(*Target);
}

void StateSwitcher::StateTarget::Apply(std::string_view stateID) const {
  const auto found = std::ranges::find(States, stateID, &BaseState::StateID);
  if (Target && found != States.end()) found->Apply(*Target);
}

void StateSwitcher::StateTarget::RemoveState(std::string_view stateID) {
  std::erase_if(States, [&](const BaseState& look) { return look.StateID == stateID; });
}

void StateSwitcher::Describe(TypeBuilder<StateSwitcher>& type) {
  type.Base<Component>();
  type.Field("_states", &StateSwitcher::_states);
  type.Field("_targets", &StateSwitcher::_targets);
  type.Field("_currentStateID", &StateSwitcher::_currentStateID);
  type.Operation("SwitchState", &StateSwitcher::SwitchState);
  type.Operation("SwitchStateUsingID", &StateSwitcher::SwitchStateUsingID);
}

void StateSwitcher::SwitchState(std::string_view stateName) {
  const auto found = std::ranges::find(_states, stateName, &State::StateName);
  if (found != _states.end()) SwitchStateUsingID(found->StateID);
}

void StateSwitcher::SwitchStateUsingID(std::string_view stateID) {
  // An unknown id leaves both the targets and the current id untouched.
  if (std::ranges::find(_states, stateID, &State::StateID) == _states.end()) return;
  for (const StateTarget& target : _targets) target.Apply(stateID);
  _currentStateID = stateID;
}

StateSwitcher::State StateSwitcher::AddState(std::string stateName) {
  // A copy, with a random id that keeps states of the same name apart.
  const State state = _states.emplace_back(State{std::move(stateName), Guid::NewRandom().ToString()});
  // Must come before the switch below, which then finds the look just recorded for each live
  // target.
  SaveState(state);
  if (_states.size() == 1) SwitchStateUsingID(state.StateID);
  return state;
}

void StateSwitcher::SaveState(const State& state) {
  for (StateTarget& target : _targets) target.Save(state.StateID);
}

// Taken by value: a reference into the state list would show another state, or none, after the
// erase, and the wrong looks would go.
void StateSwitcher::DeleteState(State state) {
  std::erase_if(_states, [&](const State& other) { return other.StateID == state.StateID; });
  for (StateTarget& target : _targets) target.RemoveState(state.StateID);
  // The deleted state has left the list by now, so the front one is a state that remains.
  if (_currentStateID == state.StateID && !_states.empty()) SwitchStateUsingID(_states.front().StateID);
}

void StateSwitcher::DeleteTarget(const SceneObject& target) {
  // Compares addresses, so just the entries for this very object go.
  std::erase_if(_targets, [&](const StateTarget& entry) { return entry.Target.Get() == &target; });
}

void StateSwitcher::ValidateTargets() {
  std::erase_if(_targets, [](const StateTarget& entry) { return !entry.Target; });
}

}  // namespace Tevo::Components::UI
