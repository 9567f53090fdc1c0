#pragma once

#include <limits>

#include "events/fwd.h"
#include "platform/maths/Color.h"

namespace Tevo::Components::AnimationEvents::AnimationEventsConstants {

/// The operation that a clip event names to reach the AnimationEventsHandler.
inline constexpr const char* AnimationEventFunctionName = "Animator_OnAnimationClipEvent";
inline constexpr float TimeMin = 0;
inline constexpr float TimeMax = std::numeric_limits<float>::infinity();

// For tools that draw a clip's events.
inline constexpr Color32 AlertButtonColor{100, 255, 100, 150};
inline constexpr Color32 SelectedListItemColor{111, 111, 111, 255};
inline constexpr Color32 UnselectedListItemColor{66, 66, 66, 255};
inline constexpr Color32 SelectedTickColor{255, 255, 255, 255};
inline constexpr Color32 UnselectedTickColor = SelectedListItemColor;

}  // namespace Tevo::Components::AnimationEvents::AnimationEventsConstants
