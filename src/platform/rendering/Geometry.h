#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "platform/maths/Bounds.h"
#include "platform/maths/Color.h"

namespace Platform {

struct Vertex {
  Vector3 Position;
  Vector3 Normal{0, 0, -1};
  Vector2 Uv;
  Color32 Tint{255, 255, 255, 255};
};

/// The bones that move one vertex; the weights add up to 1.
struct BoneWeights {
  std::array<std::uint8_t, 4> Bones{};
  std::array<float, 4> Weights{1, 0, 0, 0};
};

struct BlendShape {
  std::string Name;
  /// How far each vertex moves at weight 100.
  std::vector<Vector3> Offsets;
};

/// A run of indices that is drawn with one material.
struct SubMesh {
  std::uint32_t First = 0, Count = 0;
};

/// Indexed triangles whose corners run clockwise seen from the front. A plain value, so workers may build it.
struct Geometry {
  static constexpr std::size_t MaxVertices = 65535;

  std::vector<Vertex> Vertices;
  std::vector<std::uint16_t> Indices;
  /// None means one that holds all indices.
  std::vector<SubMesh> SubMeshes;

  /// Empty, or one entry for each vertex.
  std::vector<BoneWeights> Skin;
  /// For each bone: from the space of the mesh into that of the bone at rest.
  std::vector<Matrix4> BindPoses;
  std::vector<BlendShape> BlendShapes;

  /// A square of side 1 in the xy plane that looks towards -z.
  static Geometry Quad();

  int SubMeshCount() const { return SubMeshes.empty() ? 1 : int(SubMeshes.size()); }
  /// Empty where there is no such sub-mesh.
  SubMesh SubMeshAt(int index) const;
  Bounds MeasureBounds() const;
  /// Throws ArgumentError when drawing this would read outside one of its lists.
  void Validate() const;

  /// Adds the vertices and triangles of another; throws OverflowError beyond `MaxVertices`.
  void Merge(const Geometry& other, const Matrix4& placement = Matrix4(1));
  /// The same, as a sub-mesh of its own.
  void AddSubMesh(const Geometry& other);
};

}  // namespace Platform
