/*
 * Adds timing and reporting to start-up steps. The base `Refresh` restarts the stopwatch, the
 * derived step does its work, and `NotifyItemFinished` stops the watch and reports the result. A
 * composite treats several items as one step and waits for all of them together, while
 * `EndBootstrapAsync` releases the main scene.
 */
#include "startup/runner/VaskorBootstrapItemAsync.h"

#include <algorithm>
#include <iterator>

#include "analytics/AnalyticsHelper.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/SessionEvents.h"
#include "startup/runner/BootstrapAsync.h"
#include "startup/runner/StepReport.h"

namespace Tevo::Vaskor {

void VaskorBootstrapItemAsync::Describe(TypeBuilder<VaskorBootstrapItemAsync>& type) {
  type.Base<BootstrapItemAsync>();
  type.Field("_analyticsHelper", &VaskorBootstrapItemAsync::_analyticsHelper);
  type.Field("_bootstrapStepAnalyticsEvent", &VaskorBootstrapItemAsync::_bootstrapStepAnalyticsEvent);
  type.Field("_sendBootstrapStepAnalyticsEvent", &VaskorBootstrapItemAsync::_sendBootstrapStepAnalyticsEvent);
}

void VaskorBootstrapItemAsync::Initialize(BootstrapAsync* bootstrap) {
  BootstrapItemAsync::Initialize(bootstrap);
  Stopwatch.WatchFocus();
}

Task<> VaskorBootstrapItemAsync::Refresh(bool isHardRefresh) {
  // The wait comes before the restart, so this frame is not part of the measured time.
  co_await NextFrame();
  Stopwatch.Restart();
  // Kept for `NotifyItemFinished`, which is not told the kind of refresh.
  _isInHardRefresh = isHardRefresh;
}

// To be called after the base `Refresh` has run, since that sets both the start time and the kind.
// A soft refresh sends no event, but its time still goes to the helper's total.
void VaskorBootstrapItemAsync::NotifyItemFinished(bool success) {
  Stopwatch.Stop();
  const bool sendsEvent = _sendBootstrapStepAnalyticsEvent && _isInHardRefresh;
  ReportStep(AnalyticsName(), Stopwatch.ElapsedMilliseconds(), success, _analyticsHelper,
             sendsEvent ? _bootstrapStepAnalyticsEvent : nullptr);
}

void VaskorBootstrapItemAsyncComposite::Describe(TypeBuilder<VaskorBootstrapItemAsyncComposite>& type) {
  type.Base<VaskorBootstrapItemAsync>();
  type.Field("_analyticsName", &VaskorBootstrapItemAsyncComposite::_analyticsName);
  type.Field("_bootstrapItems", &VaskorBootstrapItemAsyncComposite::_bootstrapItems);
}

void VaskorBootstrapItemAsyncComposite::Initialize(BootstrapAsync* bootstrap) {
  VaskorBootstrapItemAsync::Initialize(bootstrap);
  // Disabled children are left out here too, whereas `InitializeItems` initialises disabled
  // entries of a runner's own list.
  for (const Handle<BootstrapItemAsync>& child : _bootstrapItems)
    if (child && child->IsEnabled()) child->Initialize(bootstrap);
}

Task<> VaskorBootstrapItemAsyncComposite::Refresh(bool isHardRefresh) {
  // Must be awaited before the children begin, so that the composite's time covers their work.
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  std::vector<Task<>> refreshes;
  for (const Handle<BootstrapItemAsync>& child : _bootstrapItems)
    if (child && child->IsEnabled()) refreshes.push_back(child->Refresh(isHardRefresh));
  // The children share one wait, so they must not rely on their order in the list as a runner's
  // items can.
  Task<> all = WaitAll(std::move(refreshes));
  co_await all;
  // Skipped when a child's error leaves the await above, so success is the only result reported
  // here.
  NotifyItemFinished(true);
}

// Flattens nested composites and leaves the composite itself out, so `GetAs` finds the children
// but not their container. Disabled children are included.
std::vector<BootstrapItemAsync*> VaskorBootstrapItemAsyncComposite::Parts() {
  std::vector<BootstrapItemAsync*> parts;
  for (const Handle<BootstrapItemAsync>& child : _bootstrapItems)
    if (child) std::ranges::copy(child->Parts(), std::back_inserter(parts));
  return parts;
}

Task<> EndBootstrapAsync::Refresh(bool isHardRefresh) {
  co_await VaskorBootstrapItemAsync::Refresh(isHardRefresh);
  // Lets the main scene wake before the sequence has ended. Items placed after this one are
  // refreshed while that scene may already be running.
  BootstrapAsync::Instance()->MainBootstraped = true;
}

}  // namespace Tevo::Vaskor
