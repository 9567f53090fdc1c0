/*
 * Builds a mesh on a worker at most once through `Prepare`, then installs the levels when the job
 * is done. If the mesh is needed earlier, `Generate` either starts that job and returns one empty
 * level, or cancels it and builds at once.
 */
#include "art/assets/WorkerMesh.h"

#include <memory>
#include <utility>

#include "art/kit/Outlines.h"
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
    // Keeps a later `Prepare` from starting a job for levels that are built here.
    _hasBegun = true;
    _building.Cancel();
    levels = RecipeForAllLevels()();
  }
  return levels;
}

Task<> WorkerMesh::Build() {
  // Behind a pointer, as a future would copy the levels themselves.
  const auto job =
      RunOnWorker([recipe = RecipeForAllLevels()] { return std::make_unique<std::vector<MeshLevel>>(recipe()); });
  const std::unique_ptr<std::vector<MeshLevel>> levels = co_await job;
  SetLevels(std::move(*levels));
}

std::function<std::vector<MeshLevel>()> WorkerMesh::RecipeForAllLevels() const {
  return [recipe = Recipe(), hasCoarseLevel = HasCoarseLevel()] {
    std::vector<MeshLevel> levels(1);
    levels[0].Data = recipe();
    if (hasCoarseLevel) {
      // Affects recipes run during its lifetime, so the full level must be built before it.
      const CoarseModelling coarsely(.5f);
      levels.push_back({recipe()});
    }
    return levels;
  };
}

}  // namespace Tevo::Art
