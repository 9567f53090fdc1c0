/*
 * Builds the parameters of a start-up step from its own fields and the helper's current sequence
 * id.
 */
#include "reporting/events/BootstrapStepEvent.h"

#include "analytics/AnalyticsHelper.h"

namespace Tevo::Vaskor::Analytics {

Parameters BootstrapStepEvent::GetEventParameters() {
  return {{"sequence_id", _helper->CurrentBootstrapSequenceID()},
          {"step", Step},
          {"loading_time", LoadingTime},
          {"status", Status ? 1 : 0}};
}

}  // namespace Tevo::Vaskor::Analytics
