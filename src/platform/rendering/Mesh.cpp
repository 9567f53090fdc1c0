/*
 * Holds a mesh's levels of detail, built by Generate on first use unless data was set before. New
 * levels go through Adopt, while SetPositions edits the first level in place. The bounds are those
 * of the first level alone, and generating does not raise the revision.
 */
#include "platform/rendering/Mesh.h"

#include "platform/types/TypeBuilder.h"

namespace Platform {

void Mesh::Describe(TypeBuilder<Mesh>& type) { type.Base<Asset>(); }
void QuadMesh::Describe(TypeBuilder<QuadMesh>& type) { type.Base<Mesh>(); }

const std::vector<MeshLevel>& Mesh::Levels() const {
  if (_levels.empty()) {
    _levels.resize(1);  // A mesh that fails to generate stays empty, and does not try again in every frame.
    Adopt(Generate());
  }
  return _levels;
}

int Mesh::LevelAt(float distance) const {
  // With levels from 0, 10 and 30, a distance of 12 starts at level 2, is below 30, and stops at
  // level 1.
  int level = int(Levels().size()) - 1;
  while (level > 0 && distance < _levels[level].FromDistance) --level;
  return level;
}

const Bounds& Mesh::LocalBounds() const {
  Levels();
  return _bounds;
}

void Mesh::SetData(Geometry data) {
  std::vector<MeshLevel> levels;
  levels.push_back({std::move(data)});
  SetLevels(std::move(levels));
}

void Mesh::SetLevels(std::vector<MeshLevel> levels) {
  Adopt(std::move(levels));
  ++_revision;
}

void Mesh::SetPositions(std::span<const Vector3> positions) {
  if (positions.size() != Data().Vertices.size()) throw ArgumentError("A mesh needs one position for each vertex.");
  // Data() above has already made sure that there is a first level.
  Geometry& data = _levels.front().Data;
  for (std::size_t i = 0; i < positions.size(); ++i) data.Vertices[i].Position = positions[i];
  _bounds = data.MeasureBounds();
  ++_revision;
}

void Mesh::Adopt(std::vector<MeshLevel> levels) const {
  if (levels.empty()) levels.resize(1);
  // All levels are checked before any member changes, so a throw leaves the mesh as it was.
  for (const MeshLevel& level : levels) level.Data.Validate();
  _levels = std::move(levels);
  _bounds = _levels.front().Data.MeasureBounds();
}

}  // namespace Platform
