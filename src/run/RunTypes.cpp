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
#include "run/trial/CoinCollector.h"
#include "run/trial/Reveal.h"
#include "run/trial/TrialCamera.h"
#include "run/trial/TrialControls.h"
#include "run/trial/TrialFigure.h"
#include "run/trial/TrialRun.h"
#include "run/trial/TrialScreens.h"
#include "run/trial/TrialSound.h"
#include "run/trial/TrialTrack.h"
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
  RegisterAll<TrialTrack, TrialRun, TrialControls, CoinCollector>();
  RegisterAll<TrialFigure, TrialCamera, TrialScreens, TrialSound, Reveal>();
}

}  // namespace Tevo
