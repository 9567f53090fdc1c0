#include "statemachines/StateMachinesTypes.h"

#include "json/JsonTypes.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/adapters/MachineAdapters.h"
#include "statemachines/clips/AnimationEventsHandler.h"
#include "statemachines/clips/AnimationSignals.h"
#include "statemachines/coded/StateMachineScheduler.h"
#include "statemachines/events/EventTrigger.h"
#include "statemachines/events/EventTypeLoader.h"
#include "statemachines/events/EventTypes.h"
#include "statemachines/graph/GenericGraph.h"
#include "statemachines/graph/MetaGraph.h"
#include "statemachines/invokers/AnimationEventInvokers.h"
#include "statemachines/invokers/ComponentEventInvoker.h"
#include "statemachines/invokers/ParticleSystemEventInvoker.h"
#include "statemachines/invokers/UIEventInvoker.h"
#include "statemachines/invokers/VisualEffectEventInvoker.h"
#include "statemachines/schematic/StateMachineSchematic.h"
#include "statemachines/visual/State.h"
#include "statemachines/visual/StateMachineSchematicContainer.h"

namespace Tevo {
namespace {

void RegisterMachines() {
  using namespace Common;
  using namespace Components::GenericGraphEditor;
  using namespace Components::VisualStateMachine::Instance;
  using namespace Components::VisualStateMachine::Schematic;
  Register<Components::StateMachines::StateMachineScheduler>();
  RegisterAll<State, StateBehaviour, TriggerParameter, TriggerCondition, StateMachineSchematicContainer>();
  RegisterAll<StateMachineSchematic, TargetMethod, GenericGraph, MetaNode>();
  RegisterAll<BoolVariableParameter, MonitorBoolVariableCondition, EventChannelTriggerParameter, EventRaiseBehaviour>();
}

void RegisterEvents() {
  using namespace Components::AnimationEvents;
  using namespace Components::Events;
  using Components::AssetCollections::AssetCollection;
  RegisterDerived<AnimationClipEventType, Asset>();
  RegisterDerived<AnimationClipEventTypeLoader, AssetCollection<AnimationClipEventType>>();
  RegisterAll<AnimationEventsHandler, AnimationEventBroadcaster, AnimatorEventRaiser, FinalizeBehaviour>();
  RegisterAll<AnimationEventInvoker, AnimatorEventInvoker, ComponentEventInvoker, ParticleSystemEventInvoker,
              UIEventInvoker, VisualEffectEventInvoker>();
  RegisterAll<BaseAnimationEventType, ComponentEventType, ParticleSystemEventType, UIEventType, VisualEffectEventType,
              ExecuteEventType, EventTrigger>();
  RegisterDerived<EventTypeLoader, AssetCollection<EventType>>();
}

}  // namespace

void RegisterStateMachinesTypes() {
  RegisterJsonTypes();
  RegisterMachines();
  RegisterEvents();
}

}  // namespace Tevo
