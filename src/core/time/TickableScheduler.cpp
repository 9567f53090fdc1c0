/*
 * Calls the registered tickables in every frame, from the back of the list to the front, with the
 * frame's deltas and the last known focus and pause. The list holds plain pointers and owns
 * nothing, which is why an ITickable takes itself out when it is destroyed. _waitingCount marks
 * how far a pass has come, and both ways of removing entries keep it right, so that OnTick may
 * register and unregister tickables, its own included.
 */
#include "core/time/TickableScheduler.h"

#include <algorithm>

#include "log/Log.h"
#include "platform/loop/Application.h"
#include "platform/loop/Time.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Utilities::Tickable {
namespace {

constexpr std::string_view TypeName = "Tevo.Components.Utilities.Tickable.TickableScheduler";

/// Names a tickable in the trace, and costs nothing while that is off.
struct Named {
  const ITickable* Tickable;
  // On a null pointer typeid would throw, and UnregisterTickable can pass one on to its warning.
  std::string ToString() const { return Tickable ? Types::NameOf(typeid(*Tickable)) : ""; }
};

}  // namespace

// Loops because a tickable registered twice has two entries. It goes straight to RemoveFirst, so
// no listener is handed an object that is being destroyed.
ITickable::~ITickable() {
  if (!TickableScheduler::IsInstantiated()) return;
  while (TickableScheduler::Instance()->RemoveFirst(this)) {
  }
}

void TickableScheduler::Describe(TypeBuilder<TickableScheduler>& type) {
  type.Base<SingletonComponent>();
  type.Field("OnRegisteredTickablesChanged", &TickableScheduler::OnRegisteredTickablesChanged);
}

void TickableScheduler::RegisterTickable(ITickable* tickable) {
  // Refused before the list changes. As no null gets in, Tick can call its entries without a
  // check.
  if (!tickable) throw ArgumentNullError("There is no tickable to register.");
  Log::Utilities.LogFormat(this, 1, "{0}.RegisterTickable() tickable={1}", TypeName, Named{tickable});
  // Added at the back, behind the entries that still wait, so a pass under way does not reach it.
  _registeredTickables.push_back(tickable);
  OnRegisteredTickablesChanged.Raise(tickable);
}

void TickableScheduler::UnregisterTickable(ITickable* tickable) {
  Log::Utilities.LogFormat(this, 2, "{0}.UnregisterTickable() *WAS* Count={1}.", TypeName, RegisteredTickablesCount());
  // Takes out one entry only; a tickable registered twice stays in the list once.
  if (!RemoveFirst(tickable))
    Log::Utilities.LogWarningFormat(this, 2,
                                    "{0}.UnregisterTickable() Fail. This not previously registered, tickable={1}.",
                                    TypeName, Named{tickable});
  // Raised even if no entry was found, so it does not prove a removal.
  OnRegisteredTickablesChanged.Raise(tickable);
}

bool TickableScheduler::HasRegisteredTickable(const ITickable* tickable) const {
  return std::find(_registeredTickables.begin(), _registeredTickables.end(), tickable) != _registeredTickables.end();
}

bool TickableScheduler::IsEditMode() const { return !Application::IsPlaying(); }

void TickableScheduler::Tick(float deltaTime, float unscaledDeltaTime, float unscaledDeltaTimeWhilePlaying) {
  // The count drops before the call, so the entry being ticked no longer waits. Of three entries,
  // the last is ticked with the count at 2. If it unregisters the first, RemoveFirst lowers the
  // count to 1, and the pass goes on with the former second entry, now at 0.
  for (_waitingCount = _registeredTickables.size(); _waitingCount > 0;)
    _registeredTickables[--_waitingCount]->OnTick(_isApplicationFocused, _isApplicationPaused, deltaTime,
                                                  unscaledDeltaTime, unscaledDeltaTimeWhilePlaying);
}

// A scheduler that is made late has missed the report at the program's start.
void TickableScheduler::HandleStart() { HandleFocus(Application::Current().HasFocus()); }

void TickableScheduler::HandleFrame() {
  if (Log::Utilities.Level() >= 3)  // Asked here too, because the call takes a lock.
    Log::Utilities.LogFormat(this, 3, "{0}.HandleFrame() deltaTime={1}", TypeName, Time::DeltaTime());
  // The time scale that can be read may already be the next frame's; the scaled delta tells of this one.
  const bool isTimeRunning = Time::DeltaTime() != 0;
  Tick(Time::DeltaTime(), Time::UnscaledDeltaTime(), isTimeRunning ? Time::UnscaledDeltaTime() : 0);
}

void TickableScheduler::ReleaseOnDestroy() {
  Log::Utilities.LogFormat(this, 2, "{0}.ReleaseOnDestroy()", TypeName);
  SingletonComponent::ReleaseOnDestroy();
  UnregisterAllTickables();
}

bool TickableScheduler::RemoveFirst(const ITickable* tickable) {
  const auto entry = std::find(_registeredTickables.begin(), _registeredTickables.end(), tickable);
  if (entry == _registeredTickables.end()) return false;
  // Only the loss of a waiting entry moves the others that wait. This must come before the erase,
  // which makes `entry` invalid.
  if (entry < _registeredTickables.begin() + _waitingCount) --_waitingCount;
  _registeredTickables.erase(entry);
  return true;
}

void TickableScheduler::UnregisterAllTickables() {
  LogFormat(1, "{0}.UnregisterAllTickables() BEFORE Count={1}.", TypeName, RegisteredTickablesCount());
  _registeredTickables.clear();
  // Ends a pass under way, which would otherwise go on to read from the empty list.
  _waitingCount = 0;
  LogFormat(1, "{0}.UnregisterAllTickables() AFTER Count={1}.", TypeName, RegisteredTickablesCount());
  OnRegisteredTickablesChanged.Raise(nullptr);
}

}  // namespace Tevo::Components::Utilities::Tickable
