/*
 * Sends the player to the view that fits the marker now shown on a badge. The marker's path is
 * held against the targets in their order, and the first whose filter it contains wins.
 */
#include "screens/common/badges/BreadcrumbNavigation.h"

#include <algorithm>

#include "log/Log.h"
#include "platform/text/Text.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/ViewConfig.h"

namespace Tevo::Vaskor {

void BreadcrumbNavigationTarget::Describe(TypeBuilder<BreadcrumbNavigationTarget>& type) {
  type.Field("PathFilter", &BreadcrumbNavigationTarget::PathFilter);
  type.Field("ViewConfig", &BreadcrumbNavigationTarget::ViewConfig);
}

void BreadcrumbNavigation::Describe(TypeBuilder<BreadcrumbNavigation>& type) {
  type.Base<Component>();
  type.Field("_notificationNode", &BreadcrumbNavigation::_notificationNode, UI::Required());
  type.Field("_targets", &BreadcrumbNavigation::_targets);
  type.Operation("ExecuteNavigation", &BreadcrumbNavigation::ExecuteNavigation);
}

void BreadcrumbNavigation::ExecuteNavigation() {
  const std::shared_ptr<BreadcrumbNotification> marker = _notificationNode->DisplayedNotification();
  const auto found = std::ranges::find_if(_targets, [&](const BreadcrumbNavigationTarget& target) {
    // A marker without a path is treated as one with an empty path. Without a marker no target
    // fits, and the first one is opened, so the list must hold at least one or `at` throws.
    return marker && Contains(marker->Path.value_or(""), target.PathFilter);
  });
  (found != _targets.end() ? *found : _targets.at(0)).ViewConfig->NavigateToHere(true);
  // This tells of a missing marker only; a marker that fits no target opens the default without a
  // warning.
  if (!marker) Log::UI.LogWarningFormat(1, " Breadcrumb notifications is null, navigate to default view");
}

}  // namespace Tevo::Vaskor
