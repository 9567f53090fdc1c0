/*
 * Copies one value to many members: an alpha to canvas groups, a normalized position to
 * controllers, a scale and rotation to rectangles. The base template calls `Sync` at the first
 * frame, and late in a frame in which `HasPropertiesChanged` finds a difference from the
 * last-frame copy. A `Sync` must therefore refresh that copy, or the members would be written
 * again in every frame. Empty member handles are skipped.
 */
#include "ui/effects/Propagators.h"

#include "log/Log.h"
#include "platform/maths/VectorMaths.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/layout/Rectangle.h"
#include "ui/navigation/Slice.h"

namespace Tevo::Components::UI {

void RootPropagator::Describe(TypeBuilder<RootPropagator>& type) { type.Base<Component>(); }

void AlphaPropagator::Describe(TypeBuilder<AlphaPropagator>& type) {
  type.Base<BasePropagator>();
  type.Field("Alpha", &AlphaPropagator::Alpha);
}

void AlphaPropagator::Sync() {
  // Snaps before the copying, so that the members and the last-frame copy get the same value: .995
  // becomes 1, while .98 stays.
  if (std::abs(std::round(Alpha) - Alpha) < .01f) Alpha = std::round(Alpha);
  for (const Handle<CanvasGroup>& member : _members)
    if (member) member->Alpha = Alpha;
  _lastFrameAlpha = Alpha;
}

void NormalizedPositionController::Describe(TypeBuilder<NormalizedPositionController>& type) {
  type.Base<Component>();
  type.Field("_xPositionNormalized", &NormalizedPositionController::XPositionNormalized);
  type.Field("_yPositionNormalized", &NormalizedPositionController::YPositionNormalized);
}

void NormalizedPositionController::HandleWake() {
  // Only the direct parent counts. Without a canvas there, `_canvasRect` stays empty and `Place`
  // does nothing.
  const SceneObject* parent = Owner()->Parent();
  if (parent && parent->GetComponent<Canvas>())
    _canvasRect = Rectangle::Of(parent);
  else
    Log::UI.LogErrorFormat(
        this,
        "NormalizedPositionController is expected to be placed on the child of a canvas! This must be addressed for "
        "position related animations to function.");
}

void NormalizedPositionController::Place() {
  const Vector2 position(XPositionNormalized, YPositionNormalized);
  // The exchange stores the new position while it compares. It is not reached without a canvas, so
  // a position that was not applied is not noted as placed.
  if (!_canvasRect || std::exchange(_lastFramePosition, position) == position) return;
  Owner()->SetLocalPosition({_canvasRect->Size() * position, Owner()->LocalPosition().z});
}

void NormalizedPositionPropagator::Describe(TypeBuilder<NormalizedPositionPropagator>& type) {
  type.Base<BasePropagator>();
  type.Field("XPositionNormalized", &NormalizedPositionPropagator::XPositionNormalized);
  type.Field("YPositionNormalized", &NormalizedPositionPropagator::YPositionNormalized);
}

void NormalizedPositionPropagator::SetPosition(Vector2 position) {
  XPositionNormalized = position.x;
  YPositionNormalized = position.y;
  Sync();
}

void NormalizedPositionPropagator::Sync() {
  _lastFramePosition = Position();
  for (const Handle<NormalizedPositionController>& member : _members) {
    if (!member) continue;
    member->XPositionNormalized = XPositionNormalized;
    member->YPositionNormalized = YPositionNormalized;
    member->Place();
  }
}

bool ScaleRotationPropagator::HasPropertiesChanged() const {
  // The dot product of two unit quaternions is the cosine of half the angle between them, so a
  // turn below about 0.16 degrees waits until it has added up.
  return !Approximately(Owner()->LocalScale(), _lastFrameLocalScale) ||
         glm::dot(Owner()->Rotation(), _lastFrameRotation) <= .999999f;
}

void ScaleRotationPropagator::Sync() {
  _lastFrameLocalScale = Owner()->LocalScale();
  _lastFrameRotation = Owner()->Rotation();
  for (const Handle<Rectangle>& member : _members) {
    if (!member) continue;
    member->Owner()->SetLocalScale(_lastFrameLocalScale);
    member->Owner()->SetRotation(_lastFrameRotation);
  }
}

void AnimationPropagator::Describe(TypeBuilder<AnimationPropagator>& type) {
  type.Base<Component>();
  type.Field("_associatedPanels", &AnimationPropagator::_associatedPanels);
  type.Field("_propagators", &AnimationPropagator::_propagators);
}

}  // namespace Tevo::Components::UI
