/*
 * Makes the badge components known to the type registry in one call: the node, its indicator, its
 * refresher and the navigation that follows its marker.
 */
#include "screens/common/badges/BadgeTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/BreadcrumbNavigation.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "screens/common/badges/BreadcrumbRefresher.h"
#include "screens/common/badges/NotificationIndicatorWidget.h"

namespace Tevo::Vaskor {

void RegisterBadgeTypes() {
  RegisterAll<BreadcrumbNavigation, BreadcrumbNotificationNode, BreadcrumbRefresher, NotificationIndicatorWidget>();
}

}  // namespace Tevo::Vaskor
