/*
 * Declares the tests that guard a transition. A condition answers IsMet while transitions are
 * being checked and may use up its input in OnTransitionOccured; TriggerCondition does so by
 * resetting its trigger.
 */
#pragma once

#include "statemachines/visual/MachinePart.h"

namespace Tevo::Components::VisualStateMachine::Instance {

class Condition : public MachinePart {
 public:
  static void Describe(TypeBuilder<Condition>& type);

  const std::string& ID() const { return _id; }
  // May be asked without the transition being taken, so using up an input belongs in
  // OnTransitionOccured.
  virtual bool IsMet() const = 0;
  /// The transition that holds it was taken, and the new state entered.
  virtual void OnTransitionOccured() = 0;

 private:
  friend class Schematic::MachineBuilder;

  std::string _id;
};

class TriggerCondition : public Condition {
 public:
  static void Describe(TypeBuilder<TriggerCondition>& type);

  bool IsMet() const override;
  void OnTransitionOccured() override;

 private:
  std::shared_ptr<TriggerParameter> _inputParameter;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
