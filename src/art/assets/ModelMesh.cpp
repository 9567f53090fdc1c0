/*
 * Builds the levels of detail of a named model. With a palette, loading starts the work on a
 * worker from copies of the kind and order, and `Generate` waits for that result; without one,
 * `Generate` builds on the spot.
 */
#include "art/assets/ModelMesh.h"

#include "art/assets/CityPalette.h"
#include "art/kit/Finish.h"
#include "art/kit/Outlines.h"
#include "platform/tasks/Workers.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

MeshLevel BuildLevel(const ModelKind& kind, const ModelOrder& order, float fromDistance) {
  const Model model = kind.Build ? kind.Build(order) : Model();
  MeshLevel level{.FromDistance = fromDistance};
  for (const Shape* part : {&model.Solid, &model.Shadow, &model.Light}) {
    Geometry finished = Finish(*part);
    for (Vertex& vertex : finished.Vertices) {
      // Taken before the pose moves the vertex, so the texture follows the unposed length.
      vertex.Uv.x = vertex.Position.z * model.TexturesInAUnit;
      if (model.Pose && part == &model.Solid) vertex.Position = model.Pose(vertex.Position);
    }
    // Empty parts are added too, which keeps each part's sub-mesh index fixed.
    level.Data.AddSubMesh(finished);
  }
  return level;
}

/// The last level is the one before it, modelled coarsely, unless that would save little.
std::vector<MeshLevel> BuildLevels(const ModelKind& kind, ModelOrder order) {
  const ModelKind::LevelDistances& distances = kind.Levels;
  std::vector<MeshLevel> levels{BuildLevel(kind, order, 0)};
  for (const auto& [detail, distance] : {std::pair(Detail::Middle, distances.Middle), {Detail::Far, distances.Far}}) {
    // A missing middle distance also rules out the far level.
    if (distance <= 0) break;
    order.Detail = detail;
    levels.push_back(BuildLevel(kind, order, distance));
  }

  const CoarseModelling coarsely(.5f);
  MeshLevel coarse = BuildLevel(kind, order, distances.Coarse);
  // After a level of 1000 indices, the coarse one must have fewer than 850.
  if (coarse.Data.Indices.size() < .85f * levels.back().Data.Indices.size()) levels.push_back(std::move(coarse));
  return levels;
}

}  // namespace

void ModelMesh::Describe(TypeBuilder<ModelMesh>& type) {
  type.Base<Mesh>();
  type.Field("Kind", &ModelMesh::Kind);
  type.Field("Palette", &ModelMesh::Palette);
  type.Field("Variant", &ModelMesh::Variant);
}

ModelOrder ModelMesh::Order() const {
  return {Name(), Palette ? std::optional<City>(*Palette) : std::nullopt, Variant};
}

void ModelMesh::HandleLoad() {
  if (Palette) _modelling = RunOnWorker([kind = Kind, order = Order()] { return BuildLevels(kind, order); });
}

std::vector<MeshLevel> ModelMesh::Generate() const {
  // Taking the future out means that a later call builds afresh.
  return _modelling ? Join(std::exchange(_modelling, {})) : BuildLevels(Kind, Order());
}

}  // namespace Tevo::Art
