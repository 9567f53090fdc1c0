#pragma once

#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/types/Argument.h"
#include "platform/types/ValueType.h"

namespace Platform {

/// Base of the annotations that Describe puts on a type or a field.
struct Attribute {
  virtual ~Attribute() = default;
};
using AttributeList = std::vector<std::shared_ptr<const Attribute>>;

/// The first attribute of class A in a list, or null.
template <class A>
const A* FindAttribute(const AttributeList& attributes) {
  for (const auto& attribute : attributes)
    if (const auto* match = dynamic_cast<const A*>(attribute.get())) return match;
  return nullptr;
}

struct FieldInfo {
  std::string_view Name;
  const ValueType* Value;
  const TypeInfo* DeclaringType;
  std::ptrdiff_t Offset = 0;
  void* StaticAddress = nullptr;
  AttributeList Attributes;

  /// The field's value in a record of the type whose list this field was taken from.
  void* In(const void* record) const {
    return StaticAddress ? StaticAddress : static_cast<char*>(const_cast<void*>(record)) + Offset;
  }
  template <class A>
  const A* Find() const {
    return FindAttribute<A>(Attributes);
  }
};

struct OperationInfo {
  using MemberBits = std::array<std::uintptr_t, 2>;

  std::string_view Name;
  ArgumentKind Takes;
  MemberBits Member;
  bool (*Call)(const MemberBits& member, void* record, const Argument& argument);
  std::ptrdiff_t Offset = 0;  ///< Of the class that declared it.
};

struct EnumMember {
  std::string_view Name;
  std::int64_t Value;
};

/// What the program knows of one class, interface or enumeration. A `void*` record is always the address of exactly
/// this type; AddressOf gives it for an object.
struct TypeInfo {
  struct BaseInfo {
    const TypeInfo* Type;
    std::ptrdiff_t Offset;
  };

  std::string Name;       ///< "Tevo.Common.BoolVariable": stored data.
  std::string ShortName;  ///< "BoolVariable"
  const std::type_info* CppType = nullptr;
  const ValueType* Value = nullptr;
  bool IsAbstract = false;

  std::vector<BaseInfo> Bases;            ///< The direct ones, interfaces included, as listed.
  std::vector<FieldInfo> Fields;          ///< Inherited ones first.
  std::vector<FieldInfo> StaticFields;    ///< Inherited ones first.
  std::vector<OperationInfo> Operations;  ///< Inherited ones first.
  AttributeList Attributes;               ///< Its own first, then inherited ones.

  std::vector<EnumMember> Members;
  bool IsFlags = false;

  /// Null when the type has none.
  void (*BeforeStore)(void* record) = nullptr;
  void (*AfterLoad)(void* record) = nullptr;
  /// Set for values that are copied as a whole instead of field by field.
  void (*Assign)(void* to, const void* from) = nullptr;
  /// Set for values with a text form. Parse returns false for a malformed text.
  bool (*Parse)(std::string_view text, void* to) = nullptr;
  std::string (*Print)(const void* record) = nullptr;

  void* (*New)() = nullptr;  ///< Null when the type cannot be created.
  void (*Delete)(void* record) = nullptr;
  std::shared_ptr<void> (*Share)(void* created) = nullptr;  ///< Only for types that share themselves.

  /// The first listed base, or null.
  const TypeInfo* Base() const { return Bases.empty() ? nullptr : Bases.front().Type; }
  /// True for the type itself too.
  bool DerivesFrom(const TypeInfo& base) const { return OffsetOf(base).has_value(); }
  std::optional<std::ptrdiff_t> OffsetOf(const TypeInfo& base) const;
  /// Throws InvalidCastError when this type does not derive from `base`.
  void* CastToBase(void* record, const TypeInfo& base) const;

  const FieldInfo* FindField(std::string_view name) const;
  /// The operation of that name in the most derived class that has one.
  const OperationInfo* FindOperation(std::string_view name) const;
  /// False when no operation of that name fits the argument.
  bool Call(void* record, std::string_view operation, const Argument& argument = {}) const;
  const EnumMember* FindMember(std::string_view name) const;
  const EnumMember* FindMember(std::int64_t value) const;
  template <class A>
  const A* Find() const {
    return FindAttribute<A>(Attributes);
  }

  /// A new record. Throws InvalidOperationError when the type cannot be created.
  std::shared_ptr<void> CreateShared() const;
  /// A new record as its base B, which is registered.
  template <class B>
  std::shared_ptr<B> CreateShared() const {
    const std::shared_ptr<void> record = CreateShared();
    return {record, static_cast<B*>(CastToBase(record.get(), typeid(B)))};
  }
  /// A new record as its base B, owned by the caller.
  template <class B>
  B* CreateAs() const {
    return static_cast<B*>(CreateAs(typeid(B)));
  }

 private:
  void* CastToBase(void* record, const std::type_info& base) const;
  void* CreateAs(const std::type_info& base) const;
  void* Create() const;
};

/// The address that the fields and operations of an object's run-time type refer to.
inline void* AddressOf(const Object& object) { return dynamic_cast<void*>(const_cast<Object*>(&object)); }

}  // namespace Platform
