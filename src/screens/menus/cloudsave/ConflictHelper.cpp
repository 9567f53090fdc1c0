/*
 * Computes a profile's multiplier from its mission progress and its owned cities.
 */
#include "screens/menus/cloudsave/ConflictHelper.h"

#include <algorithm>

#include "meta/GameDataManager.h"
#include "meta/data/MissionsData.h"
#include "meta/profile/ProfileState.h"

namespace Tevo::Vaskor::ConflictHelper {

int GetMultiplierFromProfile(const ProfileState& profile) {
  const auto missions = Meta::GameDataManager::Instance().Missions();
  const int storySets = missions ? static_cast<int>(missions->StorySets.size()) : 0;
  // With 30 story sets, mission set 35 and 4 cities give 30 + 4 = 34. Without missions data the
  // cap is 0.
  return std::min(profile.MissionInfo.CurrentMissionSet, storySets) + profile.CityInfo.OwnedCitiesAmount();
}

}  // namespace Tevo::Vaskor::ConflictHelper
