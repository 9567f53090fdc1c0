#pragma once

#include "art/boards/BoardLook.h"
#include "platform/rendering/Mesh.h"

namespace Tevo::Art {

/// A look as an asset, for the meshes of a board's variations to share.
class BoardDesign : public Asset, public BoardLook {
 public:
  static void Describe(TypeBuilder<BoardDesign>& type);
};

/// A hoverboard that models itself when first used.
class BoardMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<BoardMesh>& type);

  Handle<BoardDesign> Design;
  std::vector<BoardFitting> Fittings;

 protected:
  std::vector<MeshLevel> Generate() const override;
};

}  // namespace Tevo::Art
