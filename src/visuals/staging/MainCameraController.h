#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Puts a camera where a target is in every frame, and can shake it.
class MainCameraController : public Component {
 public:
  static void Describe(TypeBuilder<MainCameraController>& type);

  Handle<SceneObject> CurrentTransformTarget;

  void Shake();

 private:
  void HandleLateFrame() override;

  /// World units, and seconds.
  float _shakeStrength = 1.5f;
  float _shakeDuration = 0.4f;
  Vector3 _shake;
};

}  // namespace Tevo::Vaskor
