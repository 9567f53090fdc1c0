#pragma once

#include <array>
#include <bit>
#include <memory>
#include <type_traits>

#include "platform/objects/Handle.h"

namespace Platform {

/// Base of a plain class that listens to events: its actions are skipped once it is gone. Objects, and records that
/// derive from std::enable_shared_from_this, need none.
class Listener {
 public:
  std::weak_ptr<const void> Lifetime() const { return _lifetime; }

 protected:
  Listener() = default;
  Listener(const Listener&) {}
  Listener& operator=(const Listener&) { return *this; }
  ~Listener() = default;

 private:
  std::shared_ptr<const void> _lifetime = std::make_shared<char>();
};

/// The part of an action that does not depend on its arguments.
class ActionBase {
 public:
  /// False for an empty action.
  explicit operator bool() const { return _call != nullptr; }
  /// True once the target or owner is gone.
  bool IsDead() const {
    return _watched == Watched::Object ? !_object : _watched == Watched::Record && _record.expired();
  }
  bool operator==(const ActionBase& other) const {
    return _target == other._target && _operation == other._operation && _call == other._call &&
           IsDead() == other.IsDead();  // A new target may lie where a dead one lay.
  }

 protected:
  template <class...>
  friend class Action;
  using Bits = std::array<std::uintptr_t, 2>;
  enum class Watched : std::uint8_t { Nothing, Object, Record };

  template <class T>
  void Watch(T* owner) {
    if constexpr (std::is_base_of_v<Object, T>) {
      _watched = Watched::Object;
      _object = owner;
    } else if constexpr (std::is_base_of_v<Listener, T>) {
      _watched = Watched::Record;
      _record = owner->Lifetime();
    } else if constexpr (requires { owner->weak_from_this(); }) {
      _watched = Watched::Record;
      _record = owner->shared_from_this();
    } else {
      static_assert(!sizeof(T), "A listener is an Object, a Listener or a std::enable_shared_from_this.");
    }
  }

  void* _target = nullptr;
  Bits _operation{};
  void (*_call)() = nullptr;
  Watched _watched = Watched::Nothing;
  Handle<const Object> _object;
  std::weak_ptr<const void> _record;
  std::shared_ptr<void> _closure;
};

/// A callback that holds its target weakly and does nothing when it is empty or the target is gone.
/// Two actions are equal when target and operation are; a closure equals only the copies of its action.
/// The operation may leave out all of the arguments.
template <class... A>
class Action : public ActionBase {
 public:
  Action() = default;
  Action(std::nullptr_t) {}

  /// `Action(this, &Hud::HandleScore)`
  template <class T, class C, class F>
  requires std::is_function_v<F> Action(T* target, F C::*operation) : Action(target, target, operation) {}

  /// An operation of a plain part that lives as long as its owner.
  template <class Owner, class T, class C, class F>
  requires std::is_function_v<F> Action(Owner* owner, T* part, F C::*operation) {
    Watch(owner);
    _target = const_cast<C*>(static_cast<const C*>(part));
    _operation = std::bit_cast<Bits>(operation);
    SetCall(&CallMember<C, F C::*>);
  }

  /// A closure that ends with its owner: `Action(this, [this](int score) { … })`
  template <class Owner, class F>
  requires std::is_class_v<F> Action(Owner* owner, F closure) : Action(std::move(closure)) { Watch(owner); }

  /// A function, or a closure that lasts until it is removed.
  template <class F>
  requires(!std::is_base_of_v<ActionBase, F> && (std::is_invocable_v<F&, const A&...> || std::is_invocable_v<F&>))
      Action(F callable) {
    if constexpr (std::is_pointer_v<F>) {
      _operation[0] = reinterpret_cast<std::uintptr_t>(callable);
      SetCall(&CallFunction<F>);
    } else {
      _closure = std::make_shared<F>(std::move(callable));
      _target = _closure.get();
      SetCall(&CallClosure<F>);
    }
  }

  template <class T, class F>
  Action(const Handle<T>& target, F operation) : Action(&*target, std::move(operation)) {}

  void operator()(const A&... arguments) const {
    const std::shared_ptr<void> closure = _closure;  // It may overwrite the action that holds it.
    Invoke(*this, arguments...);
  }

  /// Calls an action that was made as an Action<A...>.
  static void Invoke(const ActionBase& action, const A&... arguments) {
    const auto call = reinterpret_cast<Call>(action._call);
    if (action._watched == Watched::Record) {
      if (const auto held = action._record.lock()) call(action, arguments...);
    } else if (call && !action.IsDead()) {
      call(action, arguments...);
    }
  }

 private:
  using Call = void (*)(const ActionBase&, const A&...);
  void SetCall(Call call) { _call = reinterpret_cast<void (*)()>(call); }

  template <class C, class M>
  static void CallMember(const ActionBase& action, [[maybe_unused]] const A&... arguments) {
    C* target = static_cast<C*>(action._target);
    if constexpr (std::is_invocable_v<M, C*, const A&...>)
      (target->*std::bit_cast<M>(action._operation))(arguments...);
    else
      (target->*std::bit_cast<M>(action._operation))();
  }
  template <class F>
  static void CallFunction(const ActionBase& action, const A&... arguments) {
    F function = reinterpret_cast<F>(action._operation[0]);
    Apply(function, arguments...);
  }
  template <class F>
  static void CallClosure(const ActionBase& action, const A&... arguments) {
    Apply(*static_cast<F*>(action._target), arguments...);
  }
  template <class F>
  static void Apply(F& callable, [[maybe_unused]] const A&... arguments) {
    if constexpr (std::is_invocable_v<F&, const A&...>)
      callable(arguments...);
    else
      callable();
  }
};

}  // namespace Platform
