/*
 * Registers the state machine types with the type system in a single call: the JSON types, the
 * frame scheduler, the visual machine's parts, the schematic and graph types, and the adapters for
 * shared variables and event channels.
 */
#include "statemachines/StateMachinesTypes.h"

#include "json/JsonTypes.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/adapters/MachineAdapters.h"
#include "statemachines/coded/StateMachineScheduler.h"
#include "statemachines/graph/GenericGraph.h"
#include "statemachines/graph/MetaGraph.h"
#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/State.h"
#include "statemachines/visual/StateMachineSchematicContainer.h"

namespace Tevo {

void RegisterStateMachinesTypes() {
  using namespace Common;
  using namespace Components::GenericGraphEditor;
  using namespace Components::VisualStateMachine::Instance;
  using namespace Components::VisualStateMachine::Schematic;
  RegisterJsonTypes();
  // Named in full, as the coded machines have a State of their own: a using-directive for their
  // namespace would make State below ambiguous.
  Register<Components::StateMachines::StateMachineScheduler>();
  RegisterAll<State, StateBehaviour, TriggerParameter, TriggerCondition, StateMachineSchematicContainer>();
  RegisterAll<StateMachineSchematic, TargetMethod, GenericGraph, MetaNode>();
  RegisterAll<BoolVariableParameter, MonitorBoolVariableCondition, EventChannelTriggerParameter, EventRaiseBehaviour>();
}

}  // namespace Tevo
