/*
 * Describes a city palette as an asset whose fields are the members it inherits from `City`.
 * `City` is not registered as a base here, so each member is listed by hand, and a new one stays
 * out of the description until it gets a line. `ModelMesh` copies the `City` part into its orders,
 * while `SkyMaterial` reads colours straight from the asset.
 */
#include "art/assets/CityPalette.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void CityPalette::Describe(TypeBuilder<CityPalette>& type) {
  type.Base<Asset>();
  type.Field("SkyTop", &City::SkyTop);
  type.Field("SkyLow", &City::SkyLow);
  type.Field("Fog", &City::Fog);
  type.Field("SunGlow", &City::SunGlow);
  type.Field("Shade", &City::Shade);
  type.Field("Pavement", &City::Pavement);
  type.Field("TrackBed", &City::TrackBed);
  type.Field("Lawn", &City::Lawn);
  type.Field("Walls", &City::Walls);
  type.Field("GroundFloor", &City::GroundFloor);
  type.Field("Roof", &City::Roof);
  type.Field("Leaves", &City::Leaves);
  type.Field("Livery", &City::Livery);
  type.Field("LiveryDip", &City::LiveryDip);
  type.Field("Heights", &City::Heights);
  type.Field("Roofs", &City::Roofs);
  type.Field("Windows", &City::Windows);
  type.Field("Trims", &City::Trims);
  type.Field("Trees", &City::Trees);
  type.Field("Ornament", &City::Ornament);
  type.Field("Bridges", &City::Bridges);
  type.Field("Stations", &City::Stations);
  type.Field("Markets", &City::Markets);
  type.Field("Yards", &City::Yards);
  type.Field("Birds", &City::Birds);
  type.Field("Landmarks", &City::Landmarks);
  type.Field("Hills", &City::Hills);
}

}  // namespace Tevo::Art
