#pragma once

#include "statemachines/TransitionRunner.h"
#include "statemachines/visual/Parameter.h"
#include "statemachines/visual/State.h"
#include "statemachines/visual/StateMachineExceptions.h"

namespace Tevo::Components::VisualStateMachine::Instance {

/// A machine built from a schematic; see StateMachineSchematicContainer. It starts in its initial state without having
/// entered it, and does nothing while it is disabled.
class StateMachine final : private TransitionRunner<Transition, StateMachineTransitionLoopException> {
 public:
  ~StateMachine();

  const std::string& ID() const { return _id; }
  State* CurrentState() const { return _currentState; }

  /// Tells every parameter and then every behaviour. Neither checks the transitions nor leaves the current state.
  void SetEnabled(bool enabled);
  /// Takes every transition that holds now.
  void Evaluate() { CheckForTransitions(); }
  /// Updates the current state. However many parameters change meanwhile, one check follows.
  void Update();
  /// Takes back every trigger that is set.
  void ResetTriggers();

  // Null, with an error line, when there is none or it is of another class.
  State* GetState(std::string_view id) const;
  Parameter* GetParameter(std::string_view name) const;
  template <class T>
  T* GetState(std::string_view id) const {
    return Cast<T>(GetState(id), "State", id);
  }
  template <class T>
  T* GetParameter(std::string_view name) const {
    return Cast<T>(GetParameter(name), "Parameter", name);
  }

  template <class T>
  std::vector<T*> GetBehaviours() const {
    std::vector<T*> found;
    for (const auto& state : _states)
      for (T* behaviour : state->GetBehaviours<T>()) found.push_back(behaviour);
    return found;
  }

  /// Logs every change of state.
  bool EnableHistoryLogging = false;

 private:
  friend class Schematic::MachineBuilder;
  StateMachine() = default;

  bool IsOpen() const override { return _isEnabled; }
  const std::string& NameInMessages() const override { return _id; }
  Transition* FindTransition() override;
  void Leave(Transition& transition) override;
  void Enter(Transition& transition) override;
  void Consume(Transition& transition) override;
  void UpdateCurrentState() override;

  template <class T>
  T* Cast(MachinePart* part, std::string_view kind, std::string_view name) const {
    T* match = dynamic_cast<T*>(part);
    if (part && !match) ReportWrongType(kind, name, typeid(T));
    return match;
  }
  void ReportWrongType(std::string_view kind, std::string_view name, const std::type_info& wanted) const;
  void LogHistory(std::string_view change) const;

  std::string _id;
  std::vector<std::shared_ptr<Parameter>> _parameters;
  std::vector<std::shared_ptr<State>> _states;
  State* _currentState = nullptr;
  bool _isEnabled = false;
};

}  // namespace Tevo::Components::VisualStateMachine::Instance
