#pragma once

#include "platform/base/Errors.h"
#include "statemachines/TransitionRunner.h"
#include "statemachines/coded/State.h"
#include "statemachines/coded/Trigger.h"

namespace Tevo::Components::StateMachines {

struct StateMachineTransitionLoopException : Error {
  using Error::Error;
};

/// A machine put together in code. Its states and triggers are plain members of whatever holds it, or of a subclass:
///
///     SimpleState _stopped{this, "StopState"}, _playing{this, "PlayState"};
///     Trigger _play{this, "PlayTrigger"};
///     …
///     _stopped.AddTransition(&_playing)->RequireTrigger(&_play);
///     InitialState.AddTransition(&_stopped);
///     Evaluate();
class StateMachine : private TransitionRunner<Transition, StateMachineTransitionLoopException> {
 public:
  explicit StateMachine(std::string name) : Name(std::move(name)) {}
  virtual ~StateMachine() = default;

  State* CurrentState() const { return _currentState; }
  /// Takes every transition that is valid now.
  void Evaluate() { CheckForTransitions(); }
  /// Updates the current state. However many triggers change meanwhile, one check follows.
  void Update() { UpdateAndCheck(); }

  const std::string Name;
  State InitialState{this, "InitialState"};

 private:
  const std::string& NameInMessages() const override { return Name; }
  Transition* FindTransition() override { return _currentState->GetValidTransitionOrNull(); }
  void Leave(Transition& transition) override { _currentState->Exit(transition); }
  void Enter(Transition& transition) override;
  void Consume(Transition& transition) override;
  void UpdateCurrentState() override { _currentState->Update(); }

  State* _currentState = &InitialState;
};

}  // namespace Tevo::Components::StateMachines
