#pragma once

#include "audio/fwd.h"
#include "platform/ui/widgets/Control.h"

namespace Tevo::Components::Audio::UIAudioUtility {

/// Switches a control and those below it, and pales the pictures, texts and outlines below it while it is off.
void SetInteractable(Control& control, bool interactable);

}  // namespace Tevo::Components::Audio::UIAudioUtility
