/*
 * Hangs props on a character's model and takes them away again. A single prop moves itself or its
 * root to an attach point, while a set finds the props on and below its object and forwards each
 * call to them.
 */
#include "visuals/props/CharacterAnimationProp.h"

#include "platform/types/TypeBuilder.h"
#include "visuals/model/CharacterGraphics.h"
#include "visuals/model/ModelAttachPoints.h"

namespace Tevo::Vaskor {

void CharacterAnimationProp::Describe(TypeBuilder<CharacterAnimationProp>& type) {
  type.Base<Component>();
  type.Field("_attachPoint", &CharacterAnimationProp::_attachPoint);
  type.Field("_root", &CharacterAnimationProp::_root);
}

// Without a matching attach point the prop stays where it is. `Keep::Local` makes its authored
// offset count from the attach point.
void CharacterAnimationProp::Initialize(CharacterGraphics& characterGraphics) {
  if (SceneObject* point = characterGraphics.AttachPoints()->GetAttachPoint(_attachPoint))
    (_root ? _root.Get() : Owner())->SetParent(point, Keep::Local);
}

void CharacterAnimationProp::Cleanup() {
  Destroy(_root);  // It has left this object for the model.
  Destroy(Owner());
}

void CharacterAnimationPropSet::Initialize(CharacterGraphics& characterGraphics) {
  // Collected before any prop is initialized, because a prop may then leave this object for the
  // model.
  _props = Owner()->GetComponentsInChildren<ICharacterAnimationProp>();
  // The search also finds this set, which would otherwise initialize itself without end.
  std::erase(_props, Handle<ICharacterAnimationProp>(this));
  for (ICharacterAnimationProp* prop : _props) prop->Initialize(characterGraphics);
  Owner()->SetParent(characterGraphics.Owner(), Keep::World);
}

void CharacterAnimationPropSet::Refresh(CharacterGraphics& characterGraphics) {
  for (ICharacterAnimationProp* prop : _props)
    if (prop) prop->Refresh(characterGraphics);
}

void CharacterAnimationPropSet::Cleanup() {
  // Props go first, since those hung on the model are no longer destroyed along with this object.
  for (ICharacterAnimationProp* prop : _props)
    if (prop) prop->Cleanup();
  Destroy(Owner());
}

}  // namespace Tevo::Vaskor
