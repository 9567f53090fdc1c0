#pragma once

#include <string_view>

#include "platform/animation/AnimatorBehaviour.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

enum class ParameterSetMode { OnStateMachineEnter, OnStateEnter, OnStateExit };
enum class StateMachineMessage { OnStateEnter, OnStateExit };

namespace AnimatorBehaviourUtility {

/// The first layer always is; any other while it has weight.
bool IsLayerActive(const Animator& animator, int layer);

}  // namespace AnimatorBehaviourUtility

}  // namespace Tevo::Vaskor
