#pragma once

#include <array>

#include "art/assets/WorkerMesh.h"
#include "art/figures/FigureLook.h"

namespace Tevo::Art {

/// The pieces of a runner that a character's model draws with a renderer each.
enum class FigurePart { Body, Head, Flyer };

/// A runner that models and rigs itself from its look when first used. All of them fit the same skeleton, so a figure
/// changes character or outfit by changing its meshes.
class FigureMesh : public Mesh, public FigureLook, public IPreparable {
 public:
  static void Describe(TypeBuilder<FigureMesh>& type);

  /// One piece as a mesh of its own, which lives as long as this one. The head has the blend shape "Blink".
  Handle<Mesh> MeshOf(FigurePart part);
  /// Its pieces, as those are what characters wear.
  bool Prepare() override;

 protected:
  std::vector<MeshLevel> Generate() const override;
  void HandleUnload() override;

 private:
  std::array<Handle<Mesh>, 3> _parts;
};

/// One piece of a `FigureMesh`.
class FigurePartMesh : public WorkerMesh, public FigureLook {
 public:
  FigurePart Part = FigurePart::Body;

 protected:
  std::function<Geometry()> Recipe() const override;
  bool HasCoarseLevel() const override { return true; }
  bool MayComeLate() const override { return false; }
};

}  // namespace Tevo::Art
