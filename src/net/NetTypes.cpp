#include "net/NetTypes.h"

#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"
#include "net/online/NetworkAvailabilityMonitor.h"
#include "net/online/OnlineStateHelper.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterNetTypes() {
  RegisterMetaTypes();
  RegisterDeviceTypes();
  RegisterAll<Common::OnlineStateHelperAsync, Common::OnlineStateHelper,
              Components::Utilities::NetworkAvailabilityMonitor>();
}

}  // namespace Tevo
