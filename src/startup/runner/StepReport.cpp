/*
 * Books the duration of a finished start-up step and, if given an event, fills it in and logs it.
 */
#include "startup/runner/StepReport.h"

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsWrapper.h"
#include "reporting/events/SessionEvents.h"

namespace Tevo::Vaskor {

void ReportStep(std::string_view step, std::int64_t milliseconds, bool success,
                const Handle<Analytics::AnalyticsHelper>& helper, const Handle<Analytics::BootstrapStepEvent>& event) {
  // Comes before the event check, so steps that send no event still count towards the total, as do
  // unsuccessful ones.
  if (helper) helper->TotalBootstrapTime += milliseconds;
  if (!event) return;
  event->Step = step;
  event->LoadingTime = static_cast<int>(milliseconds);
  event->Status = success;
  Analytics::AnalyticsWrapper::LogEvent(*event);
}

}  // namespace Tevo::Vaskor
