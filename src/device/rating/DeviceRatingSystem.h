#pragma once

#include <string>

#include "core/systems/SystemAsset.h"
#include "device/rating/DeviceQualityProfile.h"
#include "platform/events/Event.h"

namespace Tevo::Common::DeviceRating {

/// Rates the device once for each version of the game, and applies the quality profile that suits it.
class DeviceRatingSystem : public SystemAsset {
 public:
  static void Describe(TypeBuilder<DeviceRatingSystem>& type);
  static constexpr const char* kGameVersionKey = "deviceRating.GameVersion";
  static constexpr const char* kRatingKey = "deviceRating.Rating";

  void Initialize() override;
  /// Holds until the next launch. Feature components follow when they are next enabled.
  void SetDevicePerformanceRating(int level);
  void SetDevicePerformanceRating(DeviceLevels level) { SetDevicePerformanceRating(static_cast<int>(level)); }

  /// From 0 to 100.
  int DeviceRating() const { return _deviceRating; }
  // Reported to analytics; no separate ratings are made.
  int GpuQualityRating() const { return 0; }
  int CpuQualityRating() const { return 0; }
  bool HasSetRatingThisRun() const { return _hasSetRatingThisRun; }
  bool IsSupportedDevice() const { return _deviceRating > 0; }
  DeviceLevels DeviceLevel() const { return _currentProfile.DeviceLevel(); }
  bool HasFeature(Features feature) const { return _currentProfile.HasFeature(feature); }
  /// For the debug screen.
  std::string GetSystemInfo() const;

  /// The first rating of this installation has been stored.
  Event<> OnDeviceRatingSet;

 private:
  int RateDevice();
  int TryGetForcedDeviceRating() const;

  Handle<DeviceQualityConfig> _config;
  Handle<GameVersion> _version;
  Handle<Components::Utilities::Device::DeviceQualityRating> _deviceQualityRating;

  DeviceQualityProfile _currentProfile;
  int _deviceRating = 0;
  bool _hasSetRatingThisRun = false;
};

}  // namespace Tevo::Common::DeviceRating
