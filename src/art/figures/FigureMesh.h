#pragma once

#include "art/figures/FigureLook.h"
#include "platform/rendering/Mesh.h"

namespace Tevo::Art {

/// A runner that models and rigs itself from its look when first used. All of them fit the same skeleton, so a figure
/// changes character or outfit by changing its mesh.
class FigureMesh : public Mesh, public FigureLook {
 public:
  static void Describe(TypeBuilder<FigureMesh>& type);

 protected:
  std::vector<MeshLevel> Generate() const override;
};

}  // namespace Tevo::Art
