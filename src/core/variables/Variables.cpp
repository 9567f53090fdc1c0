/*
 * Registers the variable types and adds what the templates leave out: IntVariable records how far
 * a set moved it, and BoolVariable can announce an unchanged value.
 */
#include "core/variables/Variables.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void EventVariable::Describe(TypeBuilder<EventVariable>& type) { type.Base<Asset>(); }

void IntVariable::Describe(TypeBuilder<IntVariable>& type) { type.Base<EventVariableOf>(); }

void IntVariable::SetValue(int value) {
  // Comes before the base call, so that OnChanged handlers already see the new delta. The 64-bit
  // subtraction cannot overflow: from -1 to 2147483647 it gives 2147483648, which the cast wraps
  // to -2147483648.
  SetDelta(static_cast<int>(std::int64_t(value) - _value));
  ValueVariable::SetValue(value);
}

void BoolVariable::Describe(TypeBuilder<BoolVariable>& type) {
  type.Base<ValueVariable>();
  type.Operation("Raise", &BoolVariable::Raise);
}

void BoolVariable::Raise(bool value) {
  _value = value;
  OnChanged.Raise(value);
}

void FloatVariable::Describe(TypeBuilder<FloatVariable>& type) { type.Base<ValueVariable>(); }

void StringVariable::Describe(TypeBuilder<StringVariable>& type) { type.Base<ValueVariable>(); }

void Vector3Variable::Describe(TypeBuilder<Vector3Variable>& type) { type.Base<EventVariableOf>(); }

}  // namespace Tevo::Common
