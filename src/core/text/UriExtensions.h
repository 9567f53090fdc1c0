#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace Tevo::Components::Utilities::UriExtensions {

/// Joins segments onto an address with exactly one "/" at each seam. Throws FormatError unless it is absolute.
std::string Append(std::string_view uri, std::initializer_list<std::string_view> paths);

}  // namespace Tevo::Components::Utilities::UriExtensions
