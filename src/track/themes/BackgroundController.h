#pragma once

#include "track/themes/BackgroundLayerController.h"

namespace Tevo::Vaskor {

/// Keeps the theme's background layers at a fixed distance ahead of the runner.
class BackgroundController : public Component {
 public:
  static void Describe(TypeBuilder<BackgroundController>& type);

  /// Builds the layers anew. The route calls it when its theme changes.
  void OnThemeUpdate(const Handle<ThemeConfig>& theme);

 private:
  void HandleWake() override;
  void HandleFrame() override;
  void ReleaseOnDestroy() override { _layers.clear(); }

  Handle<RouteGenerationSystem> _routeGenerationSystem;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
  Handle<Material> _baseMaterial;
  float _distanceFromPlayer = 0;
  std::vector<std::unique_ptr<BackgroundLayerController>> _layers;
};

}  // namespace Tevo::Vaskor
