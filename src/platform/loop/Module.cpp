#include "platform/loop/Module.h"

#include <mutex>
#include <vector>

#include "platform/console/Console.h"

namespace Platform::Modules {

namespace {

struct Living {
  std::recursive_mutex Mutex;  // A module's constructor may ask for other modules.
  std::vector<Slot*> Slots;
};

Living& TheLiving() {
  static Living& living = *new Living;  // Never destroyed: a program without an engine never ends its modules.
  return living;
}

Module* At(std::size_t index) {
  Living& living = TheLiving();
  const std::lock_guard lock(living.Mutex);
  return index < living.Slots.size() ? living.Slots[index]->load() : nullptr;
}

Slot* TakeLast() {
  Living& living = TheLiving();
  const std::lock_guard lock(living.Mutex);
  if (living.Slots.empty()) return nullptr;
  Slot* last = living.Slots.back();
  living.Slots.pop_back();
  return last;
}

}  // namespace

Module* Make(Slot& slot, Module* (*create)()) {
  Living& living = TheLiving();
  const std::lock_guard lock(living.Mutex);
  if (!slot) {
    slot = create();
    living.Slots.push_back(&slot);
  }
  return slot;
}

void RunPhase(FramePhase phase) {
  for (std::size_t index = 0; Module* module = At(index); ++index) Console::Guard([&] { module->RunPhase(phase); });
}

void ReportQuit() {
  for (std::size_t index = 0; Module* module = At(index); ++index) Console::Guard([&] { module->HandleQuit(); });
}

void EndAll() {
  while (Slot* slot = TakeLast()) {
    delete slot->load();  // Still reachable meanwhile, for what its destructor calls.
    *slot = nullptr;
  }
}

}  // namespace Platform::Modules
