#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/animation/CharacterAnimationEventHandler.h"

namespace Tevo::Vaskor {

class MenuCharacter;
class MenuTeleportEffectController;

/// Connects the model of a board to the menu character who rides it, until it is switched off.
class MenuHoverboardController : public Component, public ICharacterAnimationEventListener {
 public:
  static void Describe(TypeBuilder<MenuHoverboardController>& type);

  void Initialize(MenuCharacter& character, bool showEffects);
  void Initialize(bool showEffects);
  void OnEventTriggered(const Handle<CharacterAnimationEventType>& eventType) override;

 private:
  void HandleDisable() override;

  std::vector<CharacterAnimationEventHandler> _eventHandlers;
  bool _showSneakers = false;
  std::vector<Handle<SceneObject>> _effects;
  /// May be missing.
  Handle<MenuTeleportEffectController> _teleportVFX;

  Handle<MenuCharacter> _character;
  bool _ownsSneakers = false;
};

}  // namespace Tevo::Vaskor
