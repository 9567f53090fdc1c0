/*
 * Registers the private fields of a quality profile by name; being a member, `Describe` can reach
 * them, and the class itself offers no setters.
 */
#include "device/rating/DeviceQualityProfile.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common::DeviceRating {

void DeviceQualityProfile::Describe(TypeBuilder<DeviceQualityProfile>& type) {
  type.Field("_deviceLevel", &DeviceQualityProfile::_deviceLevel);
  type.Field("_availableFeatures", &DeviceQualityProfile::_availableFeatures);
  type.Field("_qualityLevel", &DeviceQualityProfile::_qualityLevel);
  type.Field("_fpsCap", &DeviceQualityProfile::_fpsCap);
}

}  // namespace Tevo::Common::DeviceRating
