#pragma once

#include <span>

#include "platform/objects/Asset.h"
#include "platform/rendering/Geometry.h"

namespace Platform {

/// One level of detail of a mesh.
struct MeshLevel {
  Geometry Data;
  /// It replaces the level before it when the nearest point of the bounds is this far from the eye.
  float FromDistance = 0;
};

/// Triangles to draw. Derive from it and override `Generate` for a mesh that builds itself from its fields.
class Mesh : public Asset {
 public:
  static void Describe(TypeBuilder<Mesh>& type);

  /// The most detailed level.
  const Geometry& Data() const { return Levels().front().Data; }
  /// At least one, the most detailed first.
  const std::vector<MeshLevel>& Levels() const;
  int LevelAt(float distance) const;
  const Bounds& LocalBounds() const;

  /// All three throw ArgumentError for inconsistent data, and then leave the mesh as it was.
  void SetData(Geometry data);
  void SetLevels(std::vector<MeshLevel> levels);
  /// Moves every vertex of the first level, without allocating.
  void SetPositions(std::span<const Vector3> positions);

  int VertexCount() const { return int(Data().Vertices.size()); }
  int BlendShapeCount() const { return int(Data().BlendShapes.size()); }
  /// Changes whenever the data does.
  int Revision() const { return _revision; }

 protected:
  /// Called once, when the data is first needed and none was set.
  virtual std::vector<MeshLevel> Generate() const { return {}; }

 private:
  void Adopt(std::vector<MeshLevel> levels) const;

  mutable std::vector<MeshLevel> _levels;
  mutable Bounds _bounds;
  int _revision = 0;
};

/// A square of side 1 that looks towards -z, with the whole texture on it.
class QuadMesh : public Mesh {
 public:
  static void Describe(TypeBuilder<QuadMesh>& type);

 protected:
  std::vector<MeshLevel> Generate() const override { return {{Geometry::Quad()}}; }
};

}  // namespace Platform
