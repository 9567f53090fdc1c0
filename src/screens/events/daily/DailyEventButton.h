#pragma once

#include "platform/objects/Component.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Keeps the home screen's tile in step with the events: it counts down today's, and goes on to the next. While none
/// runs, the tile is switched off.
class DailyEventButton : public Component {
 public:
  static void Describe(TypeBuilder<DailyEventButton>& type);

 private:
  void HandleEnable() override { Refresh(); }
  void HandleFrame() override;
  void Refresh();

  Handle<UITimeIndicator> _timer;

  DateTime _eventEndTime;
};

}  // namespace Tevo::Vaskor
