/*
 * Holds the rules for reviving. The cost and the count of advert revives live in shared variables,
 * so this asset reads and writes them there and keeps no copy. `ClearArea` works apart from them
 * and depends only on the character's position and speed.
 */
#include "run/revive/ReviveSystem.h"

#include "core/variables/Variables.h"
#include "meta/GameDataManager.h"
#include "meta/data/ReviveCostsData.h"
#include "platform/types/TypeBuilder.h"
#include "run/MainCharacterSystem.h"
#include "runner/character/CharacterMotor.h"
#include "track/entities/VaskorEntity.h"
#include "track/entities/VaskorEntityHelper.h"

namespace Tevo::Vaskor {

void ReviveSystem::Describe(TypeBuilder<ReviveSystem>& type) {
  type.Base<SystemAsset>();
  type.Field("_cleanupDistance", &ReviveSystem::_cleanupDistance);
  type.Field("_mainCharacterSystem", &ReviveSystem::_mainCharacterSystem);
  type.Field("_currentReviveCost", &ReviveSystem::_currentReviveCost);
  type.Field("_reviveWithAdsCount", &ReviveSystem::_reviveWithAdsCount);
}

int ReviveSystem::ReviveCost() const { return _currentReviveCost->Value(); }

void ReviveSystem::IncreaseCurrentReviveCost() {
  // Multiplied in 64 bits and then capped, so repeated revives can't overflow the int: a cost of
  // 1,500,000,000 with a multiplier of 2 is stored as 2,147,483,647.
  const std::int64_t cost =
      std::int64_t{ReviveCost()} * Meta::GameDataManager::Instance().ReviveCosts()->KeyCostMultiplier;
  _currentReviveCost->SetValue(static_cast<int>(std::min<std::int64_t>(cost, std::numeric_limits<int>::max())));
}

void ReviveSystem::IncrementReviveWithAdsCount() { _reviveWithAdsCount->SetValue(_reviveWithAdsCount->Value() + 1); }

void ReviveSystem::ClearArea(Vector3 characterPosition) const {
  // With a distance of 250 and a speed modifier of 1.2, this searches with 300.
  const float distance = _cleanupDistance * _mainCharacterSystem->Motor()->SpeedModifier();
  for (VaskorEntity* entity : VaskorEntityHelper::FindEntitiesWithinBox(characterPosition, distance)) {
    if (!entity->EntityType() || !entity->EntityType()->ShouldClearOnRevive || entity->NeverDisableOnRevive()) continue;
    // The entity gets its call before its owner is switched off, while it is still active.
    entity->ReviveDisabled();
    entity->Owner()->SetActive(false);
  }
}

}  // namespace Tevo::Vaskor
