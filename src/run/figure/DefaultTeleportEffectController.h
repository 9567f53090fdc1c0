#pragma once

#include "platform/tween/Tween.h"
#include "run/figure/TeleportEffectController.h"

namespace Tevo::Vaskor {

class CharacterGraphicsController;

/// The runner shrinks into light in his old lane, and a warp opens in the new one.
class DefaultTeleportEffectController : public TeleportEffectController {
 public:
  static constexpr std::string_view ParamFloat_GameSpeed = "GameSpeed";

  static void Describe(TypeBuilder<DefaultTeleportEffectController>& type);

  void Initialize(CharacterInfo* character) override;
  void Cleanup() override;

 private:
  void OnLaneChangingStarted(int direction) override;
  void OnLaneChangingFinished() override;
  void HandleFrame() override;

  SceneObject& Model() const;
  void SwellMaterial() const;
  void PlayWarp() const;
  void EndEffect();

  /// Has a float "_Offset".
  Handle<Material> _teleportFXMaterial;
  /// Has an animator, and returns to its pool by itself.
  Handle<SceneObject> _warpEffectTemplate;
  /// From the runner's speed to the warp's.
  float _warpSpeedScale = 0.01f;
  /// Seconds from the end of the lane change to the warp.
  float _warpPlayOffset = -0.01f;
  Vector3 _endModelScale;

  TeleportEffectHelper::Materials _hoverboardMaterialsCache;
  Handle<Animator> _warpEffectAnimator;
  TeleportEffectHelper::Renderers _hoverboardRenderers;
  float _teleportDuration = 0;
  Tween _scaleTween;
  Handle<CharacterGraphicsController> _characterGraphics;
};

}  // namespace Tevo::Vaskor
