#include "audio/AudioTypes.h"

#include "assets/AssetsTypes.h"
#include "statemachines/StateMachinesTypes.h"

namespace Tevo {

void RegisterAudioTypes() {
  RegisterStateMachinesTypes();
  RegisterAssetsTypes();
}

}  // namespace Tevo
