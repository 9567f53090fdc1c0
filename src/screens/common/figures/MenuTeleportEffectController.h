#pragma once

#include <optional>

#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "visuals/effects/TeleportEffectHelper.h"

namespace Tevo::Vaskor {

class MenuCharacter;

/// Shows a board's teleport on a menu character. Events of the preview's animation start and end it.
class MenuTeleportEffectController : public Component {
 public:
  static void Describe(TypeBuilder<MenuTeleportEffectController>& type);

  const Handle<MenuCharacter>& Character() const { return _character; }

  virtual void Initialize(MenuCharacter* character);
  virtual void Cleanup() = 0;
  /// Ignored during a teleport.
  virtual void TeleportStart() = 0;
  virtual void TeleportEnd() = 0;

 protected:
  void EnterState(TeleportEffectState state);
  /// The character and the board.
  void ShowRider(bool isShown) const;
  Vector3 WarpPosition() const;

  TeleportEffectHelper::Renderers _hoverboardRenderers;
  /// Seconds from `TeleportEnd` until he shows again.
  float _teleportEndDuration = 0.2f;

  TeleportEffectState _teleportState = TeleportEffectState::None;
  /// Seconds in that state.
  float _timer = 0;

 private:
  Handle<ModelAttachPointType> _warpAttachPoint;
  Handle<MenuCharacter> _character;
};

/// He shrinks into light, and comes back through a warp.
class DefaultMenuTeleportEffectController : public MenuTeleportEffectController {
 public:
  static void Describe(TypeBuilder<DefaultMenuTeleportEffectController>& type);

  void Cleanup() override;
  void TeleportStart() override;
  void TeleportEnd() override;

 private:
  void HandleFrame() override;

  void Restore();
  void SetShare(Vector3 share) const;

  Handle<Material> _teleportFXMaterial;
  Handle<SceneObject> _warpEffectTemplate;
  /// As a share of his size.
  Vector3 _endModelScale;
  float _teleportStartDuration = 0.15f;

  Handle<SceneObject> _warp;
  /// A screen may show him at any size.
  std::optional<Vector3> _fullScale;
  TeleportEffectHelper::Materials _hoverboardMaterialsCache;
  Tween _scaleTween;
};

/// He is hidden at once, with one warp where he leaves and another where he comes back.
class SimpleWarpsMenuTeleportEffectController : public MenuTeleportEffectController {
 public:
  static void Describe(TypeBuilder<SimpleWarpsMenuTeleportEffectController>& type);

  void Initialize(MenuCharacter* character) override;
  void Cleanup() override;
  void TeleportStart() override;
  void TeleportEnd() override;

 private:
  void HandleFrame() override;

  void ShowRiderAndShadow(bool isShown) const;
  void HideWarps() const;
  void PlayWarp(SceneObject& warp, const Quaternion& rotation) const;

  Handle<SceneObject> _startWarp;
  Handle<SceneObject> _endWarp;

  Quaternion _startWarpRotation;
  Quaternion _endWarpRotation;
};

/// The same, and every start steps the board and the effects on to the next colour of their texture.
class ColorChangingMenuTeleportEffectController : public SimpleWarpsMenuTeleportEffectController {
 public:
  static void Describe(TypeBuilder<ColorChangingMenuTeleportEffectController>& type);

  void Initialize(MenuCharacter* character) override;
  void Cleanup() override;
  void TeleportStart() override;

 private:
  int _colorCount = 1;
  TeleportEffectHelper::Renderers _effectRenderers;
  bool _offsetInXAxis = true;

  ColorCells _affectedMaterials;
};

}  // namespace Tevo::Vaskor
