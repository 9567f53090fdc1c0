#include "net/NetTypes.h"

#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"

namespace Tevo {

void RegisterNetTypes() {
  RegisterMetaTypes();
  RegisterDeviceTypes();
}

}  // namespace Tevo
