/*
 * Holds what the items of the stepped start-up have in common. An item is tied to its runner once,
 * and each refresh then clears its change flag, announces the start and passes on the runner's
 * progress.
 */
#include "startup/stepped/BootstrapItem.h"

#include "log/Log.h"
#include "platform/types/TypeBuilder.h"
#include "startup/stepped/Bootstrap.h"

namespace Tevo::Components::Bootstraps {

void BootstrapItem::Describe(TypeBuilder<BootstrapItem>& type) {
  type.Base<Asset>();
  type.Field("_isEnabled", &BootstrapItem::_isEnabled);
  type.Field("_isDebug", &BootstrapItem::_isDebug);
}

void BootstrapItem::Initialize(Bootstraps::Bootstrap& bootstrap) {
  // The exchange sets the flag and yields its old value, so a second call changes nothing more.
  // `HandleEnable` clears the flag again.
  if (std::exchange(_isInitialized, true))
    return Log::Bootstrap.LogErrorFormat(
        "{0}.Initialize() Failed. Cannot call when IsInitialized={1}. Not allowed. Is this item in Bootstrap list more "
        "than once?",
        Name(), true);
  HasChanged = false;
  _bootstrap = &bootstrap;
}

void BootstrapItem::Refresh(bool) {
  // Cleared here, so a derived item must set it after calling this method.
  HasChanged = false;
  OnStart.Raise(this);
  // This needs the runner from `Initialize`. The value is the progress of the whole list, such as
  // 0.5 for the second of four items.
  SetItemProgress(_bootstrap->RefreshPercentComplete());
}

}  // namespace Tevo::Components::Bootstraps
