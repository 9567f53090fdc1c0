#pragma once

#include <limits>
#include <optional>

#include "platform/maths/Color.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// With `Skybox`, every shader sees the values of the skybox material, and so can light things in the sky's colours.
enum class AmbientMode { Flat, Skybox };

/// What a picture may cost. Without a choice it has everything but smooth edges, which cost the most.
struct RenderQuality {
  /// Multiplies the distances at which meshes change to simpler levels; above 0.
  float DetailScale = 1;
  /// Without it, no mesh shows more detail than 280 units away, however near it is.
  bool FinestMeshes = true;
  /// How far ahead of the eye the world ends. Scenery that ignores its bend, such as a skyline, is drawn beyond.
  float ViewDistance = std::numeric_limits<float>::infinity();
  /// The share of the screen's width and height at which cameras that clear to the sky draw, from 0.1 to 1. What is
  /// drawn over them, such as the interface, stays crisp. Smooth edges need the full size, and so overrule it.
  float WorldScale = 1;
  /// Shaders are compiled with `SIMPLE` defined, and then leave out what a weak device can do without.
  bool SimpleShading = false;
  bool SmoothsEdges = false;
};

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

  /// Promises unbroken ground at this height. Where the world bends down, what sinks behind it is then not drawn.
  std::optional<float> GroundHeight;

  /// From 0, for the weakest devices, to 4, which has everything; others are clamped. It sets `Quality`.
  void SetQualityLevel(int level);
  RenderQuality Quality;
};

}  // namespace Platform
