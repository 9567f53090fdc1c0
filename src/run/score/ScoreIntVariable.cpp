/*
 * Stores the new value at once and lets `DisplayValue` climb after it.
 */
#include "run/score/ScoreIntVariable.h"

#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void ScoreIntVariable::Describe(TypeBuilder<ScoreIntVariable>& type) {
  type.Base<IntVariable>();
  type.Field("_countupTime", &ScoreIntVariable::_countupTime);
}

void ScoreIntVariable::SetValue(int value) {
  IntVariable::SetValue(value);
  // An older count must stop first, or it would go on writing `DisplayValue` towards an outdated
  // target.
  _tweener.Kill();
  if (DisplayValue < value)
    _tweener = Tweens::Field(this, DisplayValue, value, _countupTime);
  else
    DisplayValue = value;
}

}  // namespace Tevo::Vaskor
