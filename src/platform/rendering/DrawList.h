#pragma once

#include "platform/rendering/BatchSource.h"
#include "platform/rendering/FramePlan.h"
#include "platform/rendering/RenderSettings.h"

namespace Platform {

/// Writes a frame plan: takes what renderers draw, and turns it into as few draw calls as its order allows.
/// Its buffers are kept from frame to frame, so a steady frame allocates nothing.
class DrawList final : public BatchSink {
 public:
  const FramePlan& Plan() const { return _plan; }
  void BeginPlan(bool forPixels, const RenderQuality& quality);
  /// `axes` are the viewer's right, up and forward.
  void BeginPass(const RenderPass& pass, const glm::mat3& axes);
  /// Sorts and batches the meshes and triangles added so far; whatever comes later is drawn later.
  void Flush();

  Vector3 Eye() const { return _plan.Passes.back().Eye; }
  const glm::mat3& ViewerAxes() const { return _axes; }
  /// Says how far away the next things are, for their order and their level of detail.
  void MeasureDistanceTo(const Bounds& bounds) { _distance = glm::distance(Eye(), bounds.ClosestPoint(Eye())); }

  const RenderQuality& Quality() const { return _quality; }
  void AddMesh(Mesh& mesh, int subMesh, Material& material, const Matrix4& toWorld, Color tint = Colors::White);
  /// Draws the triangles of a level with vertices from `ReserveVertices`, which are measured from `origin`.
  void AddPosedMesh(Mesh& mesh, int level, int subMesh, Material& material, Vector3 origin, std::uint32_t firstVertex);
  /// Draws the triangles added by `AddTriangle` since the plan had `firstIndex` indices.
  void AddOwnTriangles(Material& material, Vector3 origin, std::uint32_t firstIndex);

  /// Room at the end of the plan's vertices, good until more are reserved.
  std::span<Vertex> ReserveVertices(std::size_t count);
  void AddTriangle(std::uint32_t a, std::uint32_t b, std::uint32_t c);

  void Add(const Batch& batch) override;

 private:
  struct Item {
    int Queue;
    Platform::Material* Material;
    Platform::Mesh* Mesh;
    int Level;
    SubMesh Indices;
    std::optional<std::uint32_t> PosedStart;
    bool Mirrored;
    Instance Placed;
  };
  /// Small, so that sorting is quick.
  struct Rank {
    int Queue;
    /// Equal for items that can share a draw call; 0 where distance alone decides.
    std::uint64_t Look;
    float Depth;
    std::uint32_t Item;
  };
  /// Neighbouring ranks that become one draw call.
  struct Run {
    std::uint32_t First, Count;
  };

  Instance Place(const Matrix4& toWorld, Color tint) const;
  void Enqueue(const Item& item);
  /// The level of detail for the distance measured last.
  int LevelFor(const Mesh& mesh) const;
  void FindRuns();
  void AddCall(const DrawCall& call);

  FramePlan _plan;
  glm::mat3 _axes{1};
  float _distance = 0;
  RenderQuality _quality;
  std::vector<Item> _items;
  std::vector<Rank> _ranks;
  std::vector<Run> _runs;
  bool _lastCallIsBatch = false;
};

}  // namespace Platform
