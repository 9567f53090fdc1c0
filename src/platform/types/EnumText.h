#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "platform/fwd.h"

namespace Platform {

/// The member's name; for a combination of flags their names, lowest first, joined by ", "; else the number.
std::string EnumText(const TypeInfo& enumeration, std::int64_t value);

/// Reads a number, or names separated by commas, in any case; an exactly spelt name goes first.
std::optional<std::int64_t> ParseEnumText(const TypeInfo& enumeration, std::string_view text);

}  // namespace Platform
