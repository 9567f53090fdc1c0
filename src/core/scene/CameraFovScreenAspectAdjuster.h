#pragma once

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Common {

/// Widens the field of view on narrow screens, each time it is enabled, so that all lanes stay in sight.
class CameraFovScreenAspectAdjuster : public Component {
 public:
  static void Describe(TypeBuilder<CameraFovScreenAspectAdjuster>& type);

 private:
  void HandleEnable() override;

  Handle<Camera> _camera;
  float _maxAspect = 9.f / 16;  // From here on up, the field of view is _maxFov.
  float _maxFov = 70;
  float _scalingAspect = 9 / 19.5f;  // Here it reaches _scalingFov, and it goes on growing below.
  float _scalingFov = 90;
};

}  // namespace Tevo::Common
