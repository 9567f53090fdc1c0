#pragma once

namespace Tevo {

void RegisterScreensTypes();

}  // namespace Tevo
