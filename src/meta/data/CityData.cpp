/*
 * Describes the world map's data for loading: the cities with their places and themes, the cities
 * featured for a time, and the settings of the map itself. It holds no lookups; a featured city
 * names its city by ID and shares its time slot with others through a pointer.
 */
#include "meta/data/CityData.h"

#include "meta/Describing.h"
#include "meta/data/ProductData.h"
#include "meta/data/TimeSlotData.h"

namespace Tevo::Vaskor::Meta::Data {

// Both angles are required, so a place cannot silently fall back to 0, 0, which is the pole.
void AngleCoordinatesData::Describe(TypeBuilder<AngleCoordinatesData>& type) {
  type.Field("xCoordinate", &AngleCoordinatesData::X, Required{});
  type.Field("yCoordinate", &AngleCoordinatesData::Y, Required{});
}

void CityData::Describe(TypeBuilder<CityData>& type) {
  type.Field("id", &CityData::ID, JsonKey{});
  type.Field("isActive", &CityData::IsActive, Required{});
  type.Field("angleCoordinates", &CityData::AngleCoordinates, Required{});
  type.Field("assetBundle", &CityData::AssetBundle, Required{});
  // Not marked as required, so a city may come without a product.
  type.Field("unlockProduct", &CityData::UnlockProduct, JsonSerializeKeyOnly{});
}

void FeatureCityData::Describe(TypeBuilder<FeatureCityData>& type) {
  type.Field("featuredCityID", &FeatureCityData::FeaturedCityID, Required{});
  // Written by key only, so the slot's times are not repeated within the featured city.
  type.Field("timeSlot", &FeatureCityData::TimeSlot, Required{}, JsonSerializeKeyOnly{});
}

void CityDataCollection::Describe(TypeBuilder<CityDataCollection>& type) {
  type.Attributes(ValidatableData{});
  type.Field("mapCityData", &CityDataCollection::CityData, Required{});
  type.Field("featuredCityData", &CityDataCollection::FeaturedCityData, Required{});
  type.Field("worldMapActive", &CityDataCollection::WorldMapActive, Required{});
  type.Field("fallbackBundledCityID", &CityDataCollection::FallbackBundledCityID, Required{});
  // Zero is allowed, a negative duration is not.
  type.Field("temporaryOwnedDurationSeconds", &CityDataCollection::TemporaryOwnedDurationSeconds, Required{},
             MinimumValue{0});
}

}  // namespace Tevo::Vaskor::Meta::Data
