#pragma once

#include "platform/base/Errors.h"
#include "statemachines/fwd.h"

namespace Tevo::Components::VisualStateMachine {

struct StateMachineException : Error {
  using Error::Error;
  StateMachineException() : Error("Exception occurred in State Machine.") {}
};

/// A schematic names a class, state or object that is not there.
struct StateMachineInstantiationException : StateMachineException {
  using StateMachineException::StateMachineException;
};

struct StateMachineTransitionLoopException : StateMachineException {
  using StateMachineException::StateMachineException;
};

}  // namespace Tevo::Components::VisualStateMachine
