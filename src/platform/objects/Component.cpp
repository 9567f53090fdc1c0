/*
 * Handles a component's own switches: being enabled, its routines and its place in the frame
 * passes. The World decides what a change of state leads to, so SetEnabled only stores the flag
 * and asks it to reconcile.
 */
#include "platform/objects/Component.h"

#include "platform/console/Console.h"
#include "platform/objects/World.h"
#include "platform/tasks/Scheduler.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Component::Describe(TypeBuilder<Component>& type) {
  type.Base<Object>();
  type.Operation("SetEnabled", &Component::SetEnabled);
}

const std::string& Component::Name() const {
  static const std::string unattached;
  return _owner ? _owner->Name() : unattached;
}

void Component::SetEnabled(bool isEnabled) {
  // Without an owner the flag is merely stored, which lets a copy be switched off before it is
  // attached.
  if (std::exchange(_isEnabled, isEnabled) == isEnabled || !_owner) return;
  if (World& world = ModuleOf<World>(); !isEnabled || !world.IsWaitingForOthersToWake(*this)) world.Reconcile(*this);
}

Future<void> Component::StartRoutine(Task<> routine) {
  if (_owner->IsActive() && !IsBeingDestroyed())
    return Detail::StartTask(this, Scheduler::Kind::Routine, std::move(routine));
  Console::Write(MessageType::Error, "A routine cannot start because the object '" + Name() + "' is inactive.", this);
  return {};
}

void Component::StopAllRoutines() { Scheduler::StopRoutinesOf(*this); }

void Component::Ignore(Pass pass) {
  // Leave resets the place to Outside, so Ignored is written after it; Join then turns the
  // component away.
  ModuleOf<World>().PassOf(pass).Leave(*this);
  _places[int(pass)].Index = PassPlace::Ignored;
}

}  // namespace Platform
