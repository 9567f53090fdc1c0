#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/fwd.h"
#include "meta/profile/NotificationStates.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class NotificationIndicatorWidget;

/// Counts the markers under its path, and shows them on a badge. Between two checks the badge stays as it is.
class BreadcrumbNotificationNode : public Component {
 public:
  static void Describe(TypeBuilder<BreadcrumbNotificationNode>& type);

  const std::string& NodePath() const { return _nodePath; }
  void SetPath(std::string path) { _nodePath = std::move(path); }
  /// The marker that the badge stands for, or null.
  const std::shared_ptr<BreadcrumbNotification>& DisplayedNotification() const { return _displayedNotification; }

  void CheckForNotifications();
  /// Marks what the last check has found as seen at this path, and saves.
  void ClearNotification();
  /// Shows the other node's marker, without a count.
  void SyncToNode(const BreadcrumbNotificationNode& node);

 private:
  using Markers = std::vector<std::shared_ptr<BreadcrumbNotification>>;

  void HandleStart() override;
  std::shared_ptr<BreadcrumbNotification> ChooseFrom(const Markers& markers) const;
  void Display(std::shared_ptr<BreadcrumbNotification> marker, int count);

  Handle<NotificationIndicatorWidget> _indicatorWidget;
  /// A plain prefix of the markers' paths: "me" covers characters and boards.
  std::string _nodePath;
  /// With `None`, a marker has the look of its own type.
  UINotificationType _forcedType = UINotificationType::None;
  std::vector<UINotificationType> _priorityOrder;
  bool _includeSeen = false;
  bool _checkOnStart = false;
  bool _applyPriority = false;
  /// Raised after markers were marked as seen; may be missing.
  Handle<Common::EventChannel> _seenEvent;

  /// `nullopt` before the first check.
  std::optional<Markers> _notifications;
  std::shared_ptr<BreadcrumbNotification> _displayedNotification;
};

}  // namespace Tevo::Vaskor
