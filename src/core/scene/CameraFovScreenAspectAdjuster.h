#pragma once

#include "platform/objects/Component.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Common {

/// Widens the field of view on narrow screens, so that all lanes stay in sight. It sets its camera's each time it is
/// enabled; whoever changes that later asks for `Widened`.
class CameraFovScreenAspectAdjuster : public Component {
 public:
  static void Describe(TypeBuilder<CameraFovScreenAspectAdjuster>& type);

  /// On the present screen, what is `fieldOfView` on a wide one. All are widened by the same factor.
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
