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
}

void IntValueWidget::HandleStart() {
  _currencyVariable->OnChanged.Add(this, [this](int) { UpdateText(); });
  UpdateText();
}

void IntValueWidget::LockText(int withheld) {
  _isLocked = true;
  _currencyValueText->SetText(std::to_string(std::max(_currencyVariable->Value() - withheld, 0)));
}

void IntValueWidget::UnlockText() {
  _isLocked = false;
  UpdateText();
}

void IntValueWidget::UpdateText() {
  if (!_isLocked) _currencyValueText->SetText(std::to_string(_currencyVariable->Value()));
}

}  // namespace Tevo::Vaskor
