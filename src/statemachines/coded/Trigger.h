#pragma once

#include <string>

#include "statemachines/fwd.h"

namespace Tevo::Components::StateMachines {

/// A latch: once set it stays so until a transition that requires it is taken, or somebody resets it.
class Trigger {
 public:
  Trigger(StateMachine* machine, std::string name);
  Trigger(const Trigger&) = delete;

  bool IsSet() const { return _isSet; }
  /// Changes the value without making the machine check.
  void SetIsSet(bool isSet) { _isSet = isSet; }

  void Set() { ChangeState(true); }
  void Reset() { ChangeState(false); }
  /// A real change makes the machine check its transitions at once.
  void ChangeState(bool isSet);

  const std::string Name;
  StateMachine* const ParentStateMachine;

 private:
  bool _isSet = false;
};

}  // namespace Tevo::Components::StateMachines
