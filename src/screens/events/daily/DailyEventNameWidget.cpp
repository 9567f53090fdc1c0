/*
 * Writes the two headline labels of a daily event. The overload with only a day takes both texts
 * from that day, while the one with an event id treats Thursday separately and passes other days
 * on.
 */
#include "screens/events/daily/DailyEventNameWidget.h"

#include "controllers/Hub.h"
#include "controllers/schedule/BaseLiveEventsMetaController.h"
#include "meta/data/CharacterData.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Label.h"
#include "ui/checks/FieldMarks.h"
#include "ui/texts/LocalizationHelper.h"

namespace Tevo::Vaskor {

void DailyEventNameWidget::Describe(TypeBuilder<DailyEventNameWidget>& type) {
  type.Base<Component>();
  type.Field("_headlineEventName", &DailyEventNameWidget::_headlineEventName, UI::Required());
  type.Field("_headlineDay", &DailyEventNameWidget::_headlineDay, UI::Required());
}

void DailyEventNameWidget::SetEventText(DayOfWeek day) {
  _headlineEventName->SetText(LocalizationHelper::GetDailyEventHeadlineText(day));
  _headlineDay->SetText(LocalizationHelper::GetDailyEventDayText(day));
}

void DailyEventNameWidget::SetEventText(DayOfWeek day, std::string_view eventId) {
  // The event id matters on Thursday alone.
  if (day != DayOfWeek::Thursday) return SetEventText(day);
  const auto* star = Hub::LiveEvents().GetMultiplierEventCharacter(eventId);
  // The multiplier entry may be missing or may lack its character, so both are checked before the
  // name is read. The day label is set in either case.
  if (star && star->Character) _headlineEventName->SetText(LocalizationHelper::GetCharacterName(star->Character->ID));
  _headlineDay->SetText(LocalizationHelper::GetDailyEventDayText(day));
}

}  // namespace Tevo::Vaskor
