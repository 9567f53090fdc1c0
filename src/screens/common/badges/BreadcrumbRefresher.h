#pragma once

#include "core/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

/// Checks a badge's markers only when they can have changed: when the badge is enabled, when its panel comes to the
/// front again, and when markers have been seen on any screen.
class BreadcrumbRefresher : public Component {
 public:
  static void Describe(TypeBuilder<BreadcrumbRefresher>& type);

 private:
  void HandleWake() override;
  void HandleEnable() override { Check(); }
  void Check();

  Handle<BreadcrumbNotificationNode> _notificationNode;
  Handle<Common::EventChannel> _seenEvent;
};

}  // namespace Tevo::Vaskor
