/*
 * Asks the breadcrumbs controller for the markers at a path, picks one of them and hands its type
 * and the total count to the indicator. The list of the last check is kept, because clearing marks
 * exactly those markers as seen. Clearing does not touch the badge itself: it raises an event, and
 * whoever listens has to check again.
 */
#include "screens/common/badges/BreadcrumbNotificationNode.h"

#include "controllers/notifications/BaseBreadcrumbNotificationsMetaController.h"
#include "core/channels/EventChannel.h"
#include "meta/Lookup.h"
#include "platform/types/TypeBuilder.h"
#include "screens/common/badges/NotificationIndicatorWidget.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BreadcrumbNotificationNode::Describe(TypeBuilder<BreadcrumbNotificationNode>& type) {
  using Node = BreadcrumbNotificationNode;
  type.Base<Component>();
  type.Field("_indicatorWidget", &Node::_indicatorWidget, UI::Required());
  type.Field("_nodePath", &Node::_nodePath);
  type.Field("_forcedType", &Node::_forcedType);
  type.Field("_priorityOrder", &Node::_priorityOrder);
  type.Field("_includeSeen", &Node::_includeSeen);
  type.Field("_checkOnStart", &Node::_checkOnStart);
  type.Field("_applyPriority", &Node::_applyPriority);
  type.Field("_seenEvent", &Node::_seenEvent);
  type.Operation("CheckForNotifications", &Node::CheckForNotifications);
  type.Operation("ClearNotification", &Node::ClearNotification);
}

void BreadcrumbNotificationNode::HandleStart() {
  if (_checkOnStart) CheckForNotifications();
}

void BreadcrumbNotificationNode::CheckForNotifications() {
  const GameStateManager& hub = GameStateManager::Instance();
  // Before the game state and a profile are there, the badge and the last list stay as they are.
  if (!hub.IsInitialized() || !hub.Profile()) return;
  _notifications = hub.BreadcrumbsController().GetNotifications(_nodePath, _includeSeen);
  Display(ChooseFrom(*_notifications), static_cast<int>(_notifications->size()));
}

std::shared_ptr<BreadcrumbNotification> BreadcrumbNotificationNode::ChooseFrom(const Markers& markers) const {
  // The order of the types decides, not that of the markers: with the priorities A, B and the
  // markers B, A, the badge shows A. If no listed type is present, the first marker is taken.
  if (_applyPriority)
    for (const UINotificationType type : _priorityOrder)
      if (auto marker = FindBy(markers, &BreadcrumbNotification::Type, type)) return marker;
  return markers.empty() ? nullptr : markers.front();
}

void BreadcrumbNotificationNode::ClearNotification() {
  if (!_notifications) return;
  bool hasChanged = false;
  for (const auto& marker : *_notifications) {
    // The path is compared before and after, so marking a marker that was already seen here does
    // not count as a change.
    const std::string before = marker->SeenPath;
    marker->MarkPathSeen(_nodePath);
    hasChanged |= marker->SeenPath != before;
  }
  // Lists clear a node whenever its row scrolls into sight, which must not write the save each time.
  if (!hasChanged) return;
  GameStateManager::Instance().SaveProfileLocally(false);
  // Raised after the loop, since a listener may check this node again and so replace the list that
  // the loop walks through.
  if (_seenEvent) _seenEvent->Raise();
}

void BreadcrumbNotificationNode::SyncToNode(const BreadcrumbNotificationNode& node) {
  // A count of 1 makes the indicator show its default text. The list of this node's own last check
  // stays, and clearing still works on that.
  Display(node._displayedNotification, 1);
}

void BreadcrumbNotificationNode::Display(std::shared_ptr<BreadcrumbNotification> marker, int count) {
  _displayedNotification = std::move(marker);
  if (!_displayedNotification) return _indicatorWidget->HideNotification();
  // A forced type changes the look only; without a marker the badge is hidden all the same.
  const bool isForced = _forcedType != UINotificationType::None;
  _indicatorWidget->ShowNotification(isForced ? _forcedType : _displayedNotification->Type, count);
}

}  // namespace Tevo::Vaskor
