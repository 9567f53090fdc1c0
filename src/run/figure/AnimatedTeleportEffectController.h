#pragma once

#include "run/figure/TeleportEffectController.h"

namespace Tevo::Vaskor {

/// The runner is hidden, and this object's animation stands in for him.
class AnimatedTeleportEffectController : public TeleportEffectController {
 public:
  static constexpr std::string_view ParamFloat_GameSpeed = "GameSpeed";
  static constexpr std::string_view ParamTrigger_LaneChangingStarted = "LaneChangingStarted";
  static constexpr std::string_view ParamInteger_Direction = "Direction";

  static void Describe(TypeBuilder<AnimatedTeleportEffectController>& type);

  void Initialize(CharacterInfo* character) override;
  void Cleanup() override;

 protected:
  void OnLaneChangingStarted(int direction) override;

  /// Those of the current board when it is left empty.
  TeleportEffectHelper::Renderers _hoverboardRenderers;

 private:
  /// He comes back by the clock.
  void OnLaneChangingFinished() override {}
  void HandleFrame() override;
  void HandleLateFrame() override;

  void ShowRunner(bool isShown) const;
  void EndEffect();

  /// Its first layer plays the vanishing.
  Handle<Animator> _animator;
  /// From the runner's speed to "GameSpeed".
  float _gameSpeedMultiplier = 0.1f;
  bool _reparentToCharacter = true;
  Vector3 _positionOffset;
  /// The part that shows him coming back, which is kept at his height.
  Handle<SceneObject> _endEffect;
  /// Seconds before the vanishing may count as over, and from then until he is back.
  float _minAnimationWaitTime = 0.05f;
  float _endTime = 0.2f;

  Vector3 _startPos;
};

/// The same, and with every teleport the board and the effect take another of the colours of their texture.
class ColorChangingTeleportEffectController : public AnimatedTeleportEffectController {
 public:
  static void Describe(TypeBuilder<ColorChangingTeleportEffectController>& type);

  void Initialize(CharacterInfo* character) override;

 private:
  void OnLaneChangingStarted(int direction) override;

  int _colorCount = 1;
  TeleportEffectHelper::Renderers _effectRenderers;
  bool _offsetInXAxis = true;

  ColorCells _affectedMaterials;
};

}  // namespace Tevo::Vaskor
