#pragma once

#include "statemachines/visual/StateBehaviour.h"
#include "statemachines/visual/StateMachine.h"

namespace Tevo::Vaskor {

/// Forgets, as its state is entered, the signals that came when no transition waited for them. A pause that is asked
/// for in the step of a death would otherwise freeze the run after the revive.
class ResetTriggersBehaviour : public Components::VisualStateMachine::Instance::StateBehaviour {
 public:
  void StateEntry() override { Machine()->ResetTriggers(); }
};

}  // namespace Tevo::Vaskor
