/*
 * Adds itself to the blockers of Pointers when enabled and leaves them when disabled.
 */
#include "platform/ui/widgets/Blocker.h"

#include "platform/ui/pointers/Pointers.h"

namespace Platform {

void Blocker::HandleEnable() { ModuleOf<Pointers>().AddBlocker(*this); }

void Blocker::HandleDisable() { ModuleOf<Pointers>().RemoveBlocker(*this); }

}  // namespace Platform
