#include "debug/DebugTypes.h"

#include "screens/ScreensTypes.h"

namespace Tevo {

void RegisterDebugTypes() { RegisterScreensTypes(); }

}  // namespace Tevo
