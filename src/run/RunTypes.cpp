#include "run/RunTypes.h"

#include "art/ArtTypes.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "track/TrackTypes.h"

namespace Tevo {

void RegisterRunTypes() {
  RegisterTrackTypes();
  RegisterArtTypes();
  RegisterDerived<Vaskor::MainCharacterSystem, Common::SystemAsset>();
}

}  // namespace Tevo
