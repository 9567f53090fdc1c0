#pragma once

#include "statemachines/visual/StateBehaviour.h"
#include "statemachines/visual/Transition.h"

namespace Tevo::Components::VisualStateMachine::Instance {

class State : public MachinePart {
 public:
  static void Describe(TypeBuilder<State>& type);

  /// Its name in the schematic.
  const std::string& ID() const { return _id; }
  virtual std::string ToString() const { return _id; }

  template <class T = StateBehaviour>
  std::vector<T*> GetBehaviours() const {
    std::vector<T*> found;
    for (const auto& behaviour : _behaviours)
      if (T* match = dynamic_cast<T*>(behaviour.get())) found.push_back(match);
    return found;
  }
  /// The first one, or null.
  const Transition* GetTransitionTo(std::string_view targetStateID) const;

 protected:
  // Each runs before the same hook of the behaviours.
  virtual void OnEntry() {}
  virtual void OnExit() {}
  virtual void OnUpdate() {}

 private:
  friend class Schematic::MachineBuilder;
  friend class StateMachine;

  std::string _id;
  std::vector<Transition> _transitions;
  std::vector<std::shared_ptr<StateBehaviour>> _behaviours;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
