#pragma once

#include <memory>

#include "core/systems/SystemAsset.h"
#include "run/fwd.h"
#include "statemachines/fwd.h"

namespace Tevo::Vaskor {

/// Owns the run's state machine. There is one: "@RunStateSystem".
class RunStateSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<RunStateSystem>& type);

  RunStateSystem();
  ~RunStateSystem() override;

  /// Builds and starts the machine. The scene "Main" must have loaded.
  void Initialize() override;
  bool IsRunning() const { return _stateMachine != nullptr; }
  /// Once in every fixed step.
  void Update();

  /// As the schematic names it; empty before the machine is built.
  std::string_view CurrentStateName() const;

 private:
  Handle<Components::VisualStateMachine::Instance::StateMachineSchematicContainer> _schematicContainer;

  std::unique_ptr<Components::VisualStateMachine::Instance::StateMachine> _stateMachine;
};

/// Lets a designer event announce that play has begun.
class RunStateHelper : public Asset {
 public:
  static void Describe(TypeBuilder<RunStateHelper>& type);

  void OnEnter();

 private:
  Handle<Common::EventChannel> _runStatePlayEnteredEvent;
};

}  // namespace Tevo::Vaskor
