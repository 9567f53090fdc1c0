#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <variant>

#include "net/fwd.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Quarn {

/// A value, or why there is none. The game-data client reports every failure that it expects this way.
/// `E` is an enumeration whose 0 is `None`.
template <class T, class E>
class Result {
 public:
  Result(T value = {}) : _value(std::move(value)) {}
  Result(E error, std::string message) : _error(error), _rejected(true), _message(std::move(message)) {}
  template <class First, class... More>
  Result(E error, std::string_view format, const First& first, const More&... more)
      : Result(error, Format(format, first, more...)) {}

  /// A default one when it is rejected.
  const T& Value() const { return _value; }
  E Error() const { return _error; }
  const std::string& Message() const { return _message; }
  bool Rejected() const { return _rejected; }
  bool Resolved() const { return !_rejected; }

 private:
  T _value{};
  E _error{};
  bool _rejected = false;
  std::string _message;
};

}  // namespace Tevo::Components::Quarn
