#pragma once

#include "platform/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Components::Settings {

/// Marks an object as belonging to the settings. It has no behaviour.
class SettingsBehaviour : public Component {};

}  // namespace Tevo::Components::Settings
