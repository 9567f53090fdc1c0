#pragma once

#include "track/fwd.h"

namespace Tevo::RunnerCore {
class BendShaderSystem;
}

namespace Tevo::Vaskor {

class ActivePowerups;
class BoosterSystem;
class EventDespawner;
struct Hoverboard;
class HoverboardSystem;
class JetpackCoinSpawner;
class Magnetizer;
class MainCharacterSystem;
class Reveal;
class RunHoverboardController;
class TrialRun;
class TrialTrack;

}  // namespace Tevo::Vaskor
