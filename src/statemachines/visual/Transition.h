#pragma once

#include <vector>

#include "statemachines/visual/Condition.h"

namespace Tevo::Components::VisualStateMachine::Instance {

class Transition {
 public:
  State* StartState() const { return _startState; }
  State* EndState() const { return _endState; }
  /// Only informs: transitions are tried in the order of the schematic.
  int Priority() const { return _priority; }
  std::string ToString() const;

  /// All conditions are met, as they are when there is none.
  bool IsValid() const;
  Condition* GetCondition(std::string_view id) const;

 private:
  friend class Schematic::MachineBuilder;
  friend class StateMachine;

  std::vector<std::shared_ptr<Condition>> _conditions;
  int _priority = 0;
  State* _startState = nullptr;
  State* _endState = nullptr;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
