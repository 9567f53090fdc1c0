#pragma once

#include "art/fwd.h"
#include "platform/rendering/Mesh.h"

namespace Tevo::Art {

enum class GearKind {
  // Tied to a runner's feet, over his own shoes.
  SuperSneakers,
  HeelWings,
  /// Upright around the origin, with its nozzle towards +z.
  SprayCan,
};

/// What a runner wears or holds, whoever he is.
class GearMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<GearMesh>& type);

 protected:
  std::vector<MeshLevel> Generate() const override;

 private:
  GearKind _kind = GearKind::SuperSneakers;
};

}  // namespace Tevo::Art
