/*
 * Maps a test user's fields to names for the type description and turns those fields into the
 * `AdUserData` that the ad system reads. `Data` joins the fields with a random id and the
 * dictionary of custom properties.
 */
#include "ads/data/UserDataSet.h"

#include "platform/maths/Random.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Ads::Data {

void CustomUserDataProperty::Describe(TypeBuilder<CustomUserDataProperty>& type) {
  type.Field("_key", &CustomUserDataProperty::Key);
  type.Field("_value", &CustomUserDataProperty::Value);
}

void UserDataSet::Describe(TypeBuilder<UserDataSet>& type) {
  type.Field("_name", &UserDataSet::_name);
  type.Field("_level", &UserDataSet::_level);
  type.Field("_age", &UserDataSet::_age);
  type.Field("_consent", &UserDataSet::_consent);
  type.Field("_numberOfIAPs", &UserDataSet::_numberOfIAPs);
  type.Field("_userCreationDate", &UserDataSet::_userCreationDate);
  type.Field("_customProperties", &UserDataSet::_customProperties);
}

std::string UserDataSet::RandomUserId() {
  constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
  std::string id(8, ' ');
  for (char& letter : id) letter = Alphabet[Random::Range(0, static_cast<int>(Alphabet.size()))];
  return id;
}

const AdUserData& UserDataSet::Data() const {
  // Built once and then kept, so the random id stays the same between calls. A field changed after
  // the first call no longer reaches the result.
  if (!_data)
    _data.emplace(RandomUserId(), _level, _age, _numberOfIAPs, _consent, _userCreationDate,
                  GenerateCustomPropertiesDict());
  return *_data;
}

CustomParameters UserDataSet::GenerateCustomPropertiesDict() const {
  CustomParameters parameters;
  // Assigning through `[]` overwrites: the pairs (a, 1) and (a, 2) leave a = 2.
  for (const CustomUserDataProperty& property : _customProperties) parameters[property.Key] = property.Value;
  return parameters;
}

}  // namespace Tevo::Components::Ads::Data
