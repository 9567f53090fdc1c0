/*
 * Publishes the two runner events as fields and builds the box colliders that triggers are set off
 * by.
 */
#include "runner/triggers/TriggerBase.h"

#include "core/scene/Layers.h"
#include "platform/physics/Colliders.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void TriggerBase::Describe(TypeBuilder<TriggerBase>& type) {
  type.Base<Component>();
  type.Field("OnCharacterEnter", &TriggerBase::OnCharacterEnter);
  type.Field("OnCharacterExit", &TriggerBase::OnCharacterExit);
}

// The layer is set on the object itself and not on the box, so it holds for whatever else that
// object carries. The center is an offset that the caller chooses.
void AddCharacterTriggerBox(SceneObject& object, Vector3 center, Vector3 size) {
  object.SetLayer(Layers::CharacterTrigger.Value());
  object.AddComponent<BoxCollider>([&](BoxCollider& box) {
    box.SetCenter(center);
    box.SetSize(size);
    box.SetTrigger(true);
  });
}

}  // namespace Tevo::RunnerCore::Character
