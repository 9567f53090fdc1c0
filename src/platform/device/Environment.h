#pragma once

#include <optional>
#include <string>

/// The process's environment variables. Set them only while no worker reads them.
namespace Platform::Environment {

std::optional<std::string> Get(const std::string& name);
/// No value removes the variable. A name that is empty or holds "=" is an ArgumentError.
void Set(const std::string& name, const std::optional<std::string>& value);

}  // namespace Platform::Environment
