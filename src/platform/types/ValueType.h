#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <typeinfo>
#include <vector>

#include "platform/base/Dictionary.h"
#include "platform/base/FunctionRef.h"
#include "platform/objects/Handle.h"

namespace Platform {

enum class Shape : std::uint8_t {
  Bool,
  Int,
  Float,
  Text,  ///< std::string
  Enum,
  Record,    ///< Any other class, held by value.
  List,      ///< std::vector
  Map,       ///< Dictionary
  Optional,  ///< std::optional
  Shared,    ///< std::shared_ptr to a record, which may be of a derived type.
  Handle,
  DesignerEvent,  ///< Starts with a DesignerEventBase, which is its Type().
};

/// How generic code walks a value of one C++ type. A constant, so it costs nothing at start-up.
struct ValueType {
  Shape Kind;
  const std::type_info* CppType = nullptr;
  std::uint8_t Size = 0;  ///< Of Bool, Int, Float and Enum, in bytes.
  bool IsSigned = false;
  const ValueType* Element = nullptr;  ///< Of List, Map (its values), Optional and Shared.
  const ValueType* Key = nullptr;      ///< Of Map.

  /// The registered type of an Enum, Record, Shared, Handle or DesignerEvent; null when it is not registered.
  const TypeInfo* Type() const { return Slot ? *Slot : nullptr; }

  // Int and Enum (stored by truncation), and Float.
  std::int64_t GetInt(const void* value) const;
  void SetInt(void* value, std::int64_t number) const;
  double GetFloat(const void* value) const;
  void SetFloat(void* value, double number) const;

  /// List, Map; 0 or 1 for Optional and Shared.
  std::size_t (*Count)(const void* value) = nullptr;
  /// List; Optional (1 makes a fresh content); Map and Shared only to 0.
  void (*Resize)(void* value, std::size_t count) = nullptr;
  /// An element of a List, a value of a Map, the content of an Optional or (as its declared type) of a Shared.
  void* (*At)(const void* value, std::size_t index) = nullptr;
  const void* (*KeyAt)(const void* value, std::size_t index) = nullptr;
  /// Map: lets `fillKey` write a fresh key and returns the value under it, added if new; null when `fillKey` says no.
  void* (*Insert)(void* value, FunctionRef<bool(void* key)> fillKey) = nullptr;

  /// Record: makes it as new. Null for a type that cannot be assigned.
  void (*Renew)(void* value) = nullptr;

  /// Shared: gives it a new record of `type`, which is Type() or derives from it, and returns that record as a `type`.
  void* Emplace(void* value, const TypeInfo& type) const;
  /// Shared, not null: the record as its own type, or as Type() when its own is not registered.
  std::pair<const TypeInfo*, void*> Content(const void* value) const;
  /// Shared: reads and writes the pointer itself, which points at a Type().
  std::shared_ptr<void> (*GetShared)(const void* value) = nullptr;
  void (*SetShared)(void* value, const std::shared_ptr<void>& record) = nullptr;

  /// Handle: its object, or null.
  static Object* GetObject(const void* value) { return static_cast<const HandleBase*>(value)->AsObject(); }
  /// Handle: points it at an object or at null; false, leaving it unset, when the object is of another type.
  bool (*SetObject)(void* value, Object* target) = nullptr;

  const TypeInfo* const* Slot = nullptr;
  const std::type_info* SlotType = nullptr;
  const std::type_info& (*DynamicType)(const void* value) = nullptr;
  void (*RegisterType)() = nullptr;  ///< Set when the type describes itself.
};

namespace Detail {

template <class T>
inline constinit const TypeInfo* TypeSlot = nullptr;

template <class T>
concept DescribesItself = requires(TypeBuilder<T>& type) {
  T::Describe(type);
};

template <class T>
void RegisterDescribed();  // Defined in TypeBuilder.h, which whoever names ValueTypeOf<Record> includes.

/// Fills in the members that lead to the registered type T.
template <class T>
constexpr ValueType Naming(ValueType type) {
  type.Slot = &TypeSlot<T>;
  type.SlotType = &typeid(T);
  if constexpr (DescribesItself<T>) type.RegisterType = &RegisterDescribed<T>;
  return type;
}

template <class T>
T& As(const void* value) {
  return *static_cast<T*>(const_cast<void*>(value));
}

}  // namespace Detail

/// Specialise it to teach generic code another container.
template <class T>
struct ValueTypeMaker;

template <class T>
inline constexpr ValueType ValueTypeOf = ValueTypeMaker<T>::Make();

template <class T>
struct ValueTypeMaker {
  static_assert(!std::is_pointer_v<T>, "A stored reference is a Handle or a std::shared_ptr.");
  static constexpr ValueType Make() {
    if constexpr (std::is_same_v<T, bool>)
      return {Shape::Bool, &typeid(T), sizeof(T)};
    else if constexpr (std::is_integral_v<T>)
      return {Shape::Int, &typeid(T), sizeof(T), std::is_signed_v<T>};
    else if constexpr (std::is_floating_point_v<T>)
      return {Shape::Float, &typeid(T), sizeof(T), true};
    else if constexpr (std::is_enum_v<T>)
      return Detail::Naming<T>({Shape::Enum, &typeid(T), sizeof(T), std::is_signed_v<std::underlying_type_t<T>>});
    else if constexpr (std::is_same_v<T, std::string>)
      return {Shape::Text, &typeid(T)};
    else if constexpr (requires { typename T::StoredAsDesignerEvent; })
      return Detail::Naming<typename T::StoredAsDesignerEvent>({Shape::DesignerEvent, &typeid(T)});
    else if constexpr (std::is_default_constructible_v<T> && std::is_move_assignable_v<T>)
      return Detail::Naming<T>(
          {.Kind = Shape::Record, .CppType = &typeid(T), .Renew = [](void* value) { Detail::As<T>(value) = T(); }});
    else
      return Detail::Naming<T>({Shape::Record, &typeid(T)});
  }
};

template <class T>
struct ValueTypeMaker<std::vector<T>> {
  static_assert(!std::is_same_v<T, bool>, "std::vector<bool> has no addressable elements.");
  using V = std::vector<T>;
  static constexpr ValueType Make() {
    return {.Kind = Shape::List,
            .CppType = &typeid(V),
            .Element = &ValueTypeOf<T>,
            .Count = [](const void* value) { return Detail::As<V>(value).size(); },
            .Resize = [](void* value, std::size_t count) { Detail::As<V>(value).resize(count); },
            .At = [](const void* value, std::size_t index) -> void* { return &Detail::As<V>(value)[index]; }};
  }
};

template <class K, class T>
struct ValueTypeMaker<Dictionary<K, T>> {
  using V = Dictionary<K, T>;
  static void* At(const void* value, std::size_t index) { return &Detail::As<V>(value).EntryAt(index).second; }
  static const void* KeyAt(const void* value, std::size_t index) { return &Detail::As<V>(value).EntryAt(index).first; }
  static void* Insert(void* value, FunctionRef<bool(void*)> fillKey) {
    K key{};
    return fillKey(&key) ? &Detail::As<V>(value)[key] : nullptr;
  }
  static constexpr ValueType Make() {
    return {.Kind = Shape::Map,
            .CppType = &typeid(V),
            .Element = &ValueTypeOf<T>,
            .Key = &ValueTypeOf<K>,
            .Count = [](const void* value) { return Detail::As<V>(value).size(); },
            .Resize = [](void* value, std::size_t) { Detail::As<V>(value).Clear(); },
            .At = &At,
            .KeyAt = &KeyAt,
            .Insert = &Insert};
  }
};

template <class T>
struct ValueTypeMaker<std::optional<T>> {
  using V = std::optional<T>;
  static void Resize(void* value, std::size_t count) {
    Detail::As<V>(value).reset();
    if (count > 0) Detail::As<V>(value).emplace();
  }
  static constexpr ValueType Make() {
    return {.Kind = Shape::Optional,
            .CppType = &typeid(V),
            .Element = &ValueTypeOf<T>,
            .Count = [](const void* value) -> std::size_t { return Detail::As<V>(value).has_value(); },
            .Resize = &Resize,
            .At = [](const void* value, std::size_t) -> void* { return &*Detail::As<V>(value); }};
  }
};

template <class T>
struct ValueTypeMaker<std::shared_ptr<T>> {
  using V = std::shared_ptr<T>;
  using Record = std::remove_const_t<T>;
  static Record* Raw(const void* value) { return const_cast<Record*>(Detail::As<V>(value).get()); }
  static std::shared_ptr<void> Get(const void* value) { return {Detail::As<V>(value), Raw(value)}; }
  static void Set(void* value, const std::shared_ptr<void>& record) {
    Detail::As<V>(value) = V(record, static_cast<T*>(record.get()));
  }
  static const std::type_info& DynamicType(const void* value) {
    const Record& record = *Raw(value);
    return typeid(record);
  }
  static constexpr ValueType Make() {
    return Detail::Naming<Record>({.Kind = Shape::Shared,
                                   .CppType = &typeid(V),
                                   .Element = &ValueTypeOf<Record>,
                                   .Count = [](const void* value) -> std::size_t { return Raw(value) != nullptr; },
                                   .Resize = [](void* value, std::size_t) { Detail::As<V>(value).reset(); },
                                   .At = [](const void* value, std::size_t) -> void* { return Raw(value); },
                                   .GetShared = &Get,
                                   .SetShared = &Set,
                                   .DynamicType = &DynamicType});
  }
};

template <class T>
struct ValueTypeMaker<Handle<T>> {
  static bool Set(void* value, Object* target) {
    T* match = dynamic_cast<T*>(target);
    Detail::As<Handle<T>>(value) = match;
    return match || !target;
  }
  static constexpr ValueType Make() {
    return Detail::Naming<std::remove_const_t<T>>(
        {.Kind = Shape::Handle, .CppType = &typeid(Handle<T>), .SetObject = &Set});
  }
};

}  // namespace Platform
