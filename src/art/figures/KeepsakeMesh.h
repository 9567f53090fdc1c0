#pragma once

#include "art/fwd.h"
#include "platform/rendering/Mesh.h"

namespace Tevo::Art {

/// What a character holds while he waits.
enum class Keepsake {
  Letter,
  Whisk,
  Anchor,
  IceCream,
  Fan,
  Spanner,
  Pinwheel,
  Drumstick,
  Sceptre,
  Lantern,
  HoneyDipper,
  WateringCan,
  Moon,
  Umbrella,
  SkiPole
};

/// Held at the origin. What has a handle stands up from there along y; what has a grip hangs down.
class KeepsakeMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<KeepsakeMesh>& type);

 protected:
  std::vector<MeshLevel> Generate() const override;

 private:
  Keepsake _kind = Keepsake::Letter;
};

}  // namespace Tevo::Art
