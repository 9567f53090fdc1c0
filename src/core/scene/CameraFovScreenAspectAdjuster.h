#pragma once

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Common {

/// Widens the field of view on narrow screens, so that all lanes stay in sight. Each time it is enabled it sets the
/// field of view of its camera. Code that changes that later passes its own value through `Widened`.
class CameraFovScreenAspectAdjuster : public Component {
 public:
  static void Describe(TypeBuilder<CameraFovScreenAspectAdjuster>& type);

  /// Converts a field of view that was chosen for a wide screen, in degrees, to the present screen.
  float Widened(float fieldOfView) const;

 private:
  void HandleEnable() override;

  Handle<Camera> _camera;
  float _maxAspect = 9.f / 16;  // From here on up, the field of view is _maxFov.
  float _maxFov = 70;
  float _scalingAspect = 9 / 19.5f;  // Here it reaches _scalingFov, and it goes on growing below.
  float _scalingFov = 90;
};

}  // namespace Tevo::Common
