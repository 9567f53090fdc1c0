#include "art/assets/WorkerMesh.h"

#include <memory>
#include <utility>

#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void WorkerMesh::Describe(TypeBuilder<WorkerMesh>& type) { type.Base<Mesh>(); }

bool WorkerMesh::Prepare() {
  if (!std::exchange(_hasBegun, true)) _building = Start(this, Build());
  return _building.IsDone();
}

std::vector<MeshLevel> WorkerMesh::Generate() const {
  std::vector<MeshLevel> levels(1);
  if (MayComeLate()) {
    const_cast<WorkerMesh*>(this)->Prepare();
  } else {
    _hasBegun = true;
    _building.Cancel();
    levels[0].Data = Recipe()();
  }
  return levels;
}

Task<> WorkerMesh::Build() {
  // Behind a pointer, as a future would copy the geometry itself.
  const auto job = RunOnWorker([recipe = Recipe()] { return std::make_unique<Geometry>(recipe()); });
  const std::unique_ptr<Geometry> geometry = co_await job;
  SetData(std::move(*geometry));
}

}  // namespace Tevo::Art
