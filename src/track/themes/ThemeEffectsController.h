#pragma once

#include "platform/objects/Component.h"
#include "track/fwd.h"

namespace Tevo::Vaskor {

/// Keeps copies of the effects that the route's theme lists, such as its weather, below its own object.
class ThemeEffectsController : public Component {
 public:
  static void Describe(TypeBuilder<ThemeEffectsController>& type);

  /// Makes the effects anew. The route calls it when its theme changes.
  void OnThemeUpdate(const Handle<ThemeConfig>& theme);

 private:
  void HandleWake() override;

  Handle<RouteGenerationSystem> _routeGenerationSystem;
  std::vector<Handle<ThemeEffect>> _effects;
};

}  // namespace Tevo::Vaskor
