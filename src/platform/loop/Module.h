#pragma once

#include <atomic>

namespace Platform {

/// The places in a frame where modules work. Engine::StepFrame holds their order.
enum class FramePhase {
  Input,      ///< First, after the clocks have advanced.
  Physics,    ///< In every fixed step, after the fixed callbacks.
  Pointers,   ///< Before the frame callbacks.
  Tweens,     ///< After the routines and the main-thread queue.
  Animation,  ///< Animators with their behaviours and clip events.
  Layout,     ///< Before the late callbacks, and once more after the effects.
  Effects,    ///< After the late callbacks: particles and trails.
  Draw,       ///< Before the end-of-frame waits.
  Audio,      ///< After drawing.
};

/// The home of state that there is one of. A module is made on first use and ends with the engine, after all
/// objects and in reverse order of making, so every engine, and with it every test, starts clean.
class Module {
 public:
  Module() = default;
  Module(const Module&) = delete;
  virtual ~Module() = default;

  virtual void RunPhase(FramePhase) {}
  /// After the components have heard of it, before workers are joined and objects destroyed: save, and stop threads.
  virtual void HandleQuit() {}
};

namespace Modules {

using Slot = std::atomic<Module*>;
template <class T>
inline constinit Slot SlotOf = nullptr;

Module* Make(Slot& slot, Module* (*create)());
void RunPhase(FramePhase phase);
void ReportQuit();
void EndAll();

}  // namespace Modules

/// The one T, made now if need be. Any thread may ask; the module guards its own state.
template <class T>
T& ModuleOf() {
  Module* module = Modules::SlotOf<T>.load(std::memory_order_acquire);
  if (!module) module = Modules::Make(Modules::SlotOf<T>, []() -> Module* { return new T; });
  return *static_cast<T*>(module);
}

/// The one T, or null when nobody has needed it.
template <class T>
T* ExistingModule() {
  return static_cast<T*>(Modules::SlotOf<T>.load(std::memory_order_acquire));
}

}  // namespace Platform
