#pragma once

#include <memory>
#include <string>
#include <vector>

#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

/// A place on the globe, in degrees.
struct AngleCoordinatesData {
  static void Describe(TypeBuilder<AngleCoordinatesData>& type);

  float X = 0;  ///< Down from the north pole.
  float Y = 0;  ///< Around the axis, westwards.
};

struct CityData {
  static void Describe(TypeBuilder<CityData>& type);

  std::string ID;
  bool IsActive = false;
  AngleCoordinatesData AngleCoordinates;
  /// The city's theme.
  std::string AssetBundle;
  std::shared_ptr<ProductData> UnlockProduct;
};

/// A city that is free to run in for a time.
struct FeatureCityData {
  static void Describe(TypeBuilder<FeatureCityData>& type);

  std::string FeaturedCityID;
  std::shared_ptr<TimeSlotData> TimeSlot;
};

struct CityDataCollection {
  static void Describe(TypeBuilder<CityDataCollection>& type);

  std::vector<std::shared_ptr<Data::CityData>> CityData;
  std::vector<FeatureCityData> FeaturedCityData;
  bool WorldMapActive = false;
  /// The city whose theme ships with the game.
  std::string FallbackBundledCityID;
  int TemporaryOwnedDurationSeconds = 0;
};

}  // namespace Tevo::Vaskor::Meta::Data
