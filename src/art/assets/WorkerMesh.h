#pragma once

#include <functional>

#include "art/fwd.h"
#include "platform/content/IPreparable.h"
#include "platform/rendering/Mesh.h"
#include "platform/tasks/Task.h"

namespace Tevo::Art {

/// A mesh that takes too long for a frame, so a worker builds it: while it loads, or else when it is first needed.
class WorkerMesh : public Mesh, public IPreparable {
 public:
  static void Describe(TypeBuilder<WorkerMesh>& type);

  bool Prepare() override;

 protected:
  /// What the worker runs. It holds copies of the fields that it needs.
  virtual std::function<Geometry()> Recipe() const = 0;
  /// Whether a coarser build of the same recipe becomes its second level, for weak devices.
  virtual bool HasCoarseLevel() const { return false; }
  /// What happens when it is needed before it is built: it is empty meanwhile, or else the main thread builds it.
  virtual bool MayComeLate() const { return true; }

 private:
  std::vector<MeshLevel> Generate() const final;
  std::function<std::vector<MeshLevel>()> RecipeForAllLevels() const;
  Task<> Build();

  mutable bool _hasBegun = false;
  Future<void> _building;
};

}  // namespace Tevo::Art
