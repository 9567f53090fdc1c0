#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// The base of effects that stand still while the run is paused.
class PausableEffect : public Component {
 public:
  static void Describe(TypeBuilder<PausableEffect>& type);

 protected:
  PausableEffect() = default;

  bool IsPaused() const;

 private:
  /// May be missing.
  Handle<Common::BoolVariable> _runPaused;
};

/// Keeps the shaders' "_RotationTime" going, by which pickups spin.
class EffectsController : public PausableEffect {
 private:
  void HandleFrame() override;

  float _rotationTime = 0;
};

/// Scrolls the texture of the renderer on its object.
class TextureOffsetAnimation : public PausableEffect {
 public:
  static void Describe(TypeBuilder<TextureOffsetAnimation>& type);

 private:
  void HandleWake() override;
  void HandleFrame() override;

  Vector2 _speed;
  Vector2 _offset;
  Handle<Renderer> _renderer;
};

}  // namespace Tevo::Vaskor
