/*
 * Keeps the one blocker in a module, where the static calls find it. An instance registers itself
 * when it wakes; before that, IsBlocking is false and SetIsBlocking logs an error and changes
 * nothing.
 */
#include "ui/navigation/InteractionBlocker.h"

#include "platform/console/Console.h"
#include "platform/loop/Module.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

namespace {

struct RegisteredBlocker : Module {
  Handle<InteractionBlocker> Instance;
};

}  // namespace

void InteractionBlocker::Describe(TypeBuilder<InteractionBlocker>& type) { type.Base<Component>(); }

bool InteractionBlocker::IsBlocking() {
  const Handle<InteractionBlocker> blocker = ModuleOf<RegisteredBlocker>().Instance;
  return blocker && blocker->ActiveState();
}

void InteractionBlocker::SetIsBlocking(bool isBlocking) {
  const Handle<InteractionBlocker> blocker = ModuleOf<RegisteredBlocker>().Instance;
  if (!blocker)
    return Console::WriteError("Trying to set ActiveState of InteractionBlocker before an instance was assigned.");
  blocker->SetActiveState(isBlocking);
}

void InteractionBlocker::SetActiveState(bool isActive) {
  // Noted before the object is switched: if switching it on is what wakes it, HandleWake would
  // otherwise turn it off again at the first request. A request to turn it off does not clear the
  // mark.
  _didGetFirstEnableRequest |= isActive;
  Owner()->SetActive(isActive);
}

void InteractionBlocker::HandleWake() {
  Handle<InteractionBlocker>& registered = ModuleOf<RegisteredBlocker>().Instance;
  if (registered)
    Console::WriteError("There are multiple instances of InteractionBlocker in the scene! This should never happen.");
  else
    registered = this;
  if (!_didGetFirstEnableRequest) Owner()->SetActive(false);
}

}  // namespace Tevo::Components::UI
