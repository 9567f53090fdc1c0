/*
 * Registers the HUD's types in three batches, with no type named twice. BoosterButton has a
 * Describe as well but is not in these lists: it is a plain struct that BoosterPanel holds by
 * value.
 */
#include "run/hud/HudTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/hud/BoosterPanel.h"
#include "run/hud/GameScreen.h"
#include "run/hud/HudWidgets.h"
#include "run/hud/PlayerPortraits.h"
#include "run/hud/PowerupIndicator.h"
#include "run/hud/ScoreMilestoneWidget.h"
#include "run/hud/ScoreMultiplierEffects.h"
#include "run/hud/SpeedStripesEffectController.h"
#include "run/hud/Speedometer.h"

namespace Tevo {

void RegisterHudTypes() {
  using namespace Vaskor;
  RegisterAll<GameScreen, PlayerPortraits, PowerupIndicator, ScoreMilestoneWidget, ScoreMultiplierEffects>();
  RegisterAll<PowerupModelView, PowerupPickupAnimation, CountdownWidget, MysteryPowerupTextWidget>();
  RegisterAll<BoosterPanel, Speedometer, SpeedometerGear, SpeedStripesEffectController>();
}

}  // namespace Tevo
