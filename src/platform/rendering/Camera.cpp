/*
 * Derives view and projection from the owner's placement and the lens fields, and converts points
 * between world, viewport and screen. Viewport points span 0 to 1 across the view, with the
 * distance ahead as z; screen points are the same scaled by `PixelSize`. The conversions and rays
 * share `HalfViewAt`, and apply the lens shift just as the projection does, so they match what is
 * drawn.
 */
#include "platform/rendering/Camera.h"

#include <glm/gtc/matrix_transform.hpp>

#include "platform/physics/LayerNames.h"
#include "platform/rendering/Graphics.h"
#include "platform/rendering/Screen.h"
#include "platform/rendering/Texture.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {

void Camera::Describe(TypeBuilder<Camera>& type) {
  type.Base<Component>();
  type.Field("Depth", &Camera::Depth);
  type.Field("Clear", &Camera::Clear);
  type.Field("Background", &Camera::Background);
  type.Field("CullingMask", &Camera::CullingMask, LayerNames());
  type.Field("FieldOfView", &Camera::FieldOfView);
  type.Field("Orthographic", &Camera::Orthographic);
  type.Field("OrthographicSize", &Camera::OrthographicSize);
  type.Field("Near", &Camera::Near);
  type.Field("Far", &Camera::Far);
  type.Field("LensShift", &Camera::LensShift);
  type.Field("Target", &Camera::Target);
}

Handle<Camera> Camera::Main() {
  for (Camera* camera : ModuleOf<Graphics>().Cameras())
    if (camera->Owner()->Tag() == MainTag) return camera;
  return nullptr;
}

void Camera::HandleEnable() { ModuleOf<Graphics>().Add(*this); }
void Camera::HandleDisable() { ModuleOf<Graphics>().Remove(*this); }

Vector2 Camera::PixelSize() const { return Target ? Vector2(Target->Width(), Target->Height()) : Screen::Size(); }

float Camera::Aspect() const { return _aspect.value_or(PixelSize().x / PixelSize().y); }

Vector2 Camera::HalfViewAt(float distance) const {
  // At 90 degrees and distance 10 the half height is 10; an aspect of 2 makes the half width 20.
  // An orthographic view ignores the distance.
  const float halfHeight = Orthographic ? OrthographicSize : distance * std::tan(glm::radians(FieldOfView / 2));
  return {halfHeight * Aspect(), halfHeight};
}

Matrix4 Camera::ViewMatrix() const {
  return glm::translate(glm::mat4_cast(glm::inverse(Owner()->Rotation())), -Owner()->Position());
}

Matrix4 Camera::ProjectionMatrix() const {
  // A shift of 0.5 moves the window by half its size, from -w..w to 0..2w.
  const Vector2 half = HalfViewAt(Near), centre = 2.f * half * LensShift, min = centre - half, max = centre + half;
  if (Orthographic) return glm::orthoLH_NO(min.x, max.x, min.y, max.y, Near, Far);
  Matrix4 projection = glm::perspectiveLH_NO(glm::radians(FieldOfView), Aspect(), Near, Far);
  // This column is multiplied by the depth, which the perspective divide takes out again. The
  // picture therefore moves by the same amount at any depth: twice the shift in the range -1 to 1,
  // once in the viewport.
  projection[2] -= Vector4(2.f * LensShift, 0, 0);
  return projection;
}

Vector3 Camera::WorldToViewportPoint(Vector3 point) const {
  const Vector3 seen = glm::inverse(Owner()->Rotation()) * (point - Owner()->Position());
  // The view has no size at the eye itself, so there is nothing to divide by.
  if (!Orthographic && seen.z == 0) return {};
  return {Vector2(seen) / (2.f * HalfViewAt(seen.z)) + .5f - LensShift, seen.z};
}

Vector3 Camera::ViewportToWorldPoint(Vector3 point) const {
  const Vector3 seen((Vector2(point) - .5f + LensShift) * 2.f * HalfViewAt(point.z), point.z);
  return Owner()->Position() + Owner()->Rotation() * seen;
}

Vector3 Camera::WorldToScreenPoint(Vector3 point) const {
  return WorldToViewportPoint(point) * Vector3(PixelSize(), 1);
}
Vector3 Camera::ScreenToWorldPoint(Vector3 point) const {
  return ViewportToWorldPoint(point / Vector3(PixelSize(), 1));
}

Ray Camera::ViewportPointToRay(Vector2 point) const {
  // The slope is the sideways offset per unit ahead. Orthographic rays are parallel and differ
  // only in where they start on the near plane.
  const Vector2 slope = Orthographic ? Vector2() : (point - .5f + LensShift) * 2.f * HalfViewAt(1);
  return {ViewportToWorldPoint({point, Near}), Owner()->Rotation() * Vector3(slope, 1)};
}

Ray Camera::ScreenPointToRay(Vector2 point) const { return ViewportPointToRay(point / PixelSize()); }

}  // namespace Platform
