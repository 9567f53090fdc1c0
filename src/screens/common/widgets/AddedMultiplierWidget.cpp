/*
 * Writes a number through a format string into a label, and switches the badge's root off when the
 * number lies below a set minimum.
 */
#include "screens/common/widgets/AddedMultiplierWidget.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void AddedMultiplierWidget::Describe(TypeBuilder<AddedMultiplierWidget>& type) {
  type.Base<Component>();
  type.Field("_visualRoot", &AddedMultiplierWidget::_visualRoot);
  type.Field("_multiplierText", &AddedMultiplierWidget::_multiplierText, UI::Required());
  type.Field("_multiplierFormat", &AddedMultiplierWidget::_multiplierFormat);
  type.Field("_minValueForDisplay", &AddedMultiplierWidget::_minValueForDisplay);
}

void AddedMultiplierWidget::SetMultiplier(int value) {
  // With the defaults, 0 is below 1 and hides the badge, while 5 passes and becomes "+5".
  if (value < _minValueForDisplay) return Hide();
  if (_visualRoot) _visualRoot->SetActive(true);
  _multiplierText->SetText(Format(_multiplierFormat, value));
}

void AddedMultiplierWidget::Hide() {
  // Without a root nothing can be switched off, so the label keeps its last text.
  if (_visualRoot) _visualRoot->SetActive(false);
}

}  // namespace Tevo::Vaskor
