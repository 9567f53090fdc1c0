/*
 * Turns each call into a Marker and raises it on one event held by a module, so what becomes of a
 * shape is up to the listeners.
 */
#include "platform/rendering/Markers.h"

#include "platform/loop/Module.h"

namespace Platform::Markers {
namespace {

struct MarkerListeners : Module {
  Event<Marker> OnDrawn;
};

}  // namespace

Event<Marker>& OnDrawn() { return ModuleOf<MarkerListeners>().OnDrawn; }

void Line(Vector3 from, Vector3 to, Color tint, float seconds) {
  OnDrawn().Raise({Marker::Shapes::Line, from, to, tint, seconds});
}

void Ray(Vector3 origin, Vector3 direction, Color tint, float seconds) {
  Line(origin, origin + direction, tint, seconds);
}

void WireBox(const Bounds& box, Color tint) { OnDrawn().Raise({Marker::Shapes::WireBox, box.Min(), box.Max(), tint}); }

void Box(const Bounds& box, Color tint) { OnDrawn().Raise({Marker::Shapes::Box, box.Min(), box.Max(), tint}); }

// A centre of (1, 2, 3) and a radius of 2 give the corners (-1, 0, 1) and (3, 4, 5).
void Sphere(Vector3 center, float radius, Color tint) {
  OnDrawn().Raise({Marker::Shapes::Sphere, center - radius, center + radius, tint});
}

}  // namespace Platform::Markers
