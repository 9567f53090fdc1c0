#include "art/assets/LandmarkMesh.h"

#include "art/kit/Finish.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {

void LandmarkMesh::Describe(TypeBuilder<LandmarkMesh>& type) {
  type.Base<Mesh>();
  type.Field("Landmark", &LandmarkMesh::Landmark);
}

std::vector<MeshLevel> LandmarkMesh::Generate() const { return {{Finish(BuildLandmark(Landmark, {10, 10}))}}; }

}  // namespace Tevo::Art
