#pragma once

#include <span>

#include "platform/rendering/Geometry.h"
#include "platform/rendering/Renderer.h"

namespace Platform {

/// Draws a mesh that is moved by bones and blend shapes. Its distance plays no part: the first level is drawn, or the
/// last where the quality does without `FinestMeshes`.
class SkinnedMeshRenderer : public Renderer {
 public:
  static void Describe(TypeBuilder<SkinnedMeshRenderer>& type);

  /// One for each bind pose of the mesh. Vertices of a missing bone follow this renderer's own object.
  std::vector<Handle<SceneObject>> Bones;

  Handle<Mesh> SharedMesh() const { return _mesh; }
  /// Bones and weights stay.
  void SetSharedMesh(Handle<Mesh> mesh) { _mesh = mesh; }

  /// From 0 to 100.
  float GetBlendShapeWeight(int index) const;
  void SetBlendShapeWeight(int index, float weight);

  /// Writes the mesh's vertices as they are posed now: along the world's axes, measured from this object's position.
  void Pose(std::span<Vertex> posed, int level = 0);

  /// Generous: holds the whole mesh at rest as moved by each single bone.
  Bounds WorldBounds() const override;
  void Draw(DrawList& list, int subMesh, Material& material) override;

 private:
  Matrix4 PlacementBy(std::size_t bone) const;

  Handle<Mesh> _mesh;
  std::vector<float> _blendShapeWeights;
  std::vector<Matrix4> _placements;
  /// Where the posed vertices of a level lie in the plan of that number, so that sub-meshes and cameras share one
  /// posing.
  std::uint64_t _posedPlan = 0;
  int _posedLevel = 0;
  std::uint32_t _posedStart = 0;
};

}  // namespace Platform
