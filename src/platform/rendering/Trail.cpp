/*
 * Records where the owner has been as a list of ageing points and turns that list into a strip of
 * triangles when drawn. AdvanceEffect ages and drops points, then lets Extend add one; Draw and
 * WorldBounds only read the list. Breaks in the strip are stored in the points themselves, as
 * JoinsPrevious.
 */
#include "platform/rendering/Trail.h"

#include <utility>

#include "platform/maths/VectorMaths.h"
#include "platform/rendering/DrawList.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Trail::Describe(TypeBuilder<Trail>& type) {
  type.Base<Renderer>();
  type.Field("Emitting", &Trail::Emitting);
  type.Field("Lifetime", &Trail::Lifetime);
  type.Field("Width", &Trail::Width);
  type.Field("Spacing", &Trail::Spacing);
  type.Field("LongestStep", &Trail::LongestStep);
  type.Field("WidthOverLife", &Trail::WidthOverLife);
  type.Field("ColorOverLife", &Trail::ColorOverLife);
  type.Operation("Clear", &Trail::Clear);
}

void Trail::HandleDisable() {
  Renderer::HandleDisable();
  Clear();
}

void Trail::AdvanceEffect(float seconds) {
  for (Point& point : _points) point.Age += seconds;
  // Expiry comes before Extend, so a new point is measured against a survivor. With a Lifetime of
  // 0 every point goes.
  std::erase_if(_points, [this](const Point& point) { return point.Age >= Lifetime; });
  if (Emitting && Lifetime > 0) Extend(Owner()->Position());
  // Set last, because Extend needs the value of the frame before.
  _wasEmitting = Emitting;
}

void Trail::ShiftEffect(Vector3 offset) {
  for (Point& point : _points) point.Position += offset;
}

void Trail::Extend(Vector3 position) {
  // Measured from the last stored point, so short moves add up until they reach Spacing. INFINITY
  // passes Spacing but fails LongestStep: the point is stored unjoined.
  const float step = _wasEmitting && !_points.empty() ? glm::distance(_points.back().Position, position) : INFINITY;
  if (step >= Spacing && step > 0) _points.push_back({position, 0, step <= LongestStep});
}

Bounds Trail::WorldBounds() const {
  Bounds bounds{_points.empty() ? Owner()->Position() : _points.back().Position, {}};
  for (const Point& point : _points) bounds.Include({point.Position, Vector3(Width)});
  return bounds;
}

void Trail::Draw(DrawList& list, int subMesh, Material& material) {
  if (subMesh != 0 || _points.size() < 2) return;
  const Vector3 origin = _points.back().Position;
  const auto firstVertex = std::uint32_t(list.Plan().Vertices.size()),
             firstIndex = std::uint32_t(list.Plan().Indices.size());
  const std::span<Vertex> vertices = list.ReserveVertices(2 * _points.size());
  for (std::uint32_t i = 0; i < _points.size(); ++i) {
    const Point& point = _points[i];
    // The first point may still say it joins one that has expired, hence the test of i.
    const bool hasBefore = i > 0 && point.JoinsPrevious,
               hasAfter = i + 1 < _points.size() && _points[i + 1].JoinsPrevious;
    // The flags count as 0 or 1: a middle point uses both neighbours, an end only one.
    const Vector3 heading = _points[i + hasAfter].Position - _points[i - hasBefore].Position;
    const Vector3 toEye = Normalized(list.Eye() - point.Position);
    const float life = point.Age / Lifetime;
    const Vector3 halfWidth = Normalized(glm::cross(toEye, heading)) * (Width * WidthOverLife.Evaluate(life) / 2);
    const Color32 tint = ColorOverLife.Evaluate(life);
    vertices[2 * i] = {point.Position - origin - halfWidth, toEye, {life, 0}, tint};
    vertices[2 * i + 1] = {point.Position - origin + halfWidth, toEye, {life, 1}, tint};
    if (!hasBefore) continue;
    const std::uint32_t here = firstVertex + 2 * i;
    // With firstVertex 0 and i 1, here is 2: triangles 0, 2, 3 and 0, 3, 1.
    list.AddTriangle(here - 2, here, here + 1);
    list.AddTriangle(here - 2, here + 1, here - 1);
  }
  list.AddOwnTriangles(material, origin, firstIndex);
}

}  // namespace Platform
