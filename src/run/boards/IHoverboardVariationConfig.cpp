/*
 * Registers the fields of a power's visuals and gathers a run config into the plain Hoverboard
 * that the run works with.
 */
#include "run/boards/IHoverboardVariationConfig.h"

#include "platform/rendering/Sprite.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void HoverboardPowerUIVisuals::Describe(TypeBuilder<HoverboardPowerUIVisuals>& type) {
  type.Field("PowerType", &HoverboardPowerUIVisuals::PowerType);
  type.Field("Icon", &HoverboardPowerUIVisuals::Icon);
  type.Field("BackgroundIconColor", &HoverboardPowerUIVisuals::BackgroundIconColor);
  type.Field("ForegroundIconColor", &HoverboardPowerUIVisuals::ForegroundIconColor);
}

Hoverboard BuildHoverboardForRun(const IHoverboardRunVariationConfig* config) {
  // Without a config the board is empty, so callers get a value in either case.
  if (!config) return {};
  // Filled by position, so the order has to match the members of Hoverboard.
  return {config->AnimationData(), config->BoardTemplate(), config->PowerTypes(), config->CustomPowerEffectIds()};
}

}  // namespace Tevo::Vaskor
