/*
 * Keeps a list of shared state machines and updates them once a frame. Registration keeps nulls
 * and duplicates out, so HandleFrame can call Update without a null test.
 */
#include "statemachines/coded/StateMachineScheduler.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"
#include "statemachines/coded/StateMachine.h"

namespace Tevo::Components::StateMachines {

void StateMachineScheduler::Describe(TypeBuilder<StateMachineScheduler>& type) { type.Base<SingletonComponent>(); }

void StateMachineScheduler::RegisterStateMachine(std::shared_ptr<StateMachine> machine) {
  if (machine && !IsRegistered(machine)) _machines.push_back(std::move(machine));
}

bool StateMachineScheduler::IsRegistered(const std::shared_ptr<StateMachine>& machine) const {
  return std::find(_machines.begin(), _machines.end(), machine) != _machines.end();
}

std::shared_ptr<StateMachine> StateMachineScheduler::GetRegisteredMachine(int index) const {
  // The count is an int, so the index compares as signed: with two machines, -1 and 2 both give
  // null.
  return index >= 0 && index < RegisteredMachinesCount() ? _machines[index] : nullptr;
}

void StateMachineScheduler::HandleFrame() {
  // Walks a copy, because an update may register or unregister machines. If the first of three
  // removes the second, the copy still holds it, IsRegistered skips it and the third runs; a
  // machine added meanwhile waits for the next frame.
  for (const auto& machine : std::vector(_machines))
    if (IsRegistered(machine)) machine->Update();
}

}  // namespace Tevo::Components::StateMachines
