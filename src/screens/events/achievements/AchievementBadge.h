#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

class NotificationIndicatorWidget;

/// Counts the tiers that wait to be collected. Unlike a marker it stays when it has been seen.
class AchievementBadge : public Component {
 public:
  static void Describe(TypeBuilder<AchievementBadge>& type);

 private:
  void HandleLateFrame() override;

  Handle<NotificationIndicatorWidget> _indicatorWidget;

  int _shownCount = 0;
};

}  // namespace Tevo::Vaskor
