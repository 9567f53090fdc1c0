#pragma once

#include <string_view>

#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// The headline of a weekday's event, and the name of that day.
class DailyEventNameWidget : public Component {
 public:
  static void Describe(TypeBuilder<DailyEventNameWidget>& type);

  void SetEventText(DayOfWeek day);
  /// On Thursday the headline is the name of the event's character; without one it stays as it is.
  void SetEventText(DayOfWeek day, std::string_view eventId);

 private:
  Handle<Label> _headlineEventName;
  Handle<Label> _headlineDay;
};

}  // namespace Tevo::Vaskor
