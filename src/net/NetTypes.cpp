/*
 * Registers the types of the network part with the type system, after those of the meta, device
 * and game-data parts. One call to RegisterNetTypes therefore covers all four groups.
 */
#include "net/NetTypes.h"

#include "device/DeviceTypes.h"
#include "meta/MetaTypes.h"
#include "net/Site.h"
#include "net/gamedata/GamedataTypes.h"
#include "net/online/NetworkAvailabilityMonitor.h"
#include "net/online/OnlineStateHelper.h"
#include "net/online/OnlineStateHelperAsync.h"
#include "net/transport/ServiceApi.h"
#include "platform/objects/SceneObject.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterNetTypes() {
  RegisterMetaTypes();
  RegisterDeviceTypes();
  RegisterGamedataTypes();
  RegisterAll<Common::OnlineStateHelperAsync, Common::OnlineStateHelper,
              Components::Utilities::NetworkAvailabilityMonitor, Vaskor::Site::SiteSettings>();
  using Components::TevoNetServiceTransport::ServiceApi;
  // Registered apart from the list above because its singleton base has to be named along with it.
  RegisterDerived<ServiceApi, Components::Utilities::SingletonComponent<ServiceApi>>();
}

}  // namespace Tevo
