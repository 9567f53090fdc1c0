/*
 * Registers the menu figure components, and the pose enum that one of them uses, with the type
 * system in a single call.
 */
#include "screens/common/figures/MenuFigureTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/figures/CharacterRenderImage.h"
#include "screens/common/figures/MenuCharacter.h"
#include "screens/common/figures/MenuHoverboardContainer.h"
#include "screens/common/figures/MenuHoverboardController.h"
#include "screens/common/figures/MenuTeleportEffectController.h"

namespace Tevo::Vaskor {

void RegisterMenuFigureTypes() {
  using Pose = MenuCharacter::PoseType;
  // The names are plain text beside the values, so renaming an enumerator in C++ does not change
  // its registered name.
  RegisterEnum<Pose>(
      {{"None", Pose::None}, {"Scroll", Pose::Scroll}, {"Event", Pose::Event}, {"EventBreath", Pose::EventBreath}});
  RegisterAll<MenuCharacter, CharacterRenderImage, MenuHoverboardContainer>();
  RegisterAll<MenuHoverboardController, DefaultMenuTeleportEffectController,
              ColorChangingMenuTeleportEffectController>();
}

}  // namespace Tevo::Vaskor
