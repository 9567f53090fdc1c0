/*
 * Holds the look of a theme and writes its sky, fog and background distance to the global render
 * settings and shaders. Those are shared state: what one theme sets stays until something else
 * replaces it, so a call writes the whole group and not just what differs.
 */
#include "track/themes/ThemeConfig.h"

#include "platform/audio/AudioClip.h"
#include "platform/rendering/Material.h"
#include "platform/rendering/RenderSettings.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/BoundaryConfig.h"
#include "track/themes/ThemeEffect.h"
#include "world/themes/Theme.h"

namespace Tevo::Vaskor {

void ThemeConfig::Describe(TypeBuilder<ThemeConfig>& type) {
  type.Base<KeyAsset>();
  type.Field("Theme", &ThemeConfig::Theme);
  type.Field("Boundaries", &ThemeConfig::Boundaries);
  type.Field("Enemies", &ThemeConfig::Enemies);
  type.Field("Lights", &ThemeConfig::Lights);
  type.Field("ThemeEffects", &ThemeConfig::ThemeEffects);
  type.Field("Music", &ThemeConfig::Music);
  type.Field("RollDirtRockColor", &ThemeConfig::RollDirtRockColor);
  type.Field("RollDirtDustColorMin", &ThemeConfig::RollDirtDustColorMin);
  type.Field("RollDirtDustColorMax", &ThemeConfig::RollDirtDustColorMax);
  type.Field("FogColor", &ThemeConfig::FogColor);
  type.Field("FogStartDistance", &ThemeConfig::FogStartDistance);
  type.Field("FogEndDistance", &ThemeConfig::FogEndDistance);
  type.Field("DistanceFromPlayer", &ThemeConfig::DistanceFromPlayer);
  type.Field("Skybox", &ThemeConfig::Skybox);
  type.Field("Limits", &ThemeConfig::Limits);
  type.Field("BackgroundLayers", &ThemeConfig::BackgroundLayers);
}

void ThemeConfig::ApplyRenderSettings() const {
  RenderSettings& settings = RenderSettings::Current();
  settings.Ambient = AmbientMode::Skybox;
  settings.Skybox = Skybox;
  settings.Fog = true;
  settings.FogColor = FogColor;
  settings.FogStartDistance = FogStartDistance;
  settings.FogEndDistance = FogEndDistance;
  settings.GroundHeight = -5;  // A little below the rails, as bridges have water under them.

  // Starting from the first layer and not from 0 matters when all offsets are above 0: 50 and 120
  // must give 50.
  float nearest = BackgroundLayers.empty() ? 0 : BackgroundLayers.front().Offset.z;
  for (const BackgroundLayer& layer : BackgroundLayers) nearest = std::min(nearest, layer.Offset.z);
  // With a distance of 1000, a nearest offset of 50 makes 1050 and one of -30 makes 970, while no
  // layers leave 1000.
  Shader::SetGlobalFloat("_BGDistanceFromPlayer", DistanceFromPlayer + nearest);
}

}  // namespace Tevo::Vaskor
