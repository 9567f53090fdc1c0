#pragma once

#include "core/systems/NamedAsset.h"
#include "platform/audio/fwd.h"
#include "track/themes/BackgroundLayer.h"

namespace Tevo::Vaskor {

/// All that makes the track look like one city.
class ThemeConfig : public Common::KeyAsset {
 public:
  static void Describe(TypeBuilder<ThemeConfig>& type);

  Handle<Tevo::Theme> Theme;
  Handle<BoundaryConfig> Boundaries;
  /// The template of the guard and his dog.
  Handle<SceneObject> Enemies;
  /// The material of the lamps that a train blinks with.
  Handle<Material> Lights;
  std::vector<Handle<ThemeEffect>> ThemeEffects;
  /// What is heard in a run there; without it, the game's own theme.
  Handle<AudioClip> Music;

  Color RollDirtRockColor;
  Color RollDirtDustColorMin;
  Color RollDirtDustColorMax;

  Color FogColor;
  float FogStartDistance = 0;
  float FogEndDistance = 0;

  /// How far ahead of the runner the background stands.
  float DistanceFromPlayer = 1000;
  Handle<Material> Skybox;
  /// Where the background layers start and end along x.
  Vector2 Limits;
  std::vector<BackgroundLayer> BackgroundLayers;

  void ApplyRenderSettings() const;
};

}  // namespace Tevo::Vaskor
