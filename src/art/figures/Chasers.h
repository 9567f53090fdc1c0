#pragma once

#include "art/assets/WorkerMesh.h"
#include "art/figures/FigureLook.h"

namespace Tevo::Art {

/// The station guard: a bell of a coat on thin legs, a flaring cap, a moustache and a signal disc. He is modelled
/// 21 high. A city may give him another uniform.
class GuardMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<GuardMesh>& type);

 protected:
  std::function<Geometry()> Recipe() const override;
  bool MayComeLate() const override { return false; }
  /// He is first drawn as a run starts, in a frame that is busy enough.
  void HandleLoad() override { Prepare(); }

 private:
  Dipped _uniform{Hex(0x1B3A58), Paints::Coral};
  Swatch _skin = Hex(0xE2A184);
};

/// His long dog, in a cap of the same uniform. The front half follows the torso and the rear half the hips, so
/// turning them against each other arches his back.
class DogMesh : public WorkerMesh {
 public:
  static void Describe(TypeBuilder<DogMesh>& type);

 protected:
  std::function<Geometry()> Recipe() const override;
  bool MayComeLate() const override { return false; }
  void HandleLoad() override { Prepare(); }

 private:
  Dipped _uniform{Hex(0x1B3A58), Paints::Coral};
  Dipped _fur{Hex(0xB4582F), Hex(0xF3CFA0)};
};

}  // namespace Tevo::Art
