/*
 * Declares a prop component that listens to animation events. `Initialize` and `Refresh` register
 * it with the animator's triggers, which then report through `OnEventTriggered`.
 */
#pragma once

#include "platform/objects/Component.h"
#include "visuals/animation/CharacterAnimationEventHandler.h"
#include "visuals/props/ICharacterAnimationProp.h"

namespace Tevo::Vaskor {

/// Passes the events of the model's animation on to designer events of a prop.
class PropAnimationEventListener : public Component,
                                   public ICharacterAnimationProp,
                                   public ICharacterAnimationEventListener {
 public:
  static void Describe(TypeBuilder<PropAnimationEventListener>& type);

  // First hookup and renewal are the same work, so the animator must already be available here.
  void Initialize(CharacterGraphics& characterGraphics) override { Refresh(characterGraphics); }
  void Refresh(CharacterGraphics& characterGraphics) override;
  void Cleanup() override {}
  void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) override;

 private:
  // Authored on the component through `Describe`; with no handlers, events pass without effect.
  std::vector<CharacterAnimationEventHandler> _eventHandlers;
};

}  // namespace Tevo::Vaskor
