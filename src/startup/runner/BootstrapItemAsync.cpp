/*
 * Holds the common base of the start-up steps: the fields they are configured with, a guard
 * against double initialisation, and a refresh that does nothing.
 */
#include "startup/runner/BootstrapItemAsync.h"

#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "startup/runner/BootstrapAsync.h"

namespace Tevo::Vaskor {

void BootstrapItemAsync::Describe(TypeBuilder<BootstrapItemAsync>& type) {
  type.Base<Asset>();
  type.Field("_isEnabled", &BootstrapItemAsync::_isEnabled);
  type.Field("_isDebug", &BootstrapItemAsync::_isDebug);
}

void BootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  // The return ends only this base method; an override that calls it carries on after the warning.
  // `HandleEnable` clears the flag, so an item that is enabled again can be initialised again.
  if (std::exchange(_isInitialized, true))
    return Console::WriteWarning("{0}.Initialize() Failed. Cannot call when already initialized.", Name());
  _bootstrap = bootstrap;
}

Task<> BootstrapItemAsync::Refresh(bool) { co_return; }

}  // namespace Tevo::Vaskor
