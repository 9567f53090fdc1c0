#pragma once

#include <string>
#include <vector>

#include "device/rating/DeviceQualityProfile.h"
#include "platform/objects/Asset.h"

namespace Tevo::Common::DeviceRating {

struct RatedDevice {
  static void Describe(TypeBuilder<RatedDevice>& type);

  std::string Name;
  /// A part of the model's text.
  std::string Model;
  int Rating = 0;
};

struct RatingBounds {
  static void Describe(TypeBuilder<RatingBounds>& type);

  int Boundary = 0;
  int Rating = 0;
};

struct RatedModel {
  static void Describe(TypeBuilder<RatedModel>& type);

  std::string Model;
  int Rating = 0;
};

struct RatedGpu {
  static void Describe(TypeBuilder<RatedGpu>& type);

  std::string Name;
  std::vector<RatedModel> RatedModels;
};

class DeviceQualityConfig : public Asset {
 public:
  static void Describe(TypeBuilder<DeviceQualityConfig>& type);

  /// The first profile that reaches the rating; else the `VeryLow` one, else the lowest, else a default one.
  DeviceQualityProfile FindQualityProfile(int rating) const;

  /// From weak to strong.
  std::vector<DeviceQualityProfile> DeviceQualityProfiles;
  /// Phones that their score would rate wrongly. The first match counts.
  std::vector<RatedDevice> AndroidDevices;

  // Tables for those who tune the ratings; the game does not read them.
  std::vector<RatingBounds> CpuCoresRatings, GpuMemoryRatings, SystemMemoryRatings, TextureSizeRatings,
      AndroidApiLevels;
  std::vector<RatedGpu> Gpus;
};

}  // namespace Tevo::Common::DeviceRating
