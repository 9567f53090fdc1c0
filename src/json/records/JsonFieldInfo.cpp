/*
 * Turns a field's attributes into settings for storing it, and moves its JSON value into and out
 * of an object under its stored name. The constructor settles that name first, then lets the
 * attributes that are JsonFieldInfoModifiers change the defaults in the order of the field's list,
 * so a later one overrides an earlier one.
 */
#include "json/records/JsonFieldInfo.h"

#include "json/JsonAttributes.h"
#include "json/JsonErrors.h"
#include "json/dom/JsonDict.h"
#include "json/records/JsonClassInfo.h"
#include "log/Log.h"
#include "platform/text/Unicode.h"

namespace Tevo::Components::Json {

void JsonKey::ModifyFieldInfo(JsonFieldInfo& field) const { field.IsKeyField = true; }
void JsonSerializeKeyOnly::ModifyFieldInfo(JsonFieldInfo& field) const { field.SerializeByKey = true; }
void EnumAsString::ModifyFieldInfo(JsonFieldInfo& field) const { field.EnumAsString = true; }
void SerializeFile::ModifyFieldInfo(JsonFieldInfo& field) const { field.SerializedFileName = SerializedFilename; }

void SerializedSizeLimit::ModifyFieldInfo(JsonFieldInfo& field) const {
  field.SizeLimit = Size;
  field.FailOnSizeLimit = FailOnLimit;
}

JsonFieldInfo::JsonFieldInfo(const FieldInfo& field)
    : Field(&field), SerializedName(JsonClassInfo::GetSerializedName(field)) {
  for (const auto& attribute : field.Attributes)
    if (const auto* modifier = dynamic_cast<const JsonFieldInfoModifier*>(attribute.get()))
      modifier->ModifyFieldInfo(*this);
}

const JsonValue* JsonFieldInfo::ReadValue(const JsonDict& json) const { return json.Find(SerializedName); }

void JsonFieldInfo::WriteValue(JsonValue value, JsonDict& json) const { json.Set(SerializedName, std::move(value)); }

std::string JsonFieldInfo::ToLimitedString(std::string text) const {
  // A negative limit, such as the default -1, means none; 0 does count as a limit.
  if (SizeLimit < 0) return text;
  const std::string_view allowed = Utf16Prefix(text, SizeLimit);
  // These sizes are in bytes, while the limit counts UTF-16 units: "é" has two bytes in UTF-8 but
  // is one unit. Equal byte sizes mean that nothing was cut.
  if (allowed.size() == text.size()) return text;
  if (FailOnSizeLimit)
    throw SizeLimitException(Format("JsonField {0} Failed on Size Limit\nSize: {1}\nLimit: {2}\nFull string: {3}",
                                    SerializedName, Utf16Length(text), SizeLimit, text));
  Log::Json.LogErrorFormat("Json - Truncating field value due to limit ({0})\n{1}", SizeLimit, text);
  return std::string(allowed);
}

}  // namespace Tevo::Components::Json
