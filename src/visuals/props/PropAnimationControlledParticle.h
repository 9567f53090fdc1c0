#pragma once

#include "visuals/props/ICharacterAnimationProp.h"
#include "visuals/props/SimpleParticleEffectsController.h"

namespace Tevo::Vaskor {

/// Particles of a prop, which the model's animation switches on and off.
class PropAnimationControlledParticle : public SimpleParticleEffectsController, public ICharacterAnimationProp {
 public:
  void Initialize(CharacterGraphics& characterGraphics) override { Refresh(characterGraphics); }
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override {}
};

}  // namespace Tevo::Vaskor
