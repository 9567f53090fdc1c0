/*
 * Registers the three references a board's menu model uses to reach its rider; there is no
 * behaviour here, and the protected constructor leaves creation to derived classes.
 */
#include "visuals/boards/BoardRider.h"

#include "platform/types/TypeBuilder.h"
#include "visuals/effects/CharacterEffectsController.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/props/CharacterPropsController.h"

namespace Tevo::Vaskor {

void BoardRider::Describe(TypeBuilder<BoardRider>& type) {
  type.Base<Component>();
  type.Field("_characterGraphics", &BoardRider::_characterGraphics);
  type.Field("_propsController", &BoardRider::_propsController);
  type.Field("_effectController", &BoardRider::_effectController);
}

}  // namespace Tevo::Vaskor
