#pragma once

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Utilities {

struct InvalidOverrideException : Error {
  explicit InvalidOverrideException(const std::string& message = "") : Error(message) {}
};

namespace Exceptions {

struct EnvironmentException : Error {
  explicit EnvironmentException(const std::string& message = "") : Error(message) {}
};

/// A configuration that does not validate.
struct InvalidDataException : Error {
  using Error::Error;
};

/// A value that a choice over cases does not handle.
struct SwitchDefaultException : Error {
  explicit SwitchDefaultException(std::string_view missingValue) : Error(Format("Add case for '{0}'.", missingValue)) {}

  template <class T>
  [[noreturn]] static void Throw(const T& missingValue) {
    throw SwitchDefaultException(TextOf(missingValue));
  }
};

}  // namespace Exceptions
}  // namespace Tevo::Components::Utilities
