#pragma once

#include <string>
#include <vector>

#include "statemachines/fwd.h"

namespace Tevo::Components::StateMachines {

/// Made by State::AddTransition. Valid when all its triggers are set, and so always when it has none.
class Transition {
 public:
  Transition(State* startState, State* endState, std::string name, int priority);

  /// Returns this transition, for chaining.
  Transition* RequireTrigger(Trigger* trigger);
  bool CheckIfValid() const;
  bool HasTrigger(const Trigger* trigger) const;
  int RequiredTriggerCount() const { return static_cast<int>(_requiredTriggers.size()); }
  /// Null for an index outside the list.
  Trigger* GetRequiredTrigger(int index) const;

  const std::string Name;
  State* const StartState;
  State* const EndState;
  const int Priority;

 private:
  std::vector<Trigger*> _requiredTriggers;
};

}  // namespace Tevo::Components::StateMachines
