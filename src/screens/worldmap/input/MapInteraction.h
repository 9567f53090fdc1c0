#pragma once

#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// Turns what `MapInput` reports into turning, spin, zoom and taps.
class MapInteraction : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapInteraction>& type);

 private:
  void HandlePrepareShow() override;
  void HandleUpdateSlice() override;
  void HandleRelease();
  void Zoom(float degrees);
  void Coast();
  void FollowFinger();

  Handle<MapConfig> _config;
  Handle<MapInput> _mapInput;
  Handle<MapCameraController> _cameraController;

  /// The last frame's tilt and turn, in degrees: the spin that a lifted finger leaves behind.
  float _previousXRotation = 0, _previousYRotation = 0;
};

}  // namespace Tevo::Vaskor
