#include "run/hud/HudTypes.h"

#include "platform/types/TypeBuilder.h"
#include "run/hud/SpeedStripesEffectController.h"
#include "run/hud/Speedometer.h"

namespace Tevo {

void RegisterHudTypes() {
  using namespace Vaskor;
  RegisterAll<Speedometer, SpeedometerGear, SpeedStripesEffectController>();
}

}  // namespace Tevo
