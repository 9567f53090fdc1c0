/*
 * Registers the component types of the achievements screen in one call.
 */
#include "screens/events/achievements/AchievementTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/achievements/AchievementBadge.h"
#include "screens/events/achievements/AchievementRewardKeyAnimation.h"
#include "screens/events/achievements/AchievementRewardSlice.h"
#include "screens/events/achievements/AchievementTrophyWidget.h"
#include "screens/events/achievements/AchievementsStatusOverview.h"

namespace Tevo::Vaskor {

void RegisterAchievementTypes() {
  // The base AchievementWidget is listed ahead of AchievementTrophyWidget, which names it in its
  // Describe. Every type in these two lists has a Describe of its own.
  RegisterAll<AchievementWidget, AchievementTrophyWidget, AchievementsStatusOverview, AchievementBadge>();
  RegisterAll<AchievementRewardSlice, AchievementBag, AchievementRewardKeyAnimation>();
}

}  // namespace Tevo::Vaskor
