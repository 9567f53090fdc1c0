#pragma once

#include <string>
#include <vector>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

struct BreadcrumbNavigationTarget {
  static void Describe(TypeBuilder<BreadcrumbNavigationTarget>& type);

  /// It may stand anywhere in the marker's path.
  std::string PathFilter;
  Handle<UI::ViewConfig> ViewConfig;
};

/// What a button is bound to that opens the screen to which its badge points.
class BreadcrumbNavigation : public Component {
 public:
  static void Describe(TypeBuilder<BreadcrumbNavigation>& type);
  void ExecuteNavigation();

 private:
  Handle<BreadcrumbNotificationNode> _notificationNode;
  /// At least one; the first is the default.
  std::vector<BreadcrumbNavigationTarget> _targets;
};

}  // namespace Tevo::Vaskor
