#pragma once

#include <cstddef>
#include <type_traits>
#include <typeinfo>

#include "platform/objects/Object.h"

namespace Platform {

/// The part of a handle that does not depend on its type.
class HandleBase {
 public:
  /// False when the handle is missing: unset, or its object destroyed.
  explicit operator bool() const {
    return (_generation & 1) && Slots::Generations[_slot].load(std::memory_order_relaxed) == _generation;
  }
  /// Tells a destroyed object from a handle that was never set.
  bool WasDestroyed() const { return _generation != 0 && !*this; }
  /// The object, whatever class or interface the handle names it by; null when missing.
  Object* AsObject() const { return *this ? Slots::Objects[_slot] : nullptr; }

 protected:
  void Point(const Object& object) {
    _slot = object._slot;
    _generation = Slots::Generations[_slot].load(std::memory_order_relaxed);
  }
  static bool NameTheSame(const Object* a, const Object* b);
  [[noreturn]] void ThrowMissing(const std::type_info& type) const;
  [[noreturn]] static void ThrowNotAnObject(const std::type_info& type);

 private:
  std::uint32_t _slot = 0;
  std::uint32_t _generation = 0;
};

/// A stored reference to a scene object, component or asset. It goes missing when its object is destroyed, and using
/// it then throws MissingObjectError. T is a class or an interface, and may be incomplete in headers.
template <class T>
class Handle : public HandleBase {
 public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  template <class U>
  requires std::is_convertible_v<U*, T*> Handle(U* target) : _target(target) {
    if (!target) return;
    if constexpr (std::is_base_of_v<Object, U>) {
      Point(*target);
    } else {
      const auto* object = dynamic_cast<const Object*>(target);
      if (!object) ThrowNotAnObject(typeid(*target));
      Point(*object);
    }
  }
  template <class U>
  requires std::is_convertible_v<U*, T*> Handle(const Handle<U>& other) : HandleBase(other), _target(other.Get()) {}

  explicit operator bool() const { return HandleBase::operator bool(); }
  /// Null when missing. Raw pointers are for arguments and locals, never for storing.
  T* Get() const { return HandleBase::operator bool() ? _target : nullptr; }
  operator T*() const { return Get(); }
  T* operator->() const {
    if (!HandleBase::operator bool()) ThrowMissing(typeid(T));
    return _target;
  }
  T& operator*() const { return *operator->(); }

  /// The same object as a U; null when it is missing or of another type.
  template <class U>
  U* As() const {
    return dynamic_cast<U*>(AsObject());
  }

  /// Equal when both are missing, both name one object, or the objects' Equals agrees.
  template <class U>
  bool operator==(const Handle<U>& other) const {
    return NameTheSame(AsObject(), other.AsObject());
  }
  template <class U>
  bool operator==(U* other) const {
    return *this == Handle<U>(other);
  }
  bool operator==(std::nullptr_t) const { return !HandleBase::operator bool(); }

 private:
  T* _target = nullptr;
};

template <class T>
Handle(T*) -> Handle<T>;

}  // namespace Platform
