#pragma once

#include "art/assets/WorkerMesh.h"
#include "art/boards/BoardLook.h"

namespace Tevo::Art {

/// A look as an asset, for the meshes of a board's variations to share.
class BoardDesign : public Asset, public BoardLook {
 public:
  static void Describe(TypeBuilder<BoardDesign>& type);
};

/// A hoverboard that models itself when first used.
class BoardMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<BoardMesh>& type);

  Handle<BoardDesign> Design;
  std::vector<BoardFitting> Fittings;

 protected:
  std::function<Geometry()> Recipe() const override;
  bool MayComeLate() const override { return false; }
};

}  // namespace Tevo::Art
