/*
 * Records how an object looks and puts that look back later. `BaseState::Save` fills the snapshots
 * that suit the object through their `Of` functions, and `BaseState::Apply` hands the object to
 * each snapshot that is present. An absent snapshot leaves its side of the object alone, while a
 * present one writes all of its values, including those left at their defaults.
 */
#include "ui/widgets/ObjectStates.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Image.h"
#include "platform/ui/layout/Rectangle.h"

namespace Tevo::Components::UI {

void TransformState::Describe(TypeBuilder<TransformState>& type) {
  type.Field("_savedPosition", &TransformState::SavedPosition);
  type.Field("_savedRotation", &TransformState::SavedRotation);
  type.Field("_savedScale", &TransformState::SavedScale);
}

TransformState TransformState::Of(const SceneObject& object) {
  // The values follow the order of the members. Position and scale have the same type, so swapping
  // them would still compile.
  return {object.LocalPosition(), object.LocalRotation(), object.LocalScale()};
}

void TransformState::Apply(SceneObject& object) const {
  object.SetLocalPosition(SavedPosition);
  object.SetLocalRotation(SavedRotation);
  object.SetLocalScale(SavedScale);
}

void RectState::Describe(TypeBuilder<RectState>& type) {
  type.Field("_savedAnchorMin", &RectState::SavedAnchorMin);
  type.Field("_savedAnchorMax", &RectState::SavedAnchorMax);
  type.Field("_savedAnchored3DPosition", &RectState::SavedAnchored3DPosition);
  type.Field("_savedSizeDelta", &RectState::SavedSizeDelta);
  type.Field("_savedPivot", &RectState::SavedPivot);
  type.Field("_savedLocalRotation", &RectState::SavedLocalRotation);
  type.Field("_savedLocalScale", &RectState::SavedLocalScale);
  type.Field("_savedSiblingIndex", &RectState::SavedSiblingIndex);
}

RectState RectState::Of(const Rectangle& rectangle) {
  const SceneObject& object = *rectangle.Owner();
  // Here too the order has to match the declaration; several neighbours are `Vector2` and would be
  // mixed up silently.
  return {rectangle.AnchorMin(), rectangle.AnchorMax(),  rectangle.AnchoredPosition3(), rectangle.SizeDelta(),
          rectangle.Pivot(),     object.LocalRotation(), object.LocalScale(),           object.SiblingIndex()};
}

void RectState::Apply(SceneObject& object) const {
  Rectangle* rectangle = Rectangle::Of(&object);
  if (!rectangle) return;
  // No local position is stored: the place comes from the anchors, pivot, anchored position and
  // size delta together.
  rectangle->SetAnchors({SavedAnchorMin, SavedAnchorMax, SavedPivot});
  rectangle->SetAnchoredPosition3(SavedAnchored3DPosition);
  rectangle->SetSizeDelta(SavedSizeDelta);
  object.SetLocalRotation(SavedLocalRotation);
  object.SetLocalScale(SavedLocalScale);
  object.SetSiblingIndex(SavedSiblingIndex);
}

void ImageState::Describe(TypeBuilder<ImageState>& type) {
  type.Field("_savedColor", &ImageState::SavedColor);
  type.Field("_savedSprite", &ImageState::SavedSprite);
}

ImageState ImageState::Of(const Image& image) { return {image.Color(), image.Sprite()}; }

// A snapshot in which content set only the colour also replaces the sprite, with an empty handle.
void ImageState::Apply(SceneObject& object) const {
  Image* image = object.GetComponent<Image>();
  if (!image) return;
  image->SetColor(SavedColor);
  image->SetSprite(SavedSprite);
}

void BaseState::Describe(TypeBuilder<BaseState>& type) {
  type.Field("_stateID", &BaseState::StateID);
  type.Field("_activeSelf", &BaseState::ActiveSelf);
  type.Field("_transformState", &BaseState::TransformState);
  type.Field("_rectState", &BaseState::RectState);
  type.Field("_imageState", &BaseState::ImageState);
}

// Starts over from a fresh state that keeps only the `StateID`, so snapshots of an earlier save do
// not linger. Afterwards either `RectState` or `TransformState` is set, never both; an object with
// a rectangle and an image ends up with `RectState` and `ImageState`.
void BaseState::Save(const SceneObject& object) {
  *this = {StateID, object.IsActiveSelf()};
  if (const Rectangle* rectangle = Rectangle::Of(&object))
    RectState = RectState::Of(*rectangle);
  else
    TransformState = TransformState::Of(object);
  if (const Image* image = object.GetComponent<Image>()) ImageState = ImageState::Of(*image);
}

void BaseState::Apply(SceneObject& object) const {
  object.SetActive(ActiveSelf);
  if (TransformState) TransformState->Apply(object);
  // Comes after the transform, so if content fills both, the rotation and scale of the rectangle
  // win on an object that has one.
  if (RectState) RectState->Apply(object);
  if (ImageState) ImageState->Apply(object);
}

}  // namespace Tevo::Components::UI
