/*
 * Converts single fields and lists of fields between SerializedField and JSON. Nested fields have
 * no key of their own: they travel as a list under "value" and are split off into subFields on
 * reading. Since that list goes back through the context, AddTo has to register the serializer for
 * the list type as well as for one field, and the TypeSerializer for their types.
 */
#include "statemachines/graph/SerializedField.h"

#include "json/JsonApi.h"

namespace Tevo::Components::GenericGraphEditor {
namespace {

using namespace Json;
using Fields = std::vector<SerializedField>;

JsonValue WriteValueOf(const SerializedField& field, JsonContext& context) {
  // A parameter reference comes first because its value is the parameter's id, which has to be
  // written even if the field could have sub-fields.
  if (field.hasSubFields && !field.isParameterReference)
    return JsonApi::ReflectionSerializeDom(field.subFields, &context);
  return field.value;
}

}  // namespace

void SerializedField::Describe(TypeBuilder<SerializedField>& type) {
  type.Field("id", &SerializedField::id);
  type.Field("type", &SerializedField::type);
  type.Field("value", &SerializedField::value);
  type.Field("isParameterReference", &SerializedField::isParameterReference);
  type.Field("useInjection", &SerializedField::useInjection);
  type.Field("hasSubFields", &SerializedField::hasSubFields);
}

void SerializedFieldSerializer::AddTo(JsonContext& context) {
  // One instance can serve both registrations, as it has no data members.
  const auto fields = std::make_shared<SerializedFieldSerializer>();
  context.CustomSerializers.AddSerializer<StoredType>(std::make_shared<TypeSerializer>());
  context.CustomSerializers.AddSerializer<SerializedField>(fields);
  context.CustomSerializers.AddSerializer<Fields>(fields);
}

void SerializedFieldSerializer::Deserialize(const JsonDict& json, JsonContext& context, void* value) {
  auto& field = *static_cast<SerializedField*>(value);
  field = {.id = json.GetString("id").value_or(""),
           .type = JsonApi::ReflectionDeserializeDom<StoredType>(json.ValueOr("type"), &context),
           .value = json.ValueOr("value"),
           .isParameterReference = json.GetBool("isParameterReference"),
           .useInjection = json.GetBool("useInjection"),
           .hasSubFields = json.GetBool("hasSubFields")};
  // The exchange moves the list out, so value is null afterwards and the data is held once. If
  // value is no list, it stays where it is and subFields remains unset, which MachineBuilder logs
  // when it gets to the field.
  if (field.hasSubFields && field.value.AsList())
    field.subFields = JsonApi::ReflectionDeserializeDom<Fields>(std::exchange(field.value, {}), &context);
}

JsonValue SerializedFieldSerializer::Serialize(const void* value, JsonContext& context) {
  const auto& field = *static_cast<const SerializedField*>(value);
  // A null result tells SerializeList to drop the field.
  if (field.type.name.empty()) return {};
  return JsonDict{{"type", JsonApi::ReflectionSerializeDom(field.type, &context)},
                  {"id", field.id},
                  {"useInjection", field.useInjection},
                  {"hasSubFields", field.hasSubFields},
                  {"isParameterReference", field.isParameterReference},
                  {"value", WriteValueOf(field, context)}};
}

// Builds the list aside and assigns it last, so an exception for an unknown type leaves the target
// as it was. Order is kept.
void SerializedFieldSerializer::DeserializeList(const JsonList& json, JsonContext& context, void* value) {
  Fields fields;
  for (const JsonValue& entry : json) {
    SerializedField field;
    // An entry that is not an object leaves the field without a type, so the next line drops it
    // too. Three entries of which one is a number give two fields at most.
    if (entry.AsDict()) Deserialize(*entry.AsDict(), context, &field);
    if (!field.type.name.empty()) fields.push_back(std::move(field));
  }
  *static_cast<Fields*>(value) = std::move(fields);
}

JsonValue SerializedFieldSerializer::SerializeList(const void* value, JsonContext& context) {
  JsonList json;
  for (const SerializedField& field : *static_cast<const Fields*>(value))
    if (JsonValue entry = Serialize(&field, context); !entry.IsNull()) json.push_back(std::move(entry));
  return json;
}

}  // namespace Tevo::Components::GenericGraphEditor
