/*
 * Gives the worker a recipe that holds its own copy of the chosen landmark, so building does not
 * read the mesh object.
 */
#include "art/assets/LandmarkMesh.h"

#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void LandmarkMesh::Describe(TypeBuilder<LandmarkMesh>& type) {
  type.Base<WorkerMesh>();
  type.Field("Landmark", &LandmarkMesh::Landmark);
}

std::function<Geometry()> LandmarkMesh::Recipe() const {
  return [landmark = Landmark] { return Finish(BuildLandmark(landmark, {7.5f, 10})); };
}

}  // namespace Tevo::Art
