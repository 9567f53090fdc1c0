#include "ui/UITypes.h"

#include "art/ArtTypes.h"
#include "assets/AssetsTypes.h"
#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"
#include "statemachines/StateMachinesTypes.h"

namespace Tevo {

void RegisterUITypes() {
  RegisterMetaTypes();
  RegisterAssetsTypes();
  RegisterArtTypes();
  RegisterStateMachinesTypes();
  RegisterDeviceTypes();
}

}  // namespace Tevo
