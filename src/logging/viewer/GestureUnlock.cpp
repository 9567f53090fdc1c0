#include "logging/viewer/GestureUnlock.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/input/Input.h"
#include "platform/rendering/Screen.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Logging {

namespace {

/// Many desktops do not tell their density.
float DotsPerInch() { return Screen::Density() > 0 ? Screen::Density() : 96; }

}  // namespace

void GestureUnlock::Describe(TypeBuilder<GestureUnlock>& type) {
  type.Base<Component>();
  type.Field("Gesture", &GestureUnlock::Gesture);
  type.Field("InchWidth", &GestureUnlock::InchWidth);
  type.Field("Position", &GestureUnlock::Position);
  type.Field("Target", &GestureUnlock::Target);
  type.Field("OnUnlock", &GestureUnlock::OnUnlock);
}

float GestureUnlock::DistancePointToLineSegment(Vector2 point, Vector2 a, Vector2 b) {
  const float squaredLength = glm::dot(b - a, b - a);
  const float along = squaredLength == 0 ? 0 : std::clamp(glm::dot(point - a, b - a) / squaredLength, 0.f, 1.f);
  return glm::distance(point, a + along * (b - a));
}

void GestureUnlock::HandleEnable() {
  Position = -1;
  if (Gesture.size() >= 2) return;
  Console::WriteError("The gesture of {0} needs at least two points.", Name());
  SetEnabled(false);
}

bool GestureUnlock::IsNear(Vector2 input, Vector2 from, Vector2 to) const {
  return DistancePointToLineSegment(input, from * Screen::Size(), to * Screen::Size()) / DotsPerInch() < InchWidth;
}

void GestureUnlock::HandleFrame() {
  const Vector2 input = Input::PointerPosition();
  const Vector2 next = Gesture[Position + 1];
  const bool isAtNext = IsNear(input, next, next);
  if (Position < 0) {
    if (isAtNext && Input::PrimaryWentDown()) Position = 0;
  } else if (isAtNext) {
    if (++Position + 1 == std::ssize(Gesture)) Complete();
  } else if (!Input::PrimaryIsHeld() || !IsNear(input, Gesture[Position], next)) {
    Position = -1;
  }
}

void GestureUnlock::Complete() {
  Position = -1;  // First: when a listener throws, the next frame must not look for a point after the last.
  OnUnlock.Raise();
  if (Target) Target->SetEnabled(true);
  SetEnabled(false);
}

void GestureUnlock::DrawMarkers(bool isSelected) const {
  if (!isSelected) return;
  const auto inPixels = [](Vector2 point) { return Vector3(point * Screen::Size(), 0); };
  Markers::WireBox(Bounds::FromMinMax(inPixels({0, 0}), inPixels({1, 1})));
  for (std::size_t index = 0; index < Gesture.size(); ++index) {
    Markers::Sphere(inPixels(Gesture[index]), InchWidth * DotsPerInch());
    if (index > 0) Markers::Line(inPixels(Gesture[index - 1]), inPixels(Gesture[index]));
  }
}

}  // namespace Tevo::Components::Logging
