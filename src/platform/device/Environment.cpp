/*
 * Wraps the C library's environment calls: Get copies the value out at once, because a later
 * change may invalidate the pointer, and Set turns a failure into an exception.
 */
#include "platform/device/Environment.h"

#include <cstdlib>

#include "platform/base/Errors.h"

namespace Platform::Environment {

std::optional<std::string> Get(const std::string& name) {
  const char* value = std::getenv(name.c_str());
  return value ? std::optional<std::string>(value) : std::nullopt;
}

void Set(const std::string& name, const std::optional<std::string>& value) {
  if ((value ? setenv(name.c_str(), value->c_str(), 1) : unsetenv(name.c_str())) != 0)
    throw ArgumentError("'" + name + "' cannot be the name of an environment variable.");
}

}  // namespace Platform::Environment
