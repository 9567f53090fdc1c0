/*
 * Poses a mesh on the processor: blend shapes shift the resting vertices, then bones move the
 * result. `Draw` writes the posed vertices into the draw list's plan and notes where they start,
 * so that later calls for the same plan and level can point to them. `WorldBounds` uses the same
 * bone placements but leaves blend shapes out.
 */
#include "platform/rendering/SkinnedMeshRenderer.h"

#include <algorithm>

#include "platform/rendering/DrawList.h"
#include "platform/rendering/Mesh.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

constexpr float FullWeight = 100;

}  // namespace

void SkinnedMeshRenderer::Describe(TypeBuilder<SkinnedMeshRenderer>& type) {
  type.Base<Renderer>();
  type.Field("_mesh", &SkinnedMeshRenderer::_mesh);
  type.Field("Bones", &SkinnedMeshRenderer::Bones);
  type.Field("_blendShapeWeights", &SkinnedMeshRenderer::_blendShapeWeights);
}

float SkinnedMeshRenderer::GetBlendShapeWeight(int index) const {
  // A negative index becomes a huge unsigned one, and so gives 0 like any index past the end.
  return std::size_t(index) < _blendShapeWeights.size() ? _blendShapeWeights[index] : 0;
}

void SkinnedMeshRenderer::SetBlendShapeWeight(int index, float weight) {
  if (index < 0) throw OutOfRangeError("A blend shape's index cannot be negative.");
  if (std::size_t(index) >= _blendShapeWeights.size()) _blendShapeWeights.resize(index + 1);
  _blendShapeWeights[index] = weight;
}

Matrix4 SkinnedMeshRenderer::PlacementBy(std::size_t bone) const {
  const std::vector<Matrix4>& bindPoses = _mesh->Data().BindPoses;
  if (bone >= std::min(Bones.size(), bindPoses.size()) || !Bones[bone]) return Owner()->LocalToWorld();
  // The bind pose takes a vertex from the mesh's space into the bone's, and the bone carries it
  // into the world.
  return Bones[bone]->LocalToWorld() * bindPoses[bone];
}

void SkinnedMeshRenderer::Pose(std::span<Vertex> posed, int level) {
  const Geometry& rest = _mesh->Levels().at(level).Data;
  if (posed.size() != rest.Vertices.size()) throw ArgumentError("A pose needs room for each vertex of its mesh.");
  std::copy(rest.Vertices.begin(), rest.Vertices.end(), posed.begin());
  for (std::size_t shape = 0; shape < rest.BlendShapes.size(); ++shape) {
    // A weight of 50 adds half of each offset. Nothing clamps it, so 150 adds one and a half.
    const float share = GetBlendShapeWeight(int(shape)) / FullWeight;
    if (share == 0) continue;
    for (std::size_t i = 0; i < posed.size(); ++i) posed[i].Position += rest.BlendShapes[shape].Offsets[i] * share;
  }

  // The last placement is the object's own, for vertices without a bone.
  const std::size_t boneless = rest.BindPoses.size();
  _placements.resize(boneless + 1);
  for (std::size_t bone = 0; bone <= boneless; ++bone) {
    _placements[bone] = PlacementBy(bone);
    // Column 3 holds the translation. With the object at x = 1000, a translation of 1003 becomes
    // 3; `Draw` hands over the object's position separately.
    _placements[bone][3] -= Vector4(Owner()->Position(), 0);
  }
  for (std::size_t i = 0; i < posed.size(); ++i) {
    const BoneWeights skin = rest.Skin.empty() ? BoneWeights() : rest.Skin[i];
    Vector3 position, normal;
    for (std::size_t k = 0; k < skin.Bones.size(); ++k) {
      if (skin.Weights[k] == 0) continue;
      const Matrix4& placement =
          _placements[rest.Skin.empty() ? boneless : std::min<std::size_t>(skin.Bones[k], boneless)];
      // Points at x = 4 and x = 8 with weights .75 and .25 give 5. Nothing divides by the sum of
      // the weights, so they must add up to 1.
      position += Vector3(placement * Vector4(posed[i].Position, 1)) * skin.Weights[k];
      // The 0 keeps the translation out of a direction.
      normal += Vector3(placement * Vector4(posed[i].Normal, 0)) * skin.Weights[k];
    }
    posed[i].Position = position;
    posed[i].Normal = normal;
  }
}

Bounds SkinnedMeshRenderer::WorldBounds() const {
  if (!_mesh) return {Owner()->Position(), {}};
  // This works without bones too, since the placement is then the object's own.
  Bounds bounds = _mesh->LocalBounds().Transformed(PlacementBy(0));
  for (std::size_t bone = 1; bone < Bones.size(); ++bone)
    bounds.Include(_mesh->LocalBounds().Transformed(PlacementBy(bone)));
  return bounds;
}

void SkinnedMeshRenderer::Draw(DrawList& list, int subMesh, Material& material) {
  if (!_mesh) return;
  const int level = list.Quality().FinestMeshes ? 0 : int(_mesh->Levels().size()) - 1;
  // Bones or weights that change after the first posing do not show until the plan's number or the
  // level differs.
  if (list.Plan().ForPixels && (_posedPlan != list.Plan().Number || _posedLevel != level)) {
    _posedPlan = list.Plan().Number;
    _posedLevel = level;
    // Taken before room is reserved, while the count is still the index of the first new vertex.
    _posedStart = std::uint32_t(list.Plan().Vertices.size());
    Pose(list.ReserveVertices(_mesh->Levels()[level].Data.Vertices.size()), level);
  }
  list.AddPosedMesh(*_mesh, level, subMesh, material, Owner()->Position(), _posedStart);
}

}  // namespace Platform
