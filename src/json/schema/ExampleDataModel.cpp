/*
 * Describes a small family of example records, tying each member to a field name and to attributes
 * that shape its JSON or its schema. Each Describe covers one record, and
 * RegisterExampleDataModels hands the enum and all five records to the type registry.
 */
#include "json/schema/ExampleDataModel.h"

#include "json/JsonAttributes.h"
#include "json/schema/ValidationAttributes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::JsonValidator {

using namespace Json;

void ReferencedClass::Describe(TypeBuilder<ReferencedClass>& type) {
  type.Field("DudeName", &ReferencedClass::DudeName, JsonKey{});
  type.Field("MyDudeness", &ReferencedClass::MyDudeness, MinimumValue{32}, MaximumValue{64});
}

void SubModel::Describe(TypeBuilder<SubModel>& type) {
  type.Field("ManyDudes", &SubModel::ManyDudes, Required{}, ArrayMinItems{1}, ArrayMaxItems{5});
}

void DictionaryContents::Describe(TypeBuilder<DictionaryContents>& type) {
  // The member is private; Describe can name it because it belongs to the class.
  type.Field("_myFloat", &DictionaryContents::_myFloat, Required{});
  type.Field("PublicEnumAliasedAndInt", &DictionaryContents::PublicEnumAliasedAndInt, SerializedAs{"notEvenAnEnum"},
             Required{});
  type.Field("AsString", &DictionaryContents::AsString, EnumAsString{});
}

void ExampleDataModel::Describe(TypeBuilder<ExampleDataModel>& type) {
  type.Field("Title", &ExampleDataModel::Title, NonSerialized{});
  type.Field("Number", &ExampleDataModel::Number, MinimumValue{42}, MaximumValue{50});
  type.Field("CompositeDudeHolder", &ExampleDataModel::CompositeDudeHolder, Required{});
  // Only the key of the referenced record is written, which is its DudeName, the field marked
  // JsonKey.
  type.Field("DudeReference", &ExampleDataModel::DudeReference, JsonSerializeKeyOnly{});
  // Equal bounds demand exactly two entries. Without EnumAsString the enum keys are written as
  // numbers, so Many becomes "1".
  type.Field("NamedThings", &ExampleDataModel::NamedThings, DictionaryMinItems{2}, DictionaryMaxItems{2});
}

void ExternalReferenceExampleDataModel::Describe(TypeBuilder<ExternalReferenceExampleDataModel>& type) {
  type.Field("DudeReference", &ExternalReferenceExampleDataModel::DudeReference, JsonSerializeKeyOnly{}, Required{});
  type.Field("ManyStrings", &ExternalReferenceExampleDataModel::ManyStrings);
}

void RegisterExampleDataModels() {
  using enum MyFancyEnum;
  RegisterEnum<MyFancyEnum>({{"None", None}, {"Many", Many}, {"Something", Something}, {"Foo", Foo}});
  RegisterAll<ReferencedClass, SubModel, DictionaryContents, ExampleDataModel, ExternalReferenceExampleDataModel>();
}

}  // namespace Tevo::Components::JsonValidator
