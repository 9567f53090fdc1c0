/*
 * Looks up the power that a run should use at the level the player owns. A getter passes its
 * upgrade set to GetPowerAtCurrentLevel, which reads the level under that set's PowerupId from the
 * current profile and asks the set's PowerConfigSet for the matching power. GetPowerConfigSet goes
 * by id instead and hands out the whole set.
 */
#include "runner/powers/UpgradeSystem.h"

#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void PowerupUpgradeSet::Describe(TypeBuilder<PowerupUpgradeSet>& type) {
  type.Field("PowerupId", &PowerupUpgradeSet::PowerupId);
  type.Field("PowerConfigSet", &PowerupUpgradeSet::PowerConfigSet);
}

void UpgradeSystem::Describe(TypeBuilder<UpgradeSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_jetpackUpgradeSet", &UpgradeSystem::_jetpackUpgradeSet);
  type.Field("_superSneakersUpgradeSet", &UpgradeSystem::_superSneakersUpgradeSet);
  type.Field("_magnetUpgradeSet", &UpgradeSystem::_magnetUpgradeSet);
  type.Field("_doubleScoreUpgradeSet", &UpgradeSystem::_doubleScoreUpgradeSet);
}

UpgradeSystem::PowerConfig* UpgradeSystem::GetPowerAtCurrentLevel(const PowerupUpgradeSet& upgradeSet) {
  const std::shared_ptr<ProfileState> profile = IGameState::CurrentProfile();
  // Nothing is cached here, so a changed level or profile counts from the next call on.
  return upgradeSet.PowerConfigSet->GetPowerAtLevel(profile ? profile->UpgradeInfo.GetPowerupLevel(upgradeSet.PowerupId)
                                                            : 0);
}

// Ids must match exactly; if two sets shared one, the earlier in this list would win.
RunnerCore::Powers::PowerConfigSet* UpgradeSystem::GetPowerConfigSet(std::string_view powerupId) const {
  for (const auto* set : {&_jetpackUpgradeSet, &_superSneakersUpgradeSet, &_magnetUpgradeSet, &_doubleScoreUpgradeSet})
    if (set->PowerupId == powerupId) return set->PowerConfigSet;
  return nullptr;
}

}  // namespace Tevo::Vaskor
