#include "screens/events/daily/DailyEventTypes.h"

#include "platform/types/TypeBuilder.h"
#include "screens/events/daily/DailyEventButton.h"
#include "screens/events/daily/DailyEventNameWidget.h"
#include "screens/events/daily/DailyEventPopUpSlice.h"

namespace Tevo::Vaskor {

void RegisterDailyEventTypes() { RegisterAll<DailyEventButton, DailyEventNameWidget, DailyEventPopUpSlice>(); }

}  // namespace Tevo::Vaskor
