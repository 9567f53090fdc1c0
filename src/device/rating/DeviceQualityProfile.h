#pragma once

#include "device/fwd.h"

namespace Tevo::Common::DeviceRating {

/// Each is the highest rating that it serves.
enum class DeviceLevels { Unsupported = -1, VeryLow = 5, Low = 25, Medium = 50, High = 75, Fantastic = 100 };
enum class FPSCap { Uncapped, CapTo60, CapTo30 };

/// Visual extras that a weak device goes without. They combine as flags.
enum class Features {
  Particles_CharacterEffects = 1,
  Particles_CharacterTrails = 2,
  Particles_PickupGlow = 4,
  Shaders_ObjectRimlight = 16,
  Misc_PickupRotation = 32,
  WorldMap_VFX = 64,
  WorldMap_Animations = 128,
  Environment_Effects = 256,
  Environment_High_Poly = 512,
};

/// What the game asks of one class of devices.
class DeviceQualityProfile {
 public:
  static void Describe(TypeBuilder<DeviceQualityProfile>& type);

  DeviceLevels DeviceLevel() const { return _deviceLevel; }
  DeviceRating::FPSCap FPSCap() const { return _fpsCap; }
  /// An index for `RenderSettings::SetQualityLevel`; -1 changes nothing.
  int QualityLevel() const { return _qualityLevel; }
  /// True when it has any of the given ones.
  bool HasFeature(Features feature) const {
    return (static_cast<int>(_availableFeatures) & static_cast<int>(feature)) != 0;
  }

 private:
  DeviceLevels _deviceLevel = DeviceLevels::Low;
  Features _availableFeatures{};
  int _qualityLevel = -1;
  DeviceRating::FPSCap _fpsCap = FPSCap::Uncapped;
};

}  // namespace Tevo::Common::DeviceRating
