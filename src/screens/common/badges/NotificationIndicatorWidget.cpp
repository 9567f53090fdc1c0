/*
 * Switches a badge between its looks by turning objects on and off. Each showing starts from the
 * hidden state, so at most one look is chosen at a time, together with the common elements.
 */
#include "screens/common/badges/NotificationIndicatorWidget.h"

#include <algorithm>

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"

namespace Tevo::Vaskor {

void NotificationVisuals::Describe(TypeBuilder<NotificationVisuals>& type) {
  type.Field("Type", &NotificationVisuals::Type);
  type.Field("VisualRoot", &NotificationVisuals::VisualRoot);
  type.Field("ParameterText", &NotificationVisuals::ParameterText);
  type.Field("ParameterDefaultValue", &NotificationVisuals::ParameterDefaultValue);
}

void NotificationIndicatorWidget::Describe(TypeBuilder<NotificationIndicatorWidget>& type) {
  type.Base<Component>();
  type.Field("_commonElements", &NotificationIndicatorWidget::_commonElements);
  type.Field("_visuals", &NotificationIndicatorWidget::_visuals);
  type.Field("_hideOnWake", &NotificationIndicatorWidget::_hideOnWake);
}

void NotificationIndicatorWidget::HandleWake() {
  // This also undoes a showing that came before the object woke.
  if (_hideOnWake) HideNotification();
}

void NotificationIndicatorWidget::ShowNotification(UINotificationType notificationType, int notificationCount) {
  // Hiding first removes the look of the previous type, and leaves the badge hidden when the new
  // type has none.
  HideNotification();
  const auto look = std::ranges::find(_visuals, notificationType, &NotificationVisuals::Type);
  // `None` shows nothing, even if a look is listed for it. If two looks share a type, the first is
  // used.
  if (notificationType == UINotificationType::None || look == _visuals.end()) return;
  for (const Handle<SceneObject>& element : _commonElements) element->SetActive(true);
  look->VisualRoot->SetActive(true);
  // A count of 1 gives the default text, a count of 2 gives "2".
  if (look->ParameterText)
    look->ParameterText->SetText(notificationCount < 2 ? look->ParameterDefaultValue
                                                       : std::to_string(notificationCount));
}

void NotificationIndicatorWidget::HideNotification() {
  for (const Handle<SceneObject>& element : _commonElements) element->SetActive(false);
  for (const NotificationVisuals& look : _visuals) look.VisualRoot->SetActive(false);
}

}  // namespace Tevo::Vaskor
