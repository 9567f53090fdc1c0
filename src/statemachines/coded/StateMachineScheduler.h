#pragma once

#include <memory>
#include <vector>

#include "core/singletons/SingletonComponent.h"
#include "statemachines/fwd.h"

namespace Tevo::Components::StateMachines {

/// Updates machines once a frame, in the order registered, for owners that do not do it themselves.
class StateMachineScheduler : public Utilities::SingletonComponent<StateMachineScheduler> {
 public:
  static void Describe(TypeBuilder<StateMachineScheduler>& type);

  void RegisterStateMachine(std::shared_ptr<StateMachine> machine);
  void UnregisterStateMachine(const std::shared_ptr<StateMachine>& machine) { std::erase(_machines, machine); }
  bool IsRegistered(const std::shared_ptr<StateMachine>& machine) const;
  int RegisteredMachinesCount() const { return static_cast<int>(_machines.size()); }
  /// Null for an index outside the list.
  std::shared_ptr<StateMachine> GetRegisteredMachine(int index) const;

 private:
  void HandleFrame() override;

  std::vector<std::shared_ptr<StateMachine>> _machines;
};

}  // namespace Tevo::Components::StateMachines
