/*
 * Writes the chosen parts of its object's transform again in every late frame, each part under its
 * own switch.
 */
#include "visuals/effects/FixedTransform.h"

#include "platform/maths/Rotation.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void FixedTransform::Describe(TypeBuilder<FixedTransform>& type) {
  type.Base<Component>();
  type.Field("_fixPosition", &FixedTransform::_fixPosition);
  type.Field("_localPosition", &FixedTransform::_localPosition);
  type.Field("_position", &FixedTransform::_position);
  type.Field("_fixRotation", &FixedTransform::_fixRotation);
  type.Field("_localRotation", &FixedTransform::_localRotation);
  type.Field("_rotation", &FixedTransform::_rotation);
  type.Field("_fixScale", &FixedTransform::_fixScale);
  type.Field("_scale", &FixedTransform::_scale);
}

void FixedTransform::HandleLateFrame() {
  SceneObject& object = *Owner();
  // A world position cancels what the parents do, while a local one holds the place relative to
  // the parent and still travels with it.
  if (_fixPosition) _localPosition ? object.SetLocalPosition(_position) : object.SetPosition(_position);
  if (_fixRotation)
    _localRotation ? object.SetLocalRotation(FromEuler(_rotation)) : object.SetRotation(FromEuler(_rotation));
  // Scale is held in local space alone, so a parent's scale still counts.
  if (_fixScale) object.SetLocalScale(_scale);
}

}  // namespace Tevo::Vaskor
