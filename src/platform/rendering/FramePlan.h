#pragma once

#include <optional>
#include <vector>

#include "platform/maths/Rect.h"
#include "platform/objects/Handle.h"
#include "platform/rendering/Geometry.h"
#include "platform/rendering/fwd.h"

namespace Platform {

/// One placed copy of what a draw call draws.
struct Instance {
  /// The first three rows of its matrix, with the eye as origin: far along the track that keeps vertices steady.
  std::array<Vector4, 3> Rows;
  Color Tint = Colors::White;
};

struct DrawCall {
  Handle<Platform::Material> Material;
  /// Missing when vertices and indices are the plan's own.
  Handle<Platform::Mesh> Mesh;
  int Level = 0;
  SubMesh Indices;
  /// Where the plan holds vertices that replace the mesh's.
  std::optional<std::uint32_t> PosedStart;
  std::uint32_t FirstInstance = 0, InstanceCount = 1;
  /// Mirrored things show their other winding.
  bool Mirrored = false;
  Handle<Texture> MainTexture;
  std::optional<Rect> Clip;
};

/// Draw calls that share a target and a view.
struct RenderPass {
  /// Unset for the screen.
  Handle<RenderTexture> Target;
  std::optional<Color> ClearColor;
  bool ClearDepth = false;
  /// It covers the whole screen with a sky, and may be drawn smaller: see `RenderQuality::WorldScale`.
  bool IsWorld = false;
  Vector3 Eye;
  /// For points measured from the eye.
  Matrix4 ViewProjection{1};
  std::size_t FirstCall = 0, CallCount = 0;
};

/// All that one frame draws, culled, sorted and batched. It is made with and without pixels alike.
struct FramePlan {
  /// Differs from that of every earlier plan.
  std::uint64_t Number = 0;
  /// Without pixels, skinned meshes are not posed.
  bool ForPixels = false;

  std::vector<RenderPass> Passes;
  std::vector<DrawCall> Calls;
  std::vector<Instance> Instances;
  std::vector<Vertex> Vertices;
  std::vector<std::uint32_t> Indices;

  int DrawCallCount() const { return int(Calls.size()); }
  int TriangleCount() const {
    int count = 0;
    for (const DrawCall& call : Calls) count += call.Indices.Count / 3 * call.InstanceCount;
    return count;
  }
};

}  // namespace Platform
