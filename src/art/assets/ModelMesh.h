#pragma once

#include "art/assets/ModelKind.h"
#include "art/fwd.h"
#include "platform/content/IPreparable.h"
#include "platform/rendering/Mesh.h"
#include "platform/tasks/Future.h"

namespace Tevo::Art {

/// A thing of the world that models itself when first used, with its levels of detail. Its sub-meshes are the solid,
/// the shadow and the light; any of them may be empty.
class ModelMesh : public Mesh, public IPreparable {
 public:
  static void Describe(TypeBuilder<ModelMesh>& type);

  ModelKind Kind;
  Handle<CityPalette> Palette;
  /// Which house, side, cloud, livery or token; for a letter tile, the letter's place in the alphabet from 0; for what
  /// moves by changing its mesh, the phase.
  int Variant = 0;

  bool Prepare() override { return _modelling.IsDone(); }

 protected:
  std::vector<MeshLevel> Generate() const override;
  /// A city has dozens of models, all needed at once: workers begin on them while its bundle is still loading.
  void HandleLoad() override;

 private:
  ModelOrder Order() const;

  mutable Future<std::vector<MeshLevel>> _modelling;
};

}  // namespace Tevo::Art
