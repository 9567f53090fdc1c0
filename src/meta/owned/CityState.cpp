/*
 * Binds the player's city records to their storage keys and counts the cities owned for good.
 */
#include "meta/owned/CityState.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void TemporarilyOwnedCityState::Describe(TypeBuilder<TemporarilyOwnedCityState>& type) {
  // The keys in this file start with a capital, unlike those of boards and characters, and must
  // match the stored data.
  type.Field("ExpirationTime", &TemporarilyOwnedCityState::ExpirationTime);
}

void CityStateEntry::Describe(TypeBuilder<CityStateEntry>& type) {
  type.Field("ID", &CityStateEntry::ID);
  type.Field("IsPermanentlyOwned", &CityStateEntry::IsPermanentlyOwned);
  type.Field("TemporarilyOwned", &CityStateEntry::TemporarilyOwned);
}

int CityState::OwnedCitiesAmount() const {
  int count = 0;
  // The flag adds 1 or 0, so a city that is only owned for a time does not count.
  for (const auto& city : CityStateEntries) count += city->IsPermanentlyOwned;
  return count;
}

void CityState::Describe(TypeBuilder<CityState>& type) { type.Field("CityStateEntries", &CityState::CityStateEntries); }

}  // namespace Tevo::Vaskor
