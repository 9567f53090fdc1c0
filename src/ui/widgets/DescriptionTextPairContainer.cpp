/*
 * Puts a pair of texts into two labels and switches the second label's object off when its text is
 * empty, and on again when a later pair fills it, so one container can be reused.
 */
#include "ui/widgets/DescriptionTextPairContainer.h"

#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void DescriptionTextPairContainer::Describe(TypeBuilder<DescriptionTextPairContainer>& type) {
  type.Base<Component>();
  type.Field("_mainLabel", &DescriptionTextPairContainer::_mainLabel, UI::Required());
  type.Field("_subLabel", &DescriptionTextPairContainer::_subLabel, UI::Required());
}

void DescriptionTextPairContainer::SetTexts(const DescriptionTextPair& texts) {
  _mainLabel->SetText(texts.MainText);
  _subLabel->SetText(texts.SubText);
  _subLabel->Owner()->SetActive(!texts.SubText.empty());
}

}  // namespace Tevo::Vaskor
