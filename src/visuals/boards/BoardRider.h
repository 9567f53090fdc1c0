#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// What the menu model of a board knows of the character who stands on it.
class BoardRider : public Component {
 public:
  static void Describe(TypeBuilder<BoardRider>& type);

  const Handle<Vaskor::CharacterGraphics>& CharacterGraphics() const { return _characterGraphics; }
  // These two may be missing.
  const Handle<CharacterPropsController>& PropsController() const { return _propsController; }
  const Handle<CharacterEffectsController>& EffectsController() const { return _effectController; }

 protected:
  BoardRider() = default;

  Handle<Vaskor::CharacterGraphics> _characterGraphics;
  Handle<CharacterPropsController> _propsController;
  Handle<CharacterEffectsController> _effectController;
};

}  // namespace Tevo::Vaskor
