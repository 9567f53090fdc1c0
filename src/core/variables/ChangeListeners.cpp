/*
 * Registers the int, float and bool listeners, and gives the bool one a second step: a change
 * raises the inherited event with the value, then one of two events without arguments.
 */
#include "core/variables/ChangeListeners.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void IntVariableChangeListener::Describe(TypeBuilder<IntVariableChangeListener>& type) {
  type.Base<VariableChangeListener>();
}

void FloatVariableChangeListener::Describe(TypeBuilder<FloatVariableChangeListener>& type) {
  type.Base<VariableChangeListener>();
}

void BoolVariableChangeListener::Describe(TypeBuilder<BoolVariableChangeListener>& type) {
  type.Base<VariableChangeListener>();
  type.Field("_onTrue", &BoolVariableChangeListener::_onTrue);
  type.Field("_onFalse", &BoolVariableChangeListener::_onFalse);
}

void BoolVariableChangeListener::HandleChanged(bool value) {
  // For false, the order is _onChanged with false, then _onFalse.
  VariableChangeListener::HandleChanged(value);
  (value ? _onTrue : _onFalse).Raise();
}

}  // namespace Tevo::Common
