#include "art/assets/WorkerMesh.h"

#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void WorkerMesh::Describe(TypeBuilder<WorkerMesh>& type) { type.Base<Mesh>(); }

std::vector<MeshLevel> WorkerMesh::Generate() const {
  auto* mesh = const_cast<WorkerMesh*>(this);
  Start(mesh, mesh->Build());
  return {};
}

Task<> WorkerMesh::Build() {
  const Future<Geometry> job = RunOnWorker(Recipe());
  Geometry geometry = co_await job;
  SetData(std::move(geometry));
}

}  // namespace Tevo::Art
