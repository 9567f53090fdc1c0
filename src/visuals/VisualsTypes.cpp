#include "visuals/VisualsTypes.h"

#include "art/ArtTypes.h"
#include "statemachines/StateMachinesTypes.h"
#include "track/TrackTypes.h"

namespace Tevo {

void RegisterVisualsTypes() {
  RegisterTrackTypes();
  RegisterArtTypes();
  RegisterStateMachinesTypes();
}

}  // namespace Tevo
