#include "app/GameTypes.h"

#include "app/showcase/Purse.h"
#include "app/showcase/Ranking.h"
#include "app/showcase/Stage.h"
#include "art/ArtTypes.h"
#include "assets/AssetsTypes.h"
#include "core/CoreTypes.h"
#include "json/JsonTypes.h"
#include "meta/MetaTypes.h"
#include "platform/PlatformTypes.h"
#include "platform/types/TypeBuilder.h"
#include "run/RunTypes.h"
#include "runner/RunnerTypes.h"
#include "services/ServicesTypes.h"
#include "statemachines/StateMachinesTypes.h"

namespace Tevo {

void RegisterGameTypes() {
  // One folder a line, from low to high.
  Platform::RegisterPlatformTypes();
  RegisterCoreTypes();
  RegisterJsonTypes();
  RegisterServicesTypes();
  RegisterStateMachinesTypes();
  RegisterMetaTypes();
  RegisterAssetsTypes();
  RegisterRunnerTypes();
  RegisterArtTypes();
  RegisterRunTypes();
  RegisterAll<Showcase::Stage, Showcase::Ranking, Showcase::Purse>();
}

}  // namespace Tevo
