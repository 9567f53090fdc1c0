#pragma once

#include <functional>

#include "art/fwd.h"
#include "platform/rendering/Mesh.h"
#include "platform/tasks/Task.h"

namespace Tevo::Art {

/// A mesh that takes too long for a frame. A worker builds it when it is first needed, and until then it is empty.
class WorkerMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<WorkerMesh>& type);

 protected:
  /// What the worker runs. It holds copies of the fields that it needs.
  virtual std::function<Geometry()> Recipe() const = 0;

 private:
  std::vector<MeshLevel> Generate() const final;
  Task<> Build();
};

}  // namespace Tevo::Art
