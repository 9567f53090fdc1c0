/*
 * Turns an item's coroutine into a timed result. Refresh restarts the timer and starts
 * WorkAndReport, which awaits Work and turns an exception into text; NotifyItemFinished then
 * reports the step, logs it and ends the item with success or with that error.
 */
#include "startup/stepped/VaskorBootstrapItem.h"

#include "analytics/AnalyticsHelper.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/SessionEvents.h"
#include "startup/runner/StepReport.h"

namespace Tevo::Vaskor {

void VaskorBootstrapItem::Describe(TypeBuilder<VaskorBootstrapItem>& type) {
  type.Base<BootstrapItem>();
  type.Field("_helper", &VaskorBootstrapItem::_helper);
  type.Field("_bootstrapStepEvent", &VaskorBootstrapItem::_bootstrapStepEvent);
  type.Field("_sendBootstrapStepEvent", &VaskorBootstrapItem::_sendBootstrapStepEvent);
}

void VaskorBootstrapItem::Initialize(Components::Bootstraps::Bootstrap& bootstrap) {
  BootstrapItem::Initialize(bootstrap);
  StopWatch.WatchFocus();
}

void VaskorBootstrapItem::Refresh(bool isHardRefresh) {
  BootstrapItem::Refresh(isHardRefresh);
  // Restarted before the work starts, so that a repeated refresh is timed from zero.
  StopWatch.Restart();
  Start(this, WorkAndReport(isHardRefresh));
}

Task<> VaskorBootstrapItem::WorkAndReport(bool isHardRefresh) {
  std::optional<std::string> error;
  try {
    co_await Work(isHardRefresh);
  } catch (const std::exception& failure) {
    error = failure.what();
  }
  // Success rests on whether an error was stored, not on its text: an exception with an empty
  // what() still ends the item with an error.
  NotifyItemFinished(!error, error.value_or(""));
}

void VaskorBootstrapItem::NotifyItemFinished(bool success, const std::string& error) {
  // Stopped first, to keep the reporting and logging below out of the measured time.
  StopWatch.Stop();
  ReportStep(AnalyticsName(), StopWatch.ElapsedMilliseconds(), success, _helper,
             _sendBootstrapStepEvent ? _bootstrapStepEvent : nullptr);
  Console::WriteInfo("Bootstrap item {0} finished in {1}ms. Success: {2}", Name(), StopWatch.ElapsedMilliseconds(),
                     success);
  if (success) return EndItemWithSuccess();
  Console::WriteWarning("[{0}] {1}", AnalyticsName(), error);
  EndItemWithError(error);
}

}  // namespace Tevo::Vaskor
