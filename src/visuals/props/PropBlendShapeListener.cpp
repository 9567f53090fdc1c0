/*
 * Gives the inherited blend shape listener the character's blend shape control transform, anew on
 * each refresh.
 */
#include "visuals/props/PropBlendShapeListener.h"

#include "visuals/model/CharacterGraphics.h"

namespace Tevo::Vaskor {

void PropBlendShapeListener::Refresh(CharacterGraphics& characterGraphics) {
  AssignController(characterGraphics.BlendShapeControlTransform());
}

}  // namespace Tevo::Vaskor
