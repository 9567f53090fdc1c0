#pragma once

#include <string_view>
#include <vector>

#include "platform/types/TypeInfo.h"

// How the short names of authored content find what they stand for.
namespace Platform {

/// Whether `end` is all of `text`, or the last of the steps that `separator` cuts it into.
bool EndsInSteps(std::string_view text, std::string_view end, char separator);

/// The classes derived from `base` whose dotted name ends in `name`. A full name finds only its own class.
std::vector<const TypeInfo*> TypesNamed(std::string_view name, const TypeInfo& base);

/// The field of that name, or else the one that differs only in a leading "_" and the case of its first letter.
const FieldInfo* FieldNamed(const TypeInfo& type, std::string_view name);

}  // namespace Platform
