#pragma once

#include <bit>
#include <functional>
#include <initializer_list>

#include "platform/types/Types.h"

// Include this in .cpp files only: a header declares `static void Describe(TypeBuilder<T>& type);` with fwd.h.

namespace Platform {

namespace Detail {

/// The part of describing a type that does not depend on the type. It enters the table when the builder ends.
class TypeDraft {
 public:
  TypeDraft(const TypeDraft&) = delete;
  ~TypeDraft();

  /// Replaces the name taken from C++, for a stored name that C++ cannot spell.
  void Name(std::string fullName);

 protected:
  TypeDraft(const std::type_info& cppType, const ValueType& value, const TypeInfo*& slot);
  void AddBase(const TypeInfo& base, std::ptrdiff_t offset);
  AttributeList& AddField(const char* name, const ValueType& value, std::ptrdiff_t offset, void* staticAddress);

  TypeInfo& _info;
};

void RegisterEnum(const std::type_info& cppType, const ValueType& value, const TypeInfo*& slot,
                  std::vector<EnumMember> members, bool isFlags);

}  // namespace Detail

/// Registers a class through its own Describe, once. Its bases, and the classes of its fields, follow by themselves.
template <class T>
const TypeInfo& Register();

/// What a class says of itself in its Describe. Members that are not listed are neither stored nor copied.
/// Public members OnBeforeSerialize() and OnAfterDeserialize() are found without being listed.
template <class T>
class TypeBuilder : public Detail::TypeDraft {
 public:
  TypeBuilder() : TypeDraft(typeid(T), ValueTypeOf<T>, Detail::TypeSlot<T>) {
    _info.IsAbstract = std::is_abstract_v<T>;
    if constexpr (std::is_default_constructible_v<T>) Constructor([]() -> void* { return new T(); });
    if constexpr (requires(T & record) { record.OnBeforeSerialize(); })
      _info.BeforeStore = [](void* record) { static_cast<T*>(record)->OnBeforeSerialize(); };
    if constexpr (requires(T & record) { record.OnAfterDeserialize(); })
      _info.AfterLoad = [](void* record) { static_cast<T*>(record)->OnAfterDeserialize(); };
  }

  /// Names a direct base class or an interface, before the fields. Every component and asset names its base.
  template <class B>
  void Base() {
    static_assert(std::is_base_of_v<B, T> && !std::is_same_v<B, T>);
    constexpr std::uintptr_t somewhere = 1 << 16;  // Casting a null pointer would not move it.
    AddBase(Register<B>(),
            reinterpret_cast<std::uintptr_t>(static_cast<B*>(reinterpret_cast<T*>(somewhere))) - somewhere);
  }

  template <class M, class C, class... A>
  void Field(const char* name, M C::*member, const A&... attributes) {
    const auto offset = std::bit_cast<std::ptrdiff_t>(static_cast<M T::*>(member));
    Annotate(AddField(name, ValueTypeOf<M>, offset, nullptr), attributes...);
  }

  template <class M, class... A>
  void StaticField(const char* name, M* address, const A&... attributes) {
    Annotate(AddField(name, ValueTypeOf<M>, 0, address), attributes...);
  }

  /// Attributes of the type itself. Derived types inherit them.
  template <class... A>
  void Attributes(const A&... attributes) {
    AttributeList own;
    Annotate(own, attributes...);
    _info.Attributes.insert(_info.Attributes.begin(), own.begin(), own.end());
  }

  /// An operation with no or one parameter that designer events, clips and broadcasts call by name.
  template <class R, class C, class... P>
  void Operation(const char* name, R (C::*member)(P...)) {
    AddOperation<decltype(member), std::remove_cvref_t<P>...>(name, member);
  }
  template <class R, class C, class... P>
  void Operation(const char* name, R (C::*member)(P...) const) {
    AddOperation<decltype(member), std::remove_cvref_t<P>...>(name, member);
  }

  /// Where the plain constructor is not public: `type.Constructor([]() -> void* { return new Thing; });`
  void Constructor(void* (*create)()) {
    _info.New = create;
    _info.Delete = [](void* record) { std::default_delete<T>()(static_cast<T*>(record)); };
    if constexpr (requires(T & record) { record.weak_from_this(); })
      _info.Share = [](void* created) -> std::shared_ptr<void> { return std::shared_ptr<T>(static_cast<T*>(created)); };
  }

  /// For values without handles that are copied by assignment, with or without listed fields.
  void CopiedWhole() {
    _info.Assign = [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); };
  }

  /// For values that can be written as one text: `std::optional<T> Parse(std::string_view)`, `std::string Print(T)`.
  template <auto Parse, auto Print>
  void TextForm() {
    CopiedWhole();
    _info.Parse = [](std::string_view text, void* to) {
      const std::optional<T> parsed = Parse(text);
      if (parsed) *static_cast<T*>(to) = *parsed;
      return parsed.has_value();
    };
    _info.Print = [](const void* record) -> std::string { return std::invoke(Print, *static_cast<const T*>(record)); };
  }

 private:
  template <class... A>
  static void Annotate([[maybe_unused]] AttributeList& list, const A&... attributes) {
    (list.push_back(std::shared_ptr<const Attribute>(static_cast<const Attribute*>(new A(attributes)))), ...);
  }

  template <class M>
  void AddOperation(const char* name, M member) {
    AddOperation(name, ArgumentKind::None, member,
                 [](const OperationInfo::MemberBits& bits, void* record, const Argument&) {
                   (static_cast<T*>(record)->*std::bit_cast<M>(bits))();
                   return true;
                 });
  }
  template <class M, class P>
  void AddOperation(const char* name, M member) {
    AddOperation(
        name, ArgumentKindOf<P>(), member,
        [](const OperationInfo::MemberBits& bits, void* record, const Argument& argument) {
          return argument.PassAs<P>([&](P& value) { (static_cast<T*>(record)->*std::bit_cast<M>(bits))(value); });
        });
  }
  template <class M>
  void AddOperation(const char* name, ArgumentKind takes, M member, decltype(OperationInfo::Call) call) {
    _info.Operations.push_back({name, takes, std::bit_cast<OperationInfo::MemberBits>(member), call});
  }
};

/// Registers a type that has no Describe of its own, such as a library's vector.
template <class T, class Describe>
const TypeInfo& Register(Describe describe) {
  if (!Detail::TypeSlot<T>) {
    TypeBuilder<T> type;
    describe(type);
  }
  return *Detail::TypeSlot<T>;
}

template <class T>
const TypeInfo& Register() {
  return Register<T>([]([[maybe_unused]] TypeBuilder<T>& type) {
    if constexpr (Detail::DescribesItself<T>)
      T::Describe(type);
    else
      static_assert(!std::is_base_of_v<Object, T>, "Give it a Describe, or use RegisterDerived<T, Base>().");
  });
}

template <class T>
void Detail::RegisterDescribed() {
  Register<T>();
}

/// Registers a class that adds no fields or operations to its base, and so needs no Describe.
template <class T, class B>
const TypeInfo& RegisterDerived() {
  return Register<T>([](TypeBuilder<T>& type) { type.template Base<B>(); });
}

/// `RegisterAll<Coin, Magnet, Jetpack>();`
template <class... T>
void RegisterAll() {
  (Register<T>(), ...);
}

enum class EnumKind { Plain, Flags };

/// The one table of an enumeration's names.
template <class E>
void RegisterEnum(std::initializer_list<std::pair<const char*, E>> members, EnumKind kind = EnumKind::Plain) {
  if (Detail::TypeSlot<E>) return;
  std::vector<EnumMember> table;
  for (const auto& [name, value] : members) table.push_back({name, static_cast<std::int64_t>(value)});
  Detail::RegisterEnum(typeid(E), ValueTypeOf<E>, Detail::TypeSlot<E>, std::move(table), kind == EnumKind::Flags);
}

}  // namespace Platform
