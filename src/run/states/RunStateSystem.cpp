/*
 * Builds the run's state machine from its schematic, evaluates it once, and then passes each
 * update on to it. Without a schematic an error goes to the console and the system stays not
 * running. A separate helper asset raises a channel when its operation is called.
 */
#include "run/states/RunStateSystem.h"

#include "core/channels/EventChannel.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "statemachines/visual/StateMachine.h"
#include "statemachines/visual/StateMachineSchematicContainer.h"

namespace Tevo::Vaskor {

RunStateSystem::RunStateSystem() = default;
RunStateSystem::~RunStateSystem() = default;

void RunStateSystem::Describe(TypeBuilder<RunStateSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_schematicContainer", &RunStateSystem::_schematicContainer);
}

void RunStateSystem::Initialize() {
  SystemAsset::Initialize();
  // A second call keeps the machine that is already there, with its current state.
  if (IsRunning()) return;
  if (!_schematicContainer)
    return Console::WriteError(
        "No reference to Schematic Container - this is required for the State Machine to function.");
  _stateMachine = _schematicContainer->Construct();
  if (_stateMachine) _stateMachine->Evaluate();
}

// Needs a built machine: call it only while IsRunning() is true.
void RunStateSystem::Update() { _stateMachine->Update(); }

std::string_view RunStateSystem::CurrentStateName() const {
  return _stateMachine ? std::string_view(_stateMachine->CurrentState()->ID()) : std::string_view();
}

void RunStateHelper::Describe(TypeBuilder<RunStateHelper>& type) {
  type.Base<Asset>();
  type.Field("_runStatePlayEnteredEvent", &RunStateHelper::_runStatePlayEnteredEvent);
  type.Operation("OnEnter", &RunStateHelper::OnEnter);
}

void RunStateHelper::OnEnter() { _runStatePlayEnteredEvent->Raise(); }

}  // namespace Tevo::Vaskor
