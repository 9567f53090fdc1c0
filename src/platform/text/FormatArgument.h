#pragma once

#include <concepts>
#include <cstdint>
#include <exception>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

#include "platform/text/Numbers.h"

namespace Platform {

/// One value for a placeholder: a number, bool, character, text, enumeration, error, anything with `ToString()`, or an
/// optional, pointer or handle to one of these. What is missing shows as the empty text.
/// Numbers are copied; everything else is only referred to, as by a string_view.
class FormatArgument {
 public:
  FormatArgument() = default;

  template <class T>
  FormatArgument(const T& value) {
    Take(value);
  }

  /// False when the pattern does not suit the value.
  bool AppendTo(std::string& text, std::string_view pattern, const NumberSymbols& symbols) const;
  std::string Text() const;

 private:
  enum class Kind : std::uint8_t { Text, Character, Integer, Enumeration, Float, Double, Described };
  using Describe = std::string (*)(const void* value, std::string_view pattern);

  template <class T>
  void Take(const T& value) {
    if constexpr (std::is_null_pointer_v<T> || std::is_same_v<T, std::nullopt_t>) {
      _text = {};
    } else if constexpr (std::is_same_v<T, bool>) {
      _text = value ? "True" : "False";
    } else if constexpr (std::is_same_v<T, char>) {
      _kind = Kind::Character;
      _integer = Integer(value);
    } else if constexpr (std::is_integral_v<T>) {
      _kind = Kind::Integer;
      _integer = Integer(value);
    } else if constexpr (std::is_enum_v<T>) {
      _kind = Kind::Enumeration;
      _integer = Integer(static_cast<std::underlying_type_t<T>>(value));
      _value = &typeid(T);
    } else if constexpr (std::is_floating_point_v<T>) {
      _kind = std::is_same_v<T, float> ? Kind::Float : Kind::Double;
      _real = static_cast<double>(value);
    } else if constexpr (std::is_same_v<T, const char*> || std::is_same_v<T, char*>) {
      if (value) _text = value;
    } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
      _text = value;
    } else if constexpr (std::is_base_of_v<std::exception, T>) {
      _text = value.what();
    } else if constexpr (requires { value.ToString(); }) {
      TakeDescribed(value);
    } else {
      static_assert(
          requires { *value; }, "Give this type a ToString() to format it.");
      if (value) Take(*value);
    }
  }

  template <class T>
  void TakeDescribed(const T& value) {
    _kind = Kind::Described;
    _value = &value;
    _describe = [](const void* erased, [[maybe_unused]] std::string_view pattern) -> std::string {
      const T& described = *static_cast<const T*>(erased);
      if constexpr (requires { described.ToString(pattern); }) {
        if (!pattern.empty()) return described.ToString(pattern);
      }
      return std::string(described.ToString());
    };
  }

  Kind _kind = Kind::Text;
  std::string_view _text;
  Integer _integer;
  double _real = 0;
  const void* _value = nullptr;  // What _describe takes, or the type_info of an enumeration.
  Describe _describe = nullptr;
};

}  // namespace Platform
