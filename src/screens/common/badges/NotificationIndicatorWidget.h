#pragma once

#include <string>
#include <vector>

#include "meta/profile/NotificationStates.h"
#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// How a badge looks for one type of marker.
struct NotificationVisuals {
  static void Describe(TypeBuilder<NotificationVisuals>& type);

  UINotificationType Type = UINotificationType::None;
  Handle<SceneObject> VisualRoot;
  /// For the count; may be missing.
  Handle<Label> ParameterText;
  /// Stands for a count below 2.
  std::string ParameterDefaultValue;
};

/// A badge with one look for each type of marker.
class NotificationIndicatorWidget : public Component {
 public:
  static void Describe(TypeBuilder<NotificationIndicatorWidget>& type);

  /// A type without a look hides it.
  void ShowNotification(UINotificationType notificationType, int notificationCount);
  void HideNotification();

 private:
  void HandleWake() override;

  /// Shown with every look.
  std::vector<Handle<SceneObject>> _commonElements;
  std::vector<NotificationVisuals> _visuals;
  bool _hideOnWake = false;
};

}  // namespace Tevo::Vaskor
