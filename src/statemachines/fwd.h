/*
 * Declares the state machine types without defining them, so that headers can use pointers and
 * references to them without the full includes. State, StateMachine and Transition each name two
 * distinct types, one for coded machines and one for visual ones.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Components::StateMachines {
class SimpleState;
class State;
class StateMachine;
class Transition;
class Trigger;
}  // namespace Tevo::Components::StateMachines

namespace Tevo::Components::VisualStateMachine::Instance {
class Condition;
class Parameter;
class State;
class StateBehaviour;
class StateMachine;
class StateMachineSchematicContainer;
class Transition;
class TriggerParameter;
}  // namespace Tevo::Components::VisualStateMachine::Instance

namespace Tevo::Components::VisualStateMachine::Schematic {
class MachineBuilder;
struct StateMachineSchematic;
}  // namespace Tevo::Components::VisualStateMachine::Schematic
