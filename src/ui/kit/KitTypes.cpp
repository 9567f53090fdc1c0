/*
 * Registers the kit's assets and components with the type system in one call.
 */
#include "ui/kit/KitTypes.h"

#include "platform/types/TypeBuilder.h"
#include "ui/kit/BarFill.h"
#include "ui/kit/ButtonFace.h"
#include "ui/kit/ButtonKey.h"
#include "ui/kit/ColorBlend.h"
#include "ui/kit/Confetti.h"
#include "ui/kit/ModelStage.h"
#include "ui/kit/Rays.h"
#include "ui/kit/StopLine.h"
#include "ui/kit/TabBarSlice.h"

namespace Tevo::Components::UI {

void RegisterKitTypes() {
  RegisterAll<ButtonStyle, ButtonFace, ButtonKey, ColorBlend, BarFill, StopLine, Confetti, ModelStage, TabBarSlice>();
  // `Rays` declares no `Describe` of its own, so its base is named here.
  RegisterDerived<Rays, Graphic>();
}

}  // namespace Tevo::Components::UI
