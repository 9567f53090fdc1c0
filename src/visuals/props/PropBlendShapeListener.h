#pragma once

#include "visuals/meshes/BlendShapeListener.h"
#include "visuals/props/ICharacterAnimationProp.h"

namespace Tevo::Vaskor {

/// Lets the model's animation drive the blend shapes of a prop.
class PropBlendShapeListener : public BlendShapeListener, public ICharacterAnimationProp {
 public:
  void Initialize(CharacterGraphics& characterGraphics) override { Refresh(characterGraphics); }
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override {}
};

}  // namespace Tevo::Vaskor
