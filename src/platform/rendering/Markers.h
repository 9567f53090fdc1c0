#pragma once

#include "platform/events/Event.h"
#include "platform/maths/Bounds.h"
#include "platform/maths/Color.h"

namespace Platform {

/// A debug line, or a shape that shows a developer something unseen, such as a trigger volume.
struct Marker {
  enum class Shapes { Line, WireBox, Box, Sphere };

  Shapes Shape;
  /// A line's ends; of the others, the lowest and the highest corner of their bounds.
  Vector3 From, To;
  Color Tint;
  /// How long it stays; 0 for one frame.
  float Seconds = 0;
};

/// A component that can mark its place in the scene for a tool. The game never asks it to.
class IMarked {
 public:
  virtual void DrawMarkers(bool isSelected) const = 0;

 protected:
  ~IMarked() = default;
};

/// These draw nothing in the game: they only tell a tool or a test that listens.
namespace Markers {

Event<Marker>& OnDrawn();

void Line(Vector3 from, Vector3 to, Color tint = Colors::White, float seconds = 0);
/// As long as `direction`.
void Ray(Vector3 origin, Vector3 direction, Color tint = Colors::White, float seconds = 0);
void WireBox(const Bounds& box, Color tint = Colors::White);
void Box(const Bounds& box, Color tint = Colors::White);
void Sphere(Vector3 center, float radius, Color tint = Colors::White);

}  // namespace Markers
}  // namespace Platform
