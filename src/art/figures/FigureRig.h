#pragma once

#include "art/figures/Skeleton.h"
#include "art/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Art {

/// Gives every skinned mesh on and below its object the joints of a skeleton. It makes those that are not there.
class FigureRig : public Component {
 public:
  static void Describe(TypeBuilder<FigureRig>& type);

 private:
  void HandleWake() override;

  Physique _physique = Physique::Runner;
};

}  // namespace Tevo::Art
