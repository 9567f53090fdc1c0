#pragma once

#include "statemachines/visual/MachinePart.h"

namespace Tevo::Components::VisualStateMachine::Instance {

/// An input of a machine, which its conditions read.
class Parameter : public MachinePart {
 public:
  static void Describe(TypeBuilder<Parameter>& type);

  const std::string& Name() const { return _name; }
  const std::string& ID() const { return _id; }

 protected:
  // At every SetEnabled of the machine, also one that changes nothing.
  virtual void OnStateMachineEnabled() {}
  virtual void OnStateMachineDisabled() {}
  /// Makes the machine check its transitions at once.
  void NotifyParameterChanged();

 private:
  friend class Schematic::MachineBuilder;
  friend class StateMachine;

  std::string _name;
  std::string _id;
  StateMachine* _parentStateMachine = nullptr;
};

/// Stays set until a transition that waits for it is taken.
class TriggerParameter : public Parameter {
 public:
  static void Describe(TypeBuilder<TriggerParameter>& type);

  bool Value() const { return _value; }
  void Set();
  void Reset() { _value = false; }

 private:
  bool _value = false;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
