/*
 * Checks how attributes on fields turn into JSON Schema keywords, how the example models are read
 * and written, and which keywords a schema refuses. AddConstraints goes through the serialized
 * fields of Shelf and lets each validation attribute change the given schema. It adds no
 * properties itself, so they have to be there first, under their serialized names.
 */
#include <gmock/gmock.h>

#include "json/JsonApi.h"
#include "json/records/JsonClassInfo.h"
#include "json/schema/ExampleDataModel.h"
#include "json/schema/JsonSchema.h"
#include "json/schema/ValidationAttributes.h"

namespace Tevo::Components::JsonValidator {
namespace {

using namespace Json;
using Type = JsonSchema::Type;

// Has no fields, as only its class name is needed, as the target of references.
struct Prize {
  static void Describe(TypeBuilder<Prize>&) {}
};

struct Shelf {
  static void Describe(TypeBuilder<Shelf>& type) {
    // The attributes land on different levels: the minimum count on the array, the range on the
    // schema of its items, and Required on the object around it.
    type.Field("Costs", &Shelf::Costs, SerializedAs{"costs"}, Required{}, ArrayMinItems{1}, MinimumValue{0},
               MaximumValue{2.5});
    // The size limit goes to the object, but the mark for references goes to the schema of its
    // property names, since the keys are what others refer to.
    type.Field("Prizes", &Shelf::Prizes, DictionaryMaxItems{2}, ReferenceableDictionary{});
    type.Field("Best", &Shelf::Best, TypedKeyReference::To<Prize>());
  }
  std::vector<int> Costs;
  Dictionary<std::string, std::shared_ptr<Prize>> Prizes;
  std::string Best;
};

void AddConstraints(JsonSchema& schema) {
  for (const JsonFieldInfo& field : JsonClassInfo::GetJsonTypeReflection(Register<Shelf>()).CachedSerializedFields)
    for (const auto& attribute : field.Field->Attributes)
      if (const auto* validation = dynamic_cast<const JsonPropertyValidation*>(attribute.get()))
        validation->AddConstraint(schema, field);
}

TEST(JsonSchema, AttributesConstrainTheRightParts) {
  JsonSchema schema(Type::Object);
  schema.AddProperty("costs", JsonSchema(Type::Array).SetItemsSchema(JsonSchema(Type::Integer)))
      .AddProperty("Prizes", JsonSchema(Type::Object).SetPropertyNamesSchema(JsonSchema(Type::String)))
      .AddProperty("Best", JsonSchema(Type::String).AddType(Type::Null));
  AddConstraints(schema);
  EXPECT_EQ(schema.Members().Serialize(), JsonDict::Deserialize(R"({"type": "object", "properties": {
      "costs": {"type": "array", "items": {"type": "integer", "minimum": 0, "maximum": 2.5}, "minItems": 1},
      "Prizes": {"type": "object",
                 "propertyNames": {"type": "string", "$tevoReferenceable": "Tevo.Components.JsonValidator.Prize"},
                 "maxProperties": 2},
      "Best": {"type": ["string", "null"], "$tevoClassReference": "Tevo.Components.JsonValidator.Prize"}},
    "required": ["costs"]})")
                                              ->Serialize());
}

TEST(JsonSchema, TheExampleModelsReadAndWriteAsTheirAttributesSay) {
  RegisterExampleDataModels();
  const char* text = R"({"Number": 42, "CompositeDudeHolder": {"ManyDudes": [{"DudeName": "Al", "MyDudeness": 40}]},
      "DudeReference": "Al", "NamedThings": {"3": {"_myFloat": 1.5, "notEvenAnEnum": 2, "AsString": "Many"}}})";
  JsonContext context;
  auto model = JsonApi::Deserialize<ExampleDataModel>(text, &context);
  EXPECT_EQ(model.DudeReference, model.CompositeDudeHolder.ManyDudes.at(0));
  // Title has to be missing from the output, or the comparison with the original text would fail.
  model.Title = "not stored";
  EXPECT_EQ(JsonApi::ReflectionSerializeDom(model), JsonApi::DeserializeDom(text));
  // This text has only the key. It resolves because the context still knows Al from the first
  // read, and gives the same object, not a copy.
  EXPECT_EQ(
      JsonApi::Deserialize<ExternalReferenceExampleDataModel>(R"({"DudeReference": "Al"})", &context).DudeReference,
      model.DudeReference);
}

TEST(JsonSchema, RefusesKeywordsOfOtherTypes) {
  JsonSchema schema(Type::Object);
  // The schema is an object without properties, so the last row stops at the first field, "costs".
  const std::pair<std::function<void()>, const char*> rows[] = {
      {[&] { schema.SetMinimum(3); }, "This schema does not allow the minimum keyword"},
      {[&] { schema.SetPropertyNamesSchema({}); }, "propertyNames schemas MUST be 'string' type schemas"},
      {[&] { AddConstraints(schema); }, "Array property not found: costs"},
  };
  for (const auto& [action, message] : rows)
    EXPECT_THAT(action, testing::ThrowsMessage<JsonSchemaGenerationException>(testing::StrEq(message)));
  // A refused keyword must not be left behind in the schema.
  EXPECT_FALSE(schema.Members().ContainsKey("minimum"));
}

}  // namespace
}  // namespace Tevo::Components::JsonValidator
