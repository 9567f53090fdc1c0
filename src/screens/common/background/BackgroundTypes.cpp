/*
 * Makes the background types known to the type registry, with the enum's values under their names
 * and the described types in one list.
 */
#include "screens/common/background/BackgroundTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/background/BackgroundCylinderParticles.h"
#include "screens/common/background/ClickCatcher.h"
#include "screens/common/background/DynamicBackgroundSettings.h"
#include "screens/common/background/MenuLightningEffect.h"
#include "screens/common/background/ModularBackgroundSlice.h"

namespace Tevo::Vaskor {

void RegisterBackgroundTypes() {
  using enum StaticBackgroundKind;
  RegisterEnum<StaticBackgroundKind>({{"None", None},
                                      {"Awards", Awards},
                                      {"Lootbox", Lootbox},
                                      {"CharacterEvent", CharacterEvent},
                                      {"SeasonHuntPrize", SeasonHuntPrize}});
  RegisterAll<DynamicBackgroundSettings, BackgroundCylinderParticles, MenuLightningEffect, ModularBackgroundContext,
              ModularBackgroundSlice>();
  // This one has no `Describe` of its own that could name its base, so the base is given here. The
  // types above describe themselves.
  RegisterDerived<ClickCatcher, Component>();
}

}  // namespace Tevo::Vaskor
