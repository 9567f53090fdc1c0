#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "platform/physics/fwd.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Launches the globe's boats, and moves them in every frame.
class BoatManager : public Component {
 public:
  static void Describe(TypeBuilder<BoatManager>& type);

 private:
  void HandleWake() override;
  void HandleFrame() override;

  /// They sail on its surface.
  Handle<Collider> _globeCollider;
  Handle<SceneObject> _globePivotTransform;
  std::vector<Handle<BoatMotion>> _boats;
};

}  // namespace Tevo::Vaskor
