#pragma once

#include <string>
#include <vector>

#include "ui/navigation/Navigation.h"

namespace Tevo::Vaskor {

class BreadcrumbNotificationNode;

struct BreadcrumbNavigationTarget {
  static void Describe(TypeBuilder<BreadcrumbNavigationTarget>& type);

  /// It may stand anywhere in the marker's path.
  std::string PathFilter;
  Handle<UI::ViewConfig> ViewConfig;
};

/// Opens the screen to which a button's badge points.
class BreadcrumbNavigation : public Component, public UI::INavigation {
 public:
  static void Describe(TypeBuilder<BreadcrumbNavigation>& type);
  void ExecuteNavigation() override;

 private:
  Handle<BreadcrumbNotificationNode> _notificationNode;
  /// At least one; the first is the default.
  std::vector<BreadcrumbNavigationTarget> _targets;
};

}  // namespace Tevo::Vaskor
