#include "core/systems/RuntimeSet.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void SceneObjectRuntimeSet::Describe(TypeBuilder<SceneObjectRuntimeSet>& type) { type.Base<RuntimeSet>(); }

void SceneObjectRuntimeSetElement::Describe(TypeBuilder<SceneObjectRuntimeSetElement>& type) {
  type.Base<Component>();
  type.Field("_runtimeSet", &SceneObjectRuntimeSetElement::_runtimeSet);
}

void SceneObjectRuntimeSetElement::HandleEnable() {
  if (_runtimeSet) _runtimeSet->Add(Owner());
}

void SceneObjectRuntimeSetElement::HandleDisable() {
  if (_runtimeSet) _runtimeSet->Remove(Owner());
}

}  // namespace Tevo::Common
