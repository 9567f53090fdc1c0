#pragma once

#include "track/fwd.h"

namespace Tevo::RunnerCore {
class BendShaderSystem;
}

namespace Tevo::Vaskor {

class MainCharacterSystem;
class Reveal;
class TrialRun;
class TrialTrack;

}  // namespace Tevo::Vaskor
