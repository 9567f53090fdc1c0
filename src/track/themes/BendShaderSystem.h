#pragma once

#include "core/systems/SystemAsset.h"
#include "platform/maths/Vector.h"

namespace Tevo::RunnerCore {

/// Curves the whole drawn world away from the camera. Nothing but the picture is bent.
class BendShaderSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<BendShaderSystem>& type);

  static void ApplyBend(float x, float y);
  static void ApplyBend(Vector2 bend) { ApplyBend(bend.x, bend.y); }

  void Initialize() override;

 private:
  Vector2 _defaultBend{-0.001f, -0.0005f};
};

}  // namespace Tevo::RunnerCore
