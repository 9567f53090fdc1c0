/*
 * Registers the rating tables with the type builder and picks the quality profile for a rating.
 * The lookup reads `DeviceQualityProfiles` alone and returns a copy, so a caller's profile does
 * not change with the asset later.
 */
#include "device/rating/DeviceQualityConfig.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common::DeviceRating {

void RatedDevice::Describe(TypeBuilder<RatedDevice>& type) {
  type.Field("_name", &RatedDevice::Name);
  type.Field("_model", &RatedDevice::Model);
  type.Field("_rating", &RatedDevice::Rating);
}

void RatingBounds::Describe(TypeBuilder<RatingBounds>& type) {
  type.Field("_boundary", &RatingBounds::Boundary);
  type.Field("_rating", &RatingBounds::Rating);
}

void RatedModel::Describe(TypeBuilder<RatedModel>& type) {
  type.Field("_model", &RatedModel::Model);
  type.Field("_rating", &RatedModel::Rating);
}

void RatedGpu::Describe(TypeBuilder<RatedGpu>& type) {
  type.Field("_name", &RatedGpu::Name);
  type.Field("_ratedModels", &RatedGpu::RatedModels);
}

void DeviceQualityConfig::Describe(TypeBuilder<DeviceQualityConfig>& type) {
  type.Base<Asset>();
  type.Field("_deviceQualityProfiles", &DeviceQualityConfig::DeviceQualityProfiles);
  type.Field("_androidDevices", &DeviceQualityConfig::AndroidDevices);
  type.Field("_cpuCoresRatings", &DeviceQualityConfig::CpuCoresRatings);
  type.Field("_gpus", &DeviceQualityConfig::Gpus);
  type.Field("_gpuMemoryRatings", &DeviceQualityConfig::GpuMemoryRatings);
  type.Field("_systemMemoryRatings", &DeviceQualityConfig::SystemMemoryRatings);
  type.Field("_textureSizeRatings", &DeviceQualityConfig::TextureSizeRatings);
  type.Field("_androidApiLevels", &DeviceQualityConfig::AndroidApiLevels);
}

DeviceQualityProfile DeviceQualityConfig::FindQualityProfile(int rating) const {
  // Takes the first level at or above the rating and not the closest, which is why the list must
  // run from weak to strong. With levels 5, 25, 50, 75 and 100, a rating of 60 gets the 75 profile
  // and 25 still gets the 25 one.
  for (const DeviceQualityProfile& profile : DeviceQualityProfiles)
    if (static_cast<int>(profile.DeviceLevel()) >= rating) return profile;
  for (const DeviceQualityProfile& profile : DeviceQualityProfiles)
    if (profile.DeviceLevel() == DeviceLevels::VeryLow) return profile;
  // `std::ranges::min` needs at least one element, so an empty list must leave before it; the
  // default profile has level `Low` and no features.
  if (DeviceQualityProfiles.empty()) return {};
  return std::ranges::min(DeviceQualityProfiles, {}, &DeviceQualityProfile::DeviceLevel);
}

}  // namespace Tevo::Common::DeviceRating
