#pragma once

namespace Tevo {

void RegisterDeviceTypes();

}  // namespace Tevo
