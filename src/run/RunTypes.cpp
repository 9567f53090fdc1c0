#include "run/RunTypes.h"

#include "audio/AudioTypes.h"
#include "offers/OffersTypes.h"
#include "platform/types/TypeBuilder.h"
#include "run/RunPlayTypes.h"
#include "run/boards/BoardTypes.h"
#include "run/figure/RunFigureTypes.h"
#include "run/flow/GameStartedEvent.h"
#include "run/goals/GoalTypes.h"
#include "run/hud/HudTypes.h"
#include "run/powers/PowerTypes.h"
#include "startup/StartupTypes.h"
#include "visuals/VisualsTypes.h"

namespace Tevo {

void RegisterRunTypes() {
  using namespace Vaskor;
  RegisterVisualsTypes();
  RegisterAudioTypes();
  RegisterStartupTypes();
  RegisterOffersTypes();
  RegisterRunPlayTypes();
  RegisterPowerTypes();
  RegisterBoardTypes();
  RegisterHudTypes();
  RegisterRunFigureTypes();
  RegisterGoalTypes();
  Register<Analytics::GameStartedEvent>();
}

}  // namespace Tevo
