/*
 * Judges JSON values against the described type, bounds and attributes of the field they are meant
 * for, and answers with the end of a sentence that says what is wrong, or with nothing. IsPlain
 * picks the types that CheckPlainValue can judge; that check first asks Fits whether the value
 * converts, and only then compares a number with its bounds. CheckCount looks at the size of a
 * container, and CheckCurrencyName at the id of a record that gives a currency. No state is kept
 * between calls, and the JSON is left as it is.
 */
#include "meta/reading/ValueChecks.h"

#include <cmath>

#include "json/dom/JsonDict.h"
#include "json/dom/JsonList.h"
#include "json/records/JsonReflectionParser.h"
#include "meta/Describing.h"
#include "meta/data/LootData.h"
#include "meta/data/ProductData.h"
#include "meta/data/RewardItemData.h"
#include "platform/text/DateTime.h"
#include "platform/text/Format.h"
#include "platform/types/EnumText.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

using Components::Json::JsonDict;
using Components::Json::JsonValue;
using Components::Json::Internal::JsonReflectionParser;

bool IsNumberOf(const ValueType& type, const JsonValue& json) try {
  // Finiteness is tested after narrowing to single precision, so 1e39 is refused although a double
  // could hold it.
  if (type.Kind == Shape::Float) return std::isfinite(json.ToSingle());
  // The conversion is made only for the error it throws when the value does not fit; its result is
  // dropped. Only a field of eight bytes gets the 64-bit range.
  type.Size == sizeof(std::int64_t) ? json.ToInt64() : json.ToInt32();
  return true;
} catch (const Error&) {
  return false;
}

/// An unknown name would read as 0, which makes a price free of charge and a mission endless.
bool IsMemberOf(const TypeInfo& enumeration, const JsonValue& json) {
  // Fractions, truth values and containers stop here; a number or a name goes on to be parsed.
  if (!json.IsInteger() && !json.AsString()) return false;
  const std::optional<std::int64_t> value = ParseEnumText(enumeration, json.ToText());
  // Flags may be combined, and a combination such as 1 | 2 = 3 need not have a member of its own,
  // so any parsed value passes for them.
  return value && (enumeration.IsFlags || enumeration.FindMember(*value));
}

bool Fits(const ValueType& type, const JsonValue& json) {
  switch (type.Kind) {
    case Shape::Bool: return json.AsBool();
    // A bare number is accepted as text; only a list or an object is refused.
    case Shape::Text: return !json.IsContainer();
    case Shape::Enum: return IsMemberOf(*type.Type(), json);
    // Every record is treated as a date here, so callers must ask IsPlain first, which lets no
    // other record through.
    case Shape::Record:
      return DateTime::TryParseExact(json.ToText(), JsonReflectionParser::DateTimeFormatString).has_value();
    default: return IsNumberOf(type, json);
  }
}

std::optional<std::string> CheckBounds(double value, const FieldInfo& field) {
  // Both bounds are inclusive: with a minimum of 0, the value 0 passes and -1 does not.
  if (const auto* least = field.Find<MinimumValue>(); least && value < least->Bound.ToDouble())
    return "is below " + least->Bound.ToText();
  if (const auto* most = field.Find<MaximumValue>(); most && value > most->Bound.ToDouble())
    return "is above " + most->Bound.ToText();
  return std::nullopt;
}

template <class Kind>
bool Says(const JsonDict& record, std::string_view key, Kind kind) {
  // A text that cannot be parsed gives nothing, and nothing equals no kind.
  return ParseEnumText(TypeOf<Kind>(), record.ValueOr(key).ToText()) == static_cast<std::int64_t>(kind);
}

bool GivesNamedCurrency(const TypeInfo& type, const JsonDict& record) {
  // Types are compared by the address of their TypeInfo, so only exactly these three are looked
  // at.
  if (&type == &TypeOf<RewardItemData>()) return Says(record, "type", RewardType::Currency);
  if (&type == &TypeOf<ProductItemData>()) return Says(record, "productType", ProductType::CurrencyPack);
  if (&type != &TypeOf<LootTableEntryData>()) return false;
  return Says(record, "type", LootTableEntryType::Currency) ||
         (Says(record, "type", LootTableEntryType::Token) && !record.ValueOr("id").ToText().empty());
}

}  // namespace

// Relies on the order of Shape: the plain shapes must stand no later than Enum.
bool IsPlain(const ValueType& type) { return type.Kind <= Shape::Enum || *type.CppType == typeid(DateTime); }

std::optional<std::string> CheckPlainValue(const ValueType& type, const JsonValue& json,
                                           const FieldInfo* boundedField) {
  if (!Fits(type, json)) return Format("cannot be '{0}'", json.ToText());
  const bool isNumber = type.Kind == Shape::Int || type.Kind == Shape::Float;
  // The conversion to double is reached only after Fits has accepted the value as a number.
  return isNumber && boundedField ? CheckBounds(json.ToDouble(), *boundedField) : std::nullopt;
}

std::optional<std::string> CheckCount(const JsonValue& json, const FieldInfo& field) {
  // A value that is no container has no count, so it passes; its shape is not judged here.
  if (!json.IsContainer()) return std::nullopt;
  const std::ptrdiff_t count = json.AsList() ? json.AsList()->size() : json.AsDict()->size();
  const auto* leastInList = field.Find<ArrayMinItems>();
  const auto* leastInDictionary = field.Find<DictionaryMinItems>();
  const auto* most = field.Find<ArrayMaxItems>();
  // Either minimum is applied to whatever container is found. With DictionaryMinItems{1}, an empty
  // object counts 0 and fails.
  if ((leastInList && count < leastInList->Count) || (leastInDictionary && count < leastInDictionary->Count))
    return "has too few elements";
  if (most && count > most->Count) return "has too many elements";
  return std::nullopt;
}

std::optional<std::string> CheckCurrencyName(const TypeInfo& type, const JsonDict& record) {
  if (!GivesNamedCurrency(type, record)) return std::nullopt;
  const std::string name = record.ValueOr("id").ToText();
  if (Currency::TryToCurrency(name)) return std::nullopt;
  return Format("names the currency '{0}', which does not exist", name);
}

}  // namespace Tevo::Vaskor::Meta::Data
