/*
 * Mirrors a shared number in a label, which can be frozen while the number goes on changing. Both
 * the live and the frozen text pass through `Show`, which remembers what is on display.
 */
#include "screens/events/rewards/IntValueWidget.h"

#include <algorithm>

#include "core/variables/Variables.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void IntValueWidget::Describe(TypeBuilder<IntValueWidget>& type) {
  type.Base<Component>();
  type.Field("_currencyVariable", &IntValueWidget::_currencyVariable, UI::Required());
  type.Field("_currencyValueText", &IntValueWidget::_currencyValueText, UI::Required());
  type.Field("_onGainShown", &IntValueWidget::_onGainShown);
}

void IntValueWidget::HandleStart() {
  _currencyVariable->OnChanged.Add(this, [this](int) { UpdateText(); });
  // The listener hears only of later changes, so the starting value is drawn here.
  UpdateText();
}

void IntValueWidget::LockText(int withheld) {
  _isLocked = true;
  // With 120 owned and 50 withheld the label shows 70; it never goes below 0.
  Show(std::max(_currencyVariable->Value() - withheld, 0));
}

void IntValueWidget::UnlockText() {
  // Read before `UpdateText` replaces it: going from 70 to 120 raises the event, while an equal or
  // smaller number doesn't.
  const int lastShown = _shownValue;
  _isLocked = false;
  UpdateText();
  if (_shownValue > lastShown) _onGainShown.Raise();
}

void IntValueWidget::UpdateText() {
  if (!_isLocked) Show(_currencyVariable->Value());
}

void IntValueWidget::Show(int value) {
  _shownValue = value;
  _currencyValueText->SetText(std::to_string(value));
}

}  // namespace Tevo::Vaskor
