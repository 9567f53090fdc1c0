#include "screens/ScreensTypes.h"

#include "run/RunTypes.h"

namespace Tevo {

void RegisterScreensTypes() { RegisterRunTypes(); }

}  // namespace Tevo
