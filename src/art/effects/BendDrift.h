#pragma once

#include "platform/objects/Component.h"

namespace Tevo::Art {

/// Lets the street ahead wind slowly to the left and to the right while it is switched on.
class BendDrift : public Component {
 public:
  static void Describe(TypeBuilder<BendDrift>& type);

  float Reach = .00004f;
  /// Of one swing there and back.
  float Seconds = 40;

 private:
  void HandleFrame() override;

  float _swings = 0;
};

}  // namespace Tevo::Art
