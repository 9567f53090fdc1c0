/*
 * Builds, measures, checks and joins indexed triangles held as plain lists. Joining appends the
 * other's vertices and shifts its indices behind them, and keeps winding and skin in step. A
 * geometry without sub-meshes counts as one that spans all indices, and the lookups and
 * `AddSubMesh` both keep to that.
 */
#include "platform/rendering/Geometry.h"

#include "platform/base/Errors.h"
#include "platform/maths/VectorMaths.h"

namespace Platform {

Geometry Geometry::Quad() {
  Geometry quad{.Indices = {0, 1, 2, 0, 2, 3}};
  for (const Vector2& uv : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)})
    quad.Vertices.push_back({.Position = {uv - .5f, 0}, .Uv = uv});
  return quad;
}

SubMesh Geometry::SubMeshAt(int index) const {
  // Without a list the count is 1, so index 0 gives all the indices and index 1 an empty run.
  if (index < 0 || index >= SubMeshCount()) return {};
  return SubMeshes.empty() ? SubMesh{0, std::uint32_t(Indices.size())} : SubMeshes[index];
}

Bounds Geometry::MeasureBounds() const {
  if (Vertices.empty()) return {};
  // Starts from a real vertex, as starting from zero would stretch the box to the origin.
  Vector3 min = Vertices[0].Position, max = min;
  for (const Vertex& vertex : Vertices) {
    min = glm::min(min, vertex.Position);
    max = glm::max(max, vertex.Position);
  }
  return Bounds::FromMinMax(min, max);
}

void Geometry::Validate() const {
  if (Vertices.size() > MaxVertices) throw ArgumentError("A mesh has more vertices than 16-bit indices can reach.");
  for (const std::size_t index : Indices)
    if (index >= Vertices.size()) throw ArgumentError("A triangle names a vertex that the mesh does not have.");
  for (const SubMesh& subMesh : SubMeshes)
    if (std::size_t(subMesh.First) + subMesh.Count > Indices.size())
      throw ArgumentError("A sub-mesh reaches beyond the indices of its mesh.");
  if (!Skin.empty() && Skin.size() != Vertices.size()) throw ArgumentError("A skin does not cover every vertex.");
  for (const BlendShape& shape : BlendShapes)
    if (shape.Offsets.size() != Vertices.size())
      throw ArgumentError("The blend shape " + shape.Name + " does not cover every vertex.");
}

void Geometry::Merge(const Geometry& other, const Matrix4& placement) {
  const std::size_t firstVertex = Vertices.size(), firstIndex = Indices.size();
  const std::size_t total = firstVertex + other.Vertices.size();
  // Tested before anything is appended, so this geometry is unchanged when it throws.
  if (total > MaxVertices) throw OverflowError("Merged meshes have more vertices than 16-bit indices can reach.");

  // The inverse transpose keeps normals at right angles to their surface under uneven scale.
  const glm::mat3 normalPlacement = glm::transpose(glm::inverse(glm::mat3(placement)));
  for (Vertex vertex : other.Vertices) {
    vertex.Position = placement * Vector4(vertex.Position, 1);
    vertex.Normal = Normalized(normalPlacement * vertex.Normal);
    Vertices.push_back(vertex);
  }
  // With 4 vertices already here, index 2 becomes 6; the limit above keeps the sum within 16 bits.
  for (const std::uint16_t index : other.Indices) Indices.push_back(std::uint16_t(firstVertex + index));
  // A mirroring placement turns the winding round, so (0, 1, 2) becomes (0, 2, 1) to keep the
  // front in front.
  if (glm::determinant(placement) < 0)
    for (std::size_t i = firstIndex; i + 2 < Indices.size(); i += 3) std::swap(Indices[i + 1], Indices[i + 2]);

  if (Skin.empty() && other.Skin.empty()) return;
  // Vertices without a skin get the default entry, bone 0 at full weight. With 4 bare vertices
  // here and 3 skinned ones added, the size goes from 4 to 7.
  Skin.resize(firstVertex);
  Skin.insert(Skin.end(), other.Skin.begin(), other.Skin.end());
  Skin.resize(total);
}

void Geometry::AddSubMesh(const Geometry& other) {
  const SubMesh added{std::uint32_t(Indices.size()), std::uint32_t(other.Indices.size())};
  Merge(other);
  // Triangles that had no sub-mesh need one now, or they would drop out of the list: 6 indices and
  // 3 more give {0, 6} and {6, 3}.
  if (SubMeshes.empty() && added.First > 0) SubMeshes.push_back({0, added.First});
  SubMeshes.push_back(added);
}

}  // namespace Platform
