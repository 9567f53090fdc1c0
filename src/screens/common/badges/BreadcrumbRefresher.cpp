/*
 * Ties a badge's node to the moments at which its markers may have changed, and lets each of them
 * run the same check.
 */
#include "screens/common/badges/BreadcrumbRefresher.h"

#include "core/channels/EventChannel.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Vaskor {

void BreadcrumbRefresher::Describe(TypeBuilder<BreadcrumbRefresher>& type) {
  type.Base<Component>();
  type.Field("_notificationNode", &BreadcrumbRefresher::_notificationNode, UI::Required());
  type.Field("_seenEvent", &BreadcrumbRefresher::_seenEvent, UI::Required());
}

void BreadcrumbRefresher::HandleWake() {
  _seenEvent->AddListener(this, &BreadcrumbRefresher::Check);
  // A badge outside any panel simply goes without this signal.
  if (UI::Slice* panel = Owner()->GetComponentInParent<UI::Slice>())
    panel->OnUpdateContext.Add(this, &BreadcrumbRefresher::Check);
}

void BreadcrumbRefresher::Check() {
  // The listeners are added at waking and may be called while the badge is disabled. Such calls
  // are dropped, and enabling it makes up for them.
  if (IsRunning()) _notificationNode->CheckForNotifications();
}

}  // namespace Tevo::Vaskor
