/*
 * Counts the achievements in each late frame and shows on an indicator how many are both offered
 * and ready to collect. The last count is kept, so the indicator is touched only when the number
 * changes.
 */
#include "screens/events/achievements/AchievementBadge.h"

#include <utility>

#include "controllers/Hub.h"
#include "controllers/goals/BaseAchievementsMetaController.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/NotificationIndicatorWidget.h"
#include "screens/events/achievements/AchievementList.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void AchievementBadge::Describe(TypeBuilder<AchievementBadge>& type) {
  type.Base<Component>();
  type.Field("_indicatorWidget", &AchievementBadge::_indicatorWidget, UI::Required());
}

// Some controllers advance an achievement without announcing it, so it looks for itself.
void AchievementBadge::HandleLateFrame() {
  if (!GameStateManager::Instance().IsInitialized()) return;
  int count = 0;
  for (const auto& achievement : Hub::Achievements().AllAchievements())
    count += AchievementList::IsReadyToCollect(*achievement) && AchievementList::IsOffered(*achievement);
  // The exchange stores the new count and yields the old one: 2 to 3 shows 3, 3 to 0 hides the
  // indicator, and 3 to 3 stops here.
  if (std::exchange(_shownCount, count) == count) return;
  if (count > 0)
    _indicatorWidget->ShowNotification(UINotificationType::Generic, count);
  else
    _indicatorWidget->HideNotification();
}

}  // namespace Tevo::Vaskor
