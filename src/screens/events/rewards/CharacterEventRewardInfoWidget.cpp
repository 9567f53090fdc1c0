/*
 * Switches a reward's caption between a fallback title and a pair of labels, one with the name's
 * number and one with the name, depending on whether the state has a name.
 */
#include "screens/events/rewards/CharacterEventRewardInfoWidget.h"

#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/Localization.h"
#include "ui/texts/UIHelper.h"

namespace Tevo::Vaskor {

void CharacterEventRewardInfoWidget::Describe(TypeBuilder<CharacterEventRewardInfoWidget>& type) {
  type.Base<Component>();
  type.Field("_fallbackTitle", &CharacterEventRewardInfoWidget::_fallbackTitle, UI::Required());
  type.Field("_formattedIndexText", &CharacterEventRewardInfoWidget::_formattedIndexText, UI::Required());
  type.Field("_indexFormat", &CharacterEventRewardInfoWidget::_indexFormat);
  type.Field("_rewardIndexColor", &CharacterEventRewardInfoWidget::_rewardIndexColor);
  type.Field("_nameText", &CharacterEventRewardInfoWidget::_nameText, UI::Required());
}

void CharacterEventRewardInfoWidget::Populate(const CharacterHuntRewardStateInfo* state) {
  if (!state) return;
  const bool hasName = !state->CharacterName.empty();
  // All three objects are set in both cases, so the widget can be filled again with another state.
  _fallbackTitle->SetActive(!hasName);
  _formattedIndexText->Owner()->SetActive(hasName);
  _nameText->Owner()->SetActive(hasName);
  if (!hasName) return;
  // NameIndex counts from zero: with the default format, 2 becomes "#3". The number is coloured
  // before it enters the localized sentence, so the rest of the sentence keeps its own colour.
  const std::string index = UIHelper::ColorText(Format(_indexFormat, state->NameIndex + 1), _rewardIndexColor);
  _formattedIndexText->SetText(Format(Localization::Instance().GetString(NameCompletedKey), index));
  _nameText->SetText(state->CharacterName);
}

}  // namespace Tevo::Vaskor
