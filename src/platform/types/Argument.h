#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "platform/objects/Handle.h"

namespace Platform {

/// What sort of value an operation takes, or an Argument holds.
enum class ArgumentKind : std::uint8_t { None, Bool, Number, Text, Object, Other };

namespace Detail {
template <class T>
concept ObjectPointer = std::is_pointer_v<T> && std::is_polymorphic_v<std::remove_pointer_t<T>>;
}

template <class T>
constexpr ArgumentKind ArgumentKindOf() {
  if constexpr (std::is_same_v<T, bool>)
    return ArgumentKind::Bool;
  else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>)
    return ArgumentKind::Number;
  else if constexpr (std::is_base_of_v<HandleBase, T> || Detail::ObjectPointer<T>)
    return ArgumentKind::Object;
  else if constexpr (std::is_convertible_v<const T&, std::string_view> || std::is_same_v<T, std::optional<std::string>>)
    return ArgumentKind::Text;
  else
    return ArgumentKind::Other;
}

/// A view of the one value, or none, that is handed to an operation called by name. Never store one.
/// Numbers fit every kind of number and enum, and objects every handle or pointer type that they are.
class Argument {
 public:
  Argument() = default;
  template <class T>
  Argument(const T& value) : _kind(ArgumentKindOf<T>()), _type(&typeid(T)), _value(&value) {
    if constexpr (ArgumentKindOf<T>() == ArgumentKind::Number)
      _number = static_cast<double>(value);
    else if constexpr (std::is_same_v<T, std::optional<std::string>>)
      _text = value ? std::string_view(*value) : std::string_view();
    else if constexpr (ArgumentKindOf<T>() == ArgumentKind::Text)
      _text = value;
    else if constexpr (std::is_base_of_v<HandleBase, T>)
      _object = value.AsObject();
    else if constexpr (Detail::ObjectPointer<T>)
      _object = const_cast<Object*>(dynamic_cast<const Object*>(value));
  }

  ArgumentKind Kind() const { return _kind; }

  /// Calls `use` with the value as a T and returns true, or returns false when it does not fit.
  template <class T, class Use>
  bool PassAs(Use&& use) const {
    constexpr ArgumentKind wanted = ArgumentKindOf<T>();
    if (_kind != wanted) return false;
    if (*_type == typeid(T)) {
      use(*static_cast<T*>(const_cast<void*>(_value)));
      return true;
    }
    if constexpr (wanted == ArgumentKind::Number || wanted == ArgumentKind::Text || wanted == ArgumentKind::Object) {
      T converted = Convert<T>();
      if constexpr (wanted == ArgumentKind::Object)
        if (_object && !converted) return false;
      use(converted);
      return true;
    } else {
      return false;
    }
  }

 private:
  template <class T>
  T Convert() const {
    if constexpr (std::is_floating_point_v<T>)
      return static_cast<T>(_number);
    else if constexpr (ArgumentKindOf<T>() == ArgumentKind::Number)
      return static_cast<T>(static_cast<std::int64_t>(_number));
    else if constexpr (ArgumentKindOf<T>() == ArgumentKind::Text)
      return T(_text);
    else if constexpr (std::is_pointer_v<T>)
      return dynamic_cast<T>(_object);
    else
      return dynamic_cast<decltype(std::declval<T>().Get())>(_object);
  }

  ArgumentKind _kind = ArgumentKind::None;
  const std::type_info* _type = nullptr;
  const void* _value = nullptr;
  double _number = 0;
  std::string_view _text;
  Object* _object = nullptr;
};

/// Calls an object's registered operation; one without a parameter ignores the argument.
/// False when it has no operation of that name that the argument fits.
bool CallOperation(Object& target, std::string_view name, const Argument& argument = {});

}  // namespace Platform
