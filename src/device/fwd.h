/*
 * Declares the device classes by name, so that headers can hold pointers and references to them
 * without their definitions. The using-declarations at the end make three of them reachable from
 * `Vaskor` under their short names; `DebugGameSettings` is declared there directly.
 */
#pragma once

#include "core/fwd.h"

namespace Tevo::Components::Build::Environment {
class BuildEnvironment;
class ClientEnvironment;
class EnvironmentHandler;
}  // namespace Tevo::Components::Build::Environment

namespace Tevo::Components::Utilities::Device {
class DeviceQualityRating;
class FramerateTracker;
}  // namespace Tevo::Components::Utilities::Device

namespace Tevo::Components::Ads::Utility {
class ApplicationLifecycleManager;
}

namespace Tevo::Common::DeviceRating {
class DeviceQualityConfig;
class DeviceRatingSystem;
}  // namespace Tevo::Common::DeviceRating

namespace Tevo::Vaskor {

class DebugGameSettings;

using Common::DeviceRating::DeviceRatingSystem;
using Components::Ads::Utility::ApplicationLifecycleManager;
using Components::Utilities::Device::FramerateTracker;

}  // namespace Tevo::Vaskor
