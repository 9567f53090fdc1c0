#pragma once

#include <span>

#include "json/context/JsonContext.h"

namespace Tevo::Components::Json::Internal {

/// Maps values to and from documents by their registered fields. A value is given as its type and its address.
/// Where that address is a shared pointer, the context keeps the value alive while work on it is pending; Borrow makes
/// one for a value that the caller keeps alive.
///
/// A missing key or a null leaves a field as it was. A shared record is read into a new one of the declared class, but
/// written with the fields of its actual class; a record held by value is made anew where it stands.
class JsonReflectionParser {
 public:
  static constexpr std::string_view DateTimeFormatString = "yyyy'-'MM'-'dd'T'HH':'mm':'ss.FFFFFFF'Z'";
  static constexpr std::string_view DateTimeFormatString2 = "yyyy'-'MM'-'dd'T'HH':'mm':'ss'Z'";

  // Any value, in a pass of its own.
  static void Deserialize(const ValueType& type, const JsonValue& json, const Address& value, JsonContext& context);
  static JsonValue Serialize(const ValueType& type, const void* value, JsonContext& context);

  // Records and single fields, without opening a pass: what has to wait for the end of one stays in the context.
  static Address ReflectionDeserialize(const TypeInfo& type, const JsonDict& json, JsonContext& context);
  static void ReflectionDeserializeOnto(const TypeInfo& type, const Address& record, const JsonDict& json,
                                        JsonContext& context);
  static void DeserializeFieldOnto(const JsonFieldInfo& field, const Address& record, const JsonDict& json,
                                   JsonContext& context);
  static JsonDict ReflectionSerialize(const TypeInfo& type, const Address& record, JsonContext& context);

  /// Looks up the records that a key, or a list or dictionary of keys, stands for.
  static void ReadReference(const ValueType& type, const JsonValue& json, void* value, JsonContext& context);
  static void CollectReferenceUnknownKeys(const ValueType& type, const JsonValue& json, const JsonContext& context,
                                          KeysByType& output);

  /// Describes, for this thread, the types and all that their fields lead to.
  static void PrepareReflectionForSerialization(std::span<const TypeInfo* const> types);
};

}  // namespace Tevo::Components::Json::Internal
