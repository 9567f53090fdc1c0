#include "app/GameTypes.h"

#include "art/ArtTypes.h"
#include "assets/pooling/PoolComponents.h"
#include "core/CoreTypes.h"
#include "platform/PlatformTypes.h"

namespace Tevo {

void RegisterGameTypes() {
  // One folder a line, from low to high.
  Platform::RegisterPlatformTypes();
  RegisterCoreTypes();
  Components::Pooling::RegisterPoolingTypes();
  RegisterArtTypes();
}

}  // namespace Tevo
