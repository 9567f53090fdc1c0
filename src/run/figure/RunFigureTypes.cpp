/*
 * Makes the figure types known to the type system in a single call. RunnerFollower has no Describe
 * of its own, so its base, Component, is named here, while the other types go through RegisterAll.
 */
#include "run/figure/RunFigureTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/figure/AnimatedTeleportEffectController.h"
#include "run/figure/CharacterAnimationConfig.h"
#include "run/figure/CharacterGraphicsController.h"
#include "run/figure/CharacterRotationController.h"
#include "run/figure/DefaultTeleportEffectController.h"
#include "run/figure/RunnerFollower.h"

namespace Tevo::Vaskor {

void RegisterRunFigureTypes() {
  RegisterAll<CharacterAnimationConfig, CharacterGraphicsController, CharacterRotationController>();
  RegisterAll<DefaultTeleportEffectController, ColorChangingTeleportEffectController>();
  RegisterDerived<RunnerFollower, Component>();
}

}  // namespace Tevo::Vaskor
