/*
 * Fits a root canvas to the screen or its camera, and holds two parts that shape what is drawn
 * below them. FitToScreen turns PixelSize and ScaleFactor into a size in units, a scale and a
 * position; it runs on waking, on enabling and after both setters. The group and the clip work
 * during collection instead, by changing the DrawState that is handed down to children.
 */
#include "platform/ui/graphics/Canvas.h"

#include "platform/maths/Scalar.h"
#include "platform/rendering/Camera.h"
#include "platform/rendering/Screen.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvases.h"
#include "platform/ui/graphics/DrawState.h"
#include "platform/ui/graphics/ScreenPoints.h"
#include "platform/ui/pointers/Pointers.h"

namespace Platform {

void Canvas::Describe(TypeBuilder<Canvas>& type) {
  type.Base<RectanglePart>();
  type.Field("_camera", &Canvas::_camera);
  type.Field("_distance", &Canvas::_distance);
  type.Field("_referenceSize", &Canvas::_referenceSize);
  type.Field("_order", &Canvas::_order);
}

Canvas* Canvas::RootOf(const SceneObject* object) {
  Canvas* root = nullptr;
  for (; object; object = object->Parent()) {
    if (Canvas* canvas = object->GetComponent<Canvas>()) root = canvas;
  }
  return root;
}

void Canvas::SetWorldCamera(Handle<Camera> camera) {
  _camera = camera;
  FitToScreen();
}

void Canvas::SetReferenceSize(Vector2 size) {
  _referenceSize = size;
  FitToScreen();
}

// At least one pixel each way, so that neither the scale nor the size in units is ever divided by
// zero.
Vector2 Canvas::PixelSize() const {
  const Handle<Camera> camera = WorldCamera();
  return glm::max(camera ? camera->PixelSize() : Screen::Size(), 1.f);
}

// With a reference of 1080 by 1920 on 1080 by 2400 pixels the ratios are 1 and 1.25. The smaller
// wins, so the whole reference fits and the spare height becomes extra units.
float Canvas::ScaleFactor() const {
  const Vector2 reference = RootOf(Owner())->_referenceSize;
  if (reference.x <= 0 || reference.y <= 0) return 1;
  const Vector2 scales = PixelSize() / reference;
  return std::min(scales.x, scales.y);
}

void Canvas::FitToScreen() {
  Rectangle& area = Area();
  if (!IsRoot()) return;
  area.SetAnchors(Anchors::At({0.5f, 0.5f}));
  area.SetSizeDelta(Size());

  Vector3 centre(PixelSize() / 2.f, 0);
  float scale = ScaleFactor();
  if (_camera) {
    centre = _camera->ViewportToWorldPoint({0.5f, 0.5f, _distance});
    // Centre to top edge is half the height in view; doubled and divided by the height in units,
    // it is the world length of one unit.
    scale = 2 * glm::distance(_camera->ViewportToWorldPoint({0.5f, 1, _distance}), centre) / Size().y;
  }
  const Vector3 above = Owner()->Parent() ? Owner()->Parent()->WorldScale() : Vector3(1);
  // The parent's scale is divided out again. If it is zero on an axis that cannot be done, and the
  // old local scale stays.
  if (above.x * above.y * above.z != 0) Owner()->SetLocalScale(scale / above);
  Owner()->SetRotation(_camera ? _camera->Owner()->Rotation() : Quaternion());
  Owner()->SetPosition(centre);
}

// A destroyed camera is told apart from one never set, or its canvas would turn into an overlay.
bool Canvas::IsShown() const { return IsRunning() && !_camera.WasDestroyed() && (!_camera || _camera->IsRunning()); }

void Canvas::HandleEnable() {
  RectanglePart::HandleEnable();
  FitToScreen();
  ModuleOf<Canvases>().Add(*this);
  ModuleOf<Pointers>();
}

void Canvas::HandleDisable() {
  ModuleOf<Canvases>().Remove(*this);
  RectanglePart::HandleDisable();
}

void CanvasGroup::Describe(TypeBuilder<CanvasGroup>& type) {
  type.Base<RectanglePart>();
  type.Field("Alpha", &CanvasGroup::Alpha);
  type.Field("TakesHits", &CanvasGroup::TakesHits);
  type.Field("IsInteractable", &CanvasGroup::IsInteractable);
}

void CanvasGroup::ShapeDrawing(DrawState& state) {
  state.Alpha *= Clamp01(Alpha);
  state.TakesHits &= TakesHits;
}

void RectangleClip::ShapeDrawing(DrawState& state) {
  const Handle<Camera> camera = state.Root->WorldCamera();
  Vector2 low(Infinity), high(-Infinity);
  for (const Vector3& corner : Area().WorldCorners()) {
    const Vector2 pixel = glm::floor(WorldToScreen(corner, camera) + 0.5f);
    low = glm::min(low, pixel);
    high = glm::max(high, pixel);
  }
  const Rect own = Rect::FromMinMax(low, high);
  // Nested clips intersect, so an inner one can never show more than an outer one allows.
  state.Clip = state.Clip ? state.Clip->Intersection(own) : own;
}

}  // namespace Platform
