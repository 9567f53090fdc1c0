#pragma once

#include "core/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

/// Spares a screen the checks of a node: it checks when it is switched on, when its panel comes to the front again,
/// and when markers have been seen anywhere.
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
