/*
 * Turns loose triangles into an indexed mesh. The constructor of Finisher measures the triangles
 * and lists their corners, sorted so that those at one place on one bone stand together. Run walks
 * through these groups, and AddVerticesOf gives each corner a normal from its group and reuses a
 * vertex where normal and tint agree. A hard edge therefore ends up with several vertices at one
 * place, a smooth one with a single vertex.
 */
#include "art/kit/Finish.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "art/kit/Outlines.h"
#include "platform/base/Errors.h"

namespace Tevo::Art {
namespace {

struct CornerUse {
  /// Equal for corners at the same place on the same bone.
  std::uint64_t Place;
  /// Triangle times 3, plus corner.
  std::uint32_t Slot;
  /// Area times angle, so that it does not matter along which diagonal a quad was split.
  float Weight;
};

// Places are rounded to 1/400 of a unit, which absorbs small rounding errors: .0010 and .0012 both
// become step 0, while .0013 becomes step 1. The bone is mixed in first, so corners on different
// bones never count as neighbours by design.
std::uint64_t PlaceOf(Vector3 position, int bone) {
  constexpr float StepsPerUnit = 400;
  std::uint64_t hash = bone;
  for (int axis = 0; axis < 3; ++axis) {
    hash = (hash + std::uint64_t(std::llround(position[axis] * StepsPerUnit))) * 0x9E3779B97F4A7C15u;
    hash ^= hash >> 29;
  }
  return hash;
}

// Keeps a reference to the shape's triangles, so the shape must outlive it. Run moves the result
// out and is meant for one call.
class Finisher {
 public:
  Finisher(const Shape& shape, float creaseDegrees)
      : _triangles(shape.Triangles), _creaseCosine(std::cos(glm::radians(CoarseModelling::CreaseFor(creaseDegrees)))) {
    for (const Triangle& triangle : _triangles) {
      const Vector3 areaNormal = triangle.AreaNormal();
      const float area = glm::length(areaNormal);
      _faces.push_back(area > 0 ? areaNormal / area : Axis::Up);
      for (int i = 0; i < 3; ++i) {
        const Vector3 here = triangle.Corners[i].Position;
        const float along =
            glm::dot(triangle.Corners[(i + 1) % 3].Position - here, triangle.Corners[(i + 2) % 3].Position - here);
        _uses.push_back({PlaceOf(here, triangle.Bone), std::uint32_t(_uses.size()), area * std::atan2(area, along)});
      }
    }
    // Sorting loses the order of the triangles, but Slot still tells where each corner belongs.
    // Being stable, the sort gives the same mesh for the same shape.
    std::stable_sort(_uses.begin(), _uses.end(), [](CornerUse a, CornerUse b) { return a.Place < b.Place; });
  }

  Geometry Run() {
    _geometry.Indices.resize(_uses.size());
    for (auto first = _uses.begin(); first != _uses.end();) {
      const auto end = std::find_if(first, _uses.end(), [&](CornerUse use) { return use.Place != first->Place; });
      AddVerticesOf({first, end});
      first = end;
    }
    _geometry.Vertices.shrink_to_fit();  // A mesh lasts as long as the game, or nearly.
    _geometry.Skin.shrink_to_fit();
    return std::move(_geometry);
  }

 private:
  void AddVerticesOf(std::span<const CornerUse> place) {
    std::vector<Vertex>& vertices = _geometry.Vertices;
    const std::size_t firstOfPlace = vertices.size();
    for (const CornerUse use : place) {
      const Triangle& triangle = _triangles[use.Slot / 3];
      const auto& [position, paint] = triangle.Corners[use.Slot % 3];
      const Vertex vertex{position, NormalOf(use, place), {}, Color(paint.x, paint.y, paint.z, paint.w)};
      // The search begins at this group's first vertex, so vertices of other places are not
      // reused.
      std::size_t index = firstOfPlace;
      while (index < vertices.size() &&
             (vertices[index].Normal != vertex.Normal || vertices[index].Tint != vertex.Tint))
        ++index;
      if (index == vertices.size()) {
        if (index == Geometry::MaxVertices) throw OverflowError("A shape has too many corners for one mesh.");
        vertices.push_back(vertex);
        // The skin runs parallel to the vertices and must grow with them.
        _geometry.Skin.push_back({.Bones = {triangle.Bone}});
      }
      _geometry.Indices[use.Slot] = std::uint16_t(index);
    }
  }

  // Neighbours count if their face is within the crease angle of this corner's own face. At 52
  // degrees the cosine is about .62: the sides of a cube, with a product of 0, stay sharp.
  Vector3 NormalOf(CornerUse use, std::span<const CornerUse> place) const {
    const Vector3 own(_faces[use.Slot / 3]);
    Vector3 sum;
    for (const CornerUse neighbour : place) {
      const Vector3& face = _faces[neighbour.Slot / 3];
      if (glm::dot(face, own) > _creaseCosine) sum += face * neighbour.Weight;
    }
    return glm::length(sum) > 1e-9f ? glm::normalize(sum) : own;
  }

  const std::vector<Triangle>& _triangles;
  const float _creaseCosine;
  std::vector<Vector3> _faces;  // Where each triangle looks.
  std::vector<CornerUse> _uses;
  Geometry _geometry;
};

}  // namespace

Geometry FinishRigged(const Shape& shape, float creaseDegrees) { return Finisher(shape, creaseDegrees).Run(); }

Geometry Finish(const Shape& shape, float creaseDegrees) {
  Geometry geometry = FinishRigged(shape, creaseDegrees);
  // Corners on different bones were already kept apart, so a seam between bones stays in the
  // normals even here.
  geometry.Skin = {};
  return geometry;
}

}  // namespace Tevo::Art
