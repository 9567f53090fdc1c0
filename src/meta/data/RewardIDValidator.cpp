/*
 * Builds the schema rules that tie a reward's id to its type. Each rule is a condition on "type"
 * with a consequence for "id", and a rule whose condition fails demands nothing.
 */
#include "meta/data/RewardIDValidator.h"

#include "meta/data/BoardData.h"
#include "meta/data/CharacterData.h"
#include "meta/data/CityData.h"
#include "meta/data/JsonSchemaExtensions.h"
#include "meta/data/LootData.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

using namespace JsonSchemaExtensions;

JsonSchema AnyText() { return JsonSchema(JsonSchema::Type::String); }

// Takes the names from the enum's type information, so a currency added there is accepted here
// without a change.
JsonSchema CurrencyName() {
  Components::Json::JsonList names;
  for (const EnumMember& member : TypeOf<CurrencyType>().Members) names.emplace_back(member.Name);
  return AnyText().SetEnumValues(std::move(names));
}

template <class Record>
JsonSchema KeyOf() {
  return AnyText().SetTevoClassReference(TypeOf<Record>());
}

JsonSchema IdRule(const JsonSchema& type, const JsonSchema& id) {
  return Then(If(JsonSchema(JsonSchema::Type::Object), "type", type), "id", id);
}

JsonSchema Exactly(const char* text) { return SetConstValue(AnyText(), text); }

}  // namespace

// The rules go on the object and not on the id field, because they must see two properties at
// once. For type "City" the City rule alone applies. Default has no rule, so its id stays
// unconstrained.
void RewardIDValidator::AddConstraint(JsonSchema& objectSchema, const Components::Json::JsonFieldInfo&) const {
  AddAllOf(
      objectSchema,
      {IdRule(AnyText().SetEnumValues({"Currency"}), CurrencyName()), IdRule(Exactly("LootBox"), KeyOf<LootBoxData>()),
       IdRule(Exactly("Character"), KeyOf<CharacterData>()), IdRule(Exactly("Hoverboard"), KeyOf<BoardData>()),
       IdRule(Exactly("City"), KeyOf<CityData>()), IdRule(Exactly("Trophy"), AnyText())});
}

}  // namespace Tevo::Vaskor::Meta::Data
