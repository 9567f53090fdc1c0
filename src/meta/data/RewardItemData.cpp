/*
 * Binds rewards and the starting rewards of a new profile to the game data, and reads a reward's
 * id as a currency where its type allows.
 */
#include "meta/data/RewardItemData.h"

#include "meta/Describing.h"
#include "meta/data/RewardIDValidator.h"

namespace Tevo::Vaskor::Meta::Data {

CurrencyType RewardItemData::GetCurrencyType() const {
  // The type is tested first because ids of other rewards would make the conversion throw.
  return Type == RewardType::Currency ? Currency::ToCurrency(ID) : CurrencyType::None;
}

void RewardItemData::Describe(TypeBuilder<RewardItemData>& type) {
  type.Field("type", &RewardItemData::Type, Required{}, EnumAsString{});
  // The validator refers to "type" and "id" by these stored names, so they must change together.
  type.Field("id", &RewardItemData::ID, RewardIDValidator{});
  type.Field("value", &RewardItemData::Value);
}

void GeneralData::Describe(TypeBuilder<GeneralData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("newProfileRewards", &GeneralData::NewProfileRewards, Required{});
}

}  // namespace Tevo::Vaskor::Meta::Data
