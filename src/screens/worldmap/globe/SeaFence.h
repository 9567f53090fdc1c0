#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Lays unseen capsules along lines on the globe, on its object's layer: what the boats take for the coast.
class SeaFence : public Component {
 public:
  static void Describe(TypeBuilder<SeaFence>& type);

 private:
  void HandleWake() override;
  void AddCapsule(Vector3 from, Vector3 to);

  /// Closed lines of longitude and latitude, in degrees. Neighbouring points lie at most 30 degrees apart.
  std::vector<std::vector<Vector2>> _loops;
};

}  // namespace Tevo::Vaskor
