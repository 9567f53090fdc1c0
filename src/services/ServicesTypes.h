#pragma once

namespace Tevo {

void RegisterServicesTypes();

}  // namespace Tevo
