#include "logging/LoggingTypes.h"

#include "json/JsonTypes.h"
#include "logging/viewer/GestureUnlock.h"
#include "logging/viewer/LogGUI.h"
#include "logging/viewer/LogGUIEventListener.h"
#include "logging/viewer/ScreenshotTaker.h"
#include "platform/PlatformTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {

void RegisterLoggingTypes() {
  using namespace Components::Logging;
  RegisterPlatformTypes();
  RegisterJsonTypes();
  RegisterAll<LogUIImages, LogGUI, LogGUIEventListener, GestureUnlock, Common::ScreenshotTaker>();
  RegisterDerived<LogDrawCallback, ImmediateView>();
}

}  // namespace Tevo
