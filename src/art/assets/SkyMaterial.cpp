/*
 * Passes five palette colours to the sky's shader, each with 1 as its fourth component. The
 * horizon takes the fog's colour, so the two match. Without a palette, no values are set.
 */
#include "art/assets/SkyMaterial.h"

#include "art/assets/CityPalette.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void SkyMaterial::Describe(TypeBuilder<SkyMaterial>& type) {
  type.Base<Material>();
  type.Field("Palette", &SkyMaterial::Palette);
}

void SkyMaterial::Generate(ShaderValues& values) const {
  if (!Palette) return;
  values.Vectors["_SkyTop"] = {Rgb(Palette->SkyTop), 1};
  values.Vectors["_SkyLow"] = {Rgb(Palette->SkyLow), 1};
  values.Vectors["_Horizon"] = {Rgb(Palette->Fog), 1};
  values.Vectors["_SunGlow"] = {Rgb(Palette->SunGlow), 1};
  values.Vectors["_Shade"] = {Palette->Shade, 1};
}

}  // namespace Tevo::Art
