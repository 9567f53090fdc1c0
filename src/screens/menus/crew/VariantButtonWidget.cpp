/*
 * Handles the marks that outfit and upgrade discs share: the selection frame and the notification
 * badge. The icons are left to the derived classes.
 */
#include "screens/menus/crew/VariantButtonWidget.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "screens/common/badges/BreadcrumbNotificationNode.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void VariantButtonWidget::Describe(TypeBuilder<VariantButtonWidget>& type) {
  type.Base<Component>();
  // This and the fields below are all marked as required, and the methods use the handles without
  // testing them.
  type.Field("_iconBackground", &VariantButtonWidget::_iconBackground, UI::Required());
  type.Field("_iconForeground", &VariantButtonWidget::_iconForeground, UI::Required());
  type.Field("_selectedOutfitFrame", &VariantButtonWidget::_selectedOutfitFrame, UI::Required());
  type.Field("_lockedOutfitIndicator", &VariantButtonWidget::_lockedOutfitIndicator, UI::Required());
  type.Field("_notificationNode", &VariantButtonWidget::_notificationNode, UI::Required());
}

BreadcrumbNotificationNode& VariantButtonWidget::NotificationNode() const { return *_notificationNode; }

void VariantButtonWidget::InitializeNotification(std::string path) {
  // Set before the check, so that the badge answers for the new path and not for the one before.
  _notificationNode->SetPath(std::move(path));
  _notificationNode->CheckForNotifications();
}

void VariantButtonWidget::SetSelectionState(bool isSelected) { _selectedOutfitFrame->SetEnabled(isSelected); }

}  // namespace Tevo::Vaskor
