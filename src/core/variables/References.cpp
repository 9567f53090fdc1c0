/*
 * Swaps a shared IntVariable for a private one: Initialize creates it and redirects the listeners,
 * and from then on Value and SetValue work on that instance alone.
 */
#include "core/variables/References.h"

#include "core/variables/ChangeListeners.h"
#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void LocalIntReference::Describe(TypeBuilder<LocalIntReference>& type) {
  type.Field("_variable", &LocalIntReference::_variable);
}

void LocalIntReference::Initialize(SceneObject* root) {
  _instance = CreateAsset<IntVariable>();
  // A listener qualifies by the variable it names now. FollowAtOnce replaces that one, so a moved
  // listener no longer matches _variable.
  for (const auto& listener : Handle(root)->GetComponentsInChildren<IntVariableChangeListener>())
    if (listener->Variable() == _variable) listener->FollowAtOnce(_instance);
}

int LocalIntReference::Value() const {
  if (_instance) return _instance->Value();
  Console::WriteError("Attempting to access uninitialized LocalVariable");
  return 0;
}

void LocalIntReference::SetValue(int value) {
  if (_instance) return _instance->SetValue(value);
  Console::WriteError("Attempting to set uninitialized LocalVariable");
}

}  // namespace Tevo::Common
