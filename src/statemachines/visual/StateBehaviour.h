#pragma once

#include "statemachines/visual/MachinePart.h"

namespace Tevo::Components::VisualStateMachine::Instance {

/// Work that is done while a state is current.
class StateBehaviour : public MachinePart {
 public:
  static void Describe(TypeBuilder<StateBehaviour>& type);

  const std::string& UniqueID() const { return _uniqueID; }
  State* Owner() const { return _owner; }
  StateMachine* Machine() const { return _machine; }

  virtual void StateEntry() {}
  virtual void StateUpdate() {}
  virtual void StateExit() {}
  // At every SetEnabled of the machine, whichever state is current.
  virtual void OnStateMachineEnabled() {}
  virtual void OnStateMachineDisabled() {}

 private:
  friend class Schematic::MachineBuilder;

  std::string _uniqueID;
  State* _owner = nullptr;
  StateMachine* _machine = nullptr;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
