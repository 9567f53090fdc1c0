#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

/// Base of the discs that choose an outfit or an upgrade.
class VariantButtonWidget : public Component {
 public:
  static void Describe(TypeBuilder<VariantButtonWidget>& type);

  BreadcrumbNotificationNode& NotificationNode() const;
  /// Sets the badge's path, and checks it.
  void InitializeNotification(std::string path);
  void SetSelectionState(bool isSelected);
  void SetLocked(bool isLocked) { _lockedOutfitIndicator->SetActive(isLocked); }

 protected:
  Handle<Image> _iconBackground;
  Handle<Image> _iconForeground;

 private:
  Handle<Image> _selectedOutfitFrame;
  Handle<SceneObject> _lockedOutfitIndicator;
  Handle<BreadcrumbNotificationNode> _notificationNode;
};

}  // namespace Tevo::Vaskor
