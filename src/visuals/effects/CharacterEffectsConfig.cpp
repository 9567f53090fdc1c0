/*
 * Registers the effect templates and the shadow's reference point as fields of an asset, which
 * CharacterEffectsController then reads whenever it needs a new effect.
 */
#include "visuals/effects/CharacterEffectsConfig.h"

#include "platform/types/TypeBuilder.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void CharacterEffectsConfig::Describe(TypeBuilder<CharacterEffectsConfig>& type) {
  type.Base<Asset>();
  // This is a kind of attach point, not an object: the controller looks it up on the character's
  // current model each time a shadow is shown, so one config can serve different models.
  type.Field("_shadowReferenceCenterPoint", &CharacterEffectsConfig::_shadowReferenceCenterPoint);
  type.Field("_shadowTemplate", &CharacterEffectsConfig::_shadowTemplate);
  type.Field("_jetpackCloud", &CharacterEffectsConfig::_jetpackCloud);
  type.Field("_jetpackPuff", &CharacterEffectsConfig::_jetpackPuff);
  type.Field("_pogostickCloud", &CharacterEffectsConfig::_pogostickCloud);
  type.Field("_hoverboardCrashEffect", &CharacterEffectsConfig::_hoverboardCrashEffect);
  type.Field("_coinPickupFX", &CharacterEffectsConfig::_coinPickupFX);
  type.Field("_powerupPickupFX", &CharacterEffectsConfig::_powerupPickupFX);
  type.Field("_dizzyStarsFX", &CharacterEffectsConfig::_dizzyStarsFX);
  type.Field("_bushLeavesFX", &CharacterEffectsConfig::_bushLeavesFX);
  type.Field("_rollDirtFX", &CharacterEffectsConfig::_rollDirtFX);
  type.Field("_grindFX", &CharacterEffectsConfig::_grindFX);
}

}  // namespace Tevo::Vaskor
