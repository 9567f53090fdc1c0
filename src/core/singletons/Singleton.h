#pragma once

#include <atomic>
#include <memory>
#include <mutex>
#include <type_traits>
#include <utility>

#include "platform/base/Errors.h"
#include "platform/base/ScopeExit.h"
#include "platform/fwd.h"
#include "platform/loop/Module.h"

namespace Tevo::Components::Singletons {

struct SingletonException : Error {
  using Error::Error;
};

/// Base of a plain class that there is one of, from its first use until the engine ends.
/// T has one private constructor without parameters, and says `friend Singleton;`.
template <class T>
class Singleton {
 public:
  Singleton(const Singleton&) = delete;
  virtual ~Singleton() = default;

  /// From any thread. Others wait until `Initialize` has returned; `Initialize` itself may ask.
  static T& Instance() {
    Holder& holder = ModuleOf<Holder>();
    T* ready = holder.Ready.load(std::memory_order_acquire);
    return ready ? *ready : Create(holder);
  }
  static T& GetInstance() { return Instance(); }

 protected:
  Singleton() = default;
  /// Once, right after creation. When it throws, the instance stays.
  virtual void Initialize() {}

 private:
  struct Holder : Module {
    std::recursive_mutex Lock;
    std::atomic<T*> Ready = nullptr;
    bool IsConstructing = false;
    std::unique_ptr<Singleton> Created;
  };

  static T& Create(Holder& holder) {
    static_assert(!std::is_default_constructible_v<T>,
                  "Singletons must have exactly one constructor, it must be private and without parameters.");
    const std::lock_guard lock(holder.Lock);
    if (!holder.Created) {
      if (std::exchange(holder.IsConstructing, true))
        throw SingletonException("A singleton's constructor must not ask for its instance; Initialize may.");
      const ScopeExit publish([&] {
        holder.IsConstructing = false;
        holder.Ready.store(static_cast<T*>(holder.Created.get()), std::memory_order_release);
      });
      holder.Created.reset(new T);
      holder.Created->Initialize();
    }
    return static_cast<T&>(*holder.Created);
  }
};

}  // namespace Tevo::Components::Singletons
