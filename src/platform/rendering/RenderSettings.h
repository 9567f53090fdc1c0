#pragma once

#include "platform/maths/Color.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// With `Skybox`, every shader sees the values of the skybox material, and so can light things in the sky's colours.
enum class AmbientMode { Flat, Skybox };

/// What surrounds all that is drawn.
struct RenderSettings {
  static RenderSettings& Current();

  Handle<Material> Skybox;
  AmbientMode Ambient = AmbientMode::Skybox;
  Color AmbientColor = Colors::Grey;

  /// Grows evenly between the two distances.
  bool Fog = false;
  Color FogColor = Colors::Grey;
  float FogStartDistance = 0, FogEndDistance = 300;

  /// Level 0 leaves edges jagged; any other smooths them.
  int QualityLevel = 2;
};

}  // namespace Platform
