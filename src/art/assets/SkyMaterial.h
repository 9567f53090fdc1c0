#pragma once

#include "art/fwd.h"
#include "platform/rendering/Material.h"

namespace Tevo::Art {

/// A skybox in a city's colours. As the ambient light it also tints the shade and the rims of everything under it.
class SkyMaterial : public Material {
 public:
  static void Describe(TypeBuilder<SkyMaterial>& type);

  Handle<CityPalette> Palette;

 protected:
  void Generate(ShaderValues& values) const override;
};

}  // namespace Tevo::Art
