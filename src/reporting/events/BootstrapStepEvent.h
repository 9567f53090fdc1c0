#pragma once

#include <string>

#include "analytics/AnalyticsEvent.h"

namespace Tevo::Vaskor::Analytics {

/// One step of the start-up has ended.
class BootstrapStepEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "bootstrap_step"; }
  Parameters GetEventParameters() override;

  std::string Step;
  /// Milliseconds.
  int LoadingTime = 0;
  bool Status = false;
};

}  // namespace Tevo::Vaskor::Analytics
