#pragma once

#include "visuals/effects/PausableEffect.h"

namespace Tevo::Vaskor {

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
