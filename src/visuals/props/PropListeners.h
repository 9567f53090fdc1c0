#pragma once

#include "visuals/animation/CharacterAnimationEventHandler.h"
#include "visuals/meshes/BlendShapeListener.h"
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

/// Passes the events of the model's animation on to designer events of a prop.
class PropAnimationEventListener : public Component,
                                   public ICharacterAnimationProp,
                                   public ICharacterAnimationEventListener {
 public:
  static void Describe(TypeBuilder<PropAnimationEventListener>& type);

  void Initialize(CharacterGraphics& characterGraphics) override { Refresh(characterGraphics); }
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override {}
  void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) override;

 private:
  std::vector<CharacterAnimationEventHandler> _eventHandlers;
};

/// Lets the model's animation drive the blend shapes of a prop.
class PropBlendShapeListener : public BlendShapeListener, public ICharacterAnimationProp {
 public:
  void Initialize(CharacterGraphics& characterGraphics) override { Refresh(characterGraphics); }
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override {}
};

}  // namespace Tevo::Vaskor
