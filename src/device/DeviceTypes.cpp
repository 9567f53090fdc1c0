#include "device/DeviceTypes.h"

#include "json/JsonTypes.h"

namespace Tevo {

void RegisterDeviceTypes() { RegisterJsonTypes(); }

}  // namespace Tevo
