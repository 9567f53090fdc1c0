/*
 * Binds the spawn weights of the track's sets to the game data.
 */
#include "meta/data/SpawnChanceData.h"

#include "meta/Describing.h"

namespace Tevo::Vaskor::Meta::Data {

void SpawnSetData::Describe(TypeBuilder<SpawnSetData>& type) {
  type.Field("id", &SpawnSetData::ID, Required{});
  type.Field("minimumSpawnDistance", &SpawnSetData::MinimumSpawnDistance, MinimumValue{0});
  // Not required, because a missing dictionary and an empty one mean different things. A weight
  // may be 0 but not negative.
  type.Field("spawnChances", &SpawnSetData::SpawnChances, MinimumValue{0});
}

void SpawnChanceData::Describe(TypeBuilder<SpawnChanceData>& type) {
  type.Attributes(ValidatableData{});
  type.Field("spawnSets", &SpawnChanceData::SpawnSets);
}

}  // namespace Tevo::Vaskor::Meta::Data
