#pragma once

#include "json/JsonAttributes.h"
#include "json/schema/ValidationAttributes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

// What the Describe functions of this folder say about fields. Include it in .cpp files only. The build joins
// neighbouring .cpp files into one, so these names may be known in others of this folder too.
using Components::Json::EnumAsString;
using Components::Json::JsonKey;
using Components::Json::JsonSerializeKeyOnly;
using Components::JsonValidator::ArrayMaxItems;
using Components::JsonValidator::ArrayMinItems;
using Components::JsonValidator::DictionaryMinItems;
using Components::JsonValidator::MaximumValue;
using Components::JsonValidator::MinimumValue;
using Components::JsonValidator::Required;
using Components::JsonValidator::TypedKeyReference;
using Components::JsonValidator::ValidatableData;

/// Marks a list whose elements mean something by their place, so that none can be taken out of it alone.
struct ByPosition : Attribute {};

}  // namespace Tevo::Vaskor
