#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Turns its object round and round.
class RotationEffect : public Component {
 public:
  static void Describe(TypeBuilder<RotationEffect>& type);

 private:
  void HandleFrame() override;

  Vector3 _axis{1, 1, 1};
  /// Degrees a second.
  float _speed = 10;
};

}  // namespace Tevo::Vaskor
