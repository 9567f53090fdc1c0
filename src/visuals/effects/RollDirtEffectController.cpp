/*
 * Copies a theme's colours for roll dirt to two particle effects whenever ApplyTheme is called.
 */
#include "visuals/effects/RollDirtEffectController.h"

#include "platform/rendering/Material.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "track/themes/ThemeConfig.h"

namespace Tevo::Vaskor {

void RollDirtEffectController::Describe(TypeBuilder<RollDirtEffectController>& type) {
  type.Base<Component>();
  type.Field("_rockEffect", &RollDirtEffectController::_rockEffect);
  type.Field("_dustEffect", &RollDirtEffectController::_dustEffect);
}

void RollDirtEffectController::ApplyTheme(const ThemeConfig& theme) {
  // The rocks are tinted through the main colour of their own material, the dust through the two
  // ends of its start colour range.
  _rockEffect->OwnMaterial()->SetMainColor(theme.RollDirtRockColor);
  _dustEffect->StartColorMin = theme.RollDirtDustColorMin;
  _dustEffect->StartColorMax = theme.RollDirtDustColorMax;
}

}  // namespace Tevo::Vaskor
