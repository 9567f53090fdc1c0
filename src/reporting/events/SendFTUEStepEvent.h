#pragma once

#include "platform/objects/Component.h"
#include "reporting/events/FTUEStepEvent.h"

namespace Tevo::Vaskor::Analytics {

/// Lets content report a new player's step.
class SendFTUEStepEvent : public Component {
 public:
  static void Describe(TypeBuilder<SendFTUEStepEvent>& type);

  /// The step `None` sends nothing.
  void SendAnalyticsEvent();

 private:
  Handle<FTUEStepEvent> _ftueStepAnalyticsEvent;
  FTUEStep _step = FTUEStep::None;
};

}  // namespace Tevo::Vaskor::Analytics
