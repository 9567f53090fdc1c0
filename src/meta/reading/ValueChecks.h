#pragma once

#include <optional>
#include <string>

#include "json/fwd.h"
#include "platform/types/TypeInfo.h"

namespace Tevo::Vaskor::Meta::Data {

// Each check gives what is wrong, as the end of a sentence, or nothing.

/// A number, truth value, text, enumeration or date.
bool IsPlain(const ValueType& type);

/// Whether reading it would give what it says. With a field, also whether it keeps that field's bounds.
std::optional<std::string> CheckPlainValue(const ValueType& type, const Components::Json::JsonValue& json,
                                           const FieldInfo* boundedField);

/// Whether a list or dictionary has as many elements as its field asks for.
std::optional<std::string> CheckCount(const Components::Json::JsonValue& json, const FieldInfo& field);

/// Whether a reward, loot entry or product item that gives a currency names one. Any other record passes.
std::optional<std::string> CheckCurrencyName(const TypeInfo& type, const Components::Json::JsonDict& record);

}  // namespace Tevo::Vaskor::Meta::Data
