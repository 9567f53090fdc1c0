#include "startup/runner/StepTimer.h"

#include <cmath>

#include "analytics/AnalyticsHelper.h"
#include "analytics/AnalyticsWrapper.h"
#include "device/ApplicationLifecycleManager.h"
#include "platform/loop/Time.h"
#include "reporting/events/SessionEvents.h"

namespace Tevo::Vaskor {

void StepTimer::WatchFocus() {
  Event<bool>& onFocus = ApplicationLifecycleManager::Instance()->OnApplicationFocusEvent;
  onFocus.Remove(this, &StepTimer::HandleOnApplicationFocus);
  onFocus.Add(this, &StepTimer::HandleOnApplicationFocus);
}

void StepTimer::Restart() {
  _earlierSeconds = 0;
  _runningSince = Time::RealTime();
}

void StepTimer::Start() {
  if (!_runningSince) _runningSince = Time::RealTime();
}

void StepTimer::Stop() {
  if (_runningSince) _earlierSeconds += Time::RealTime() - *_runningSince;
  _runningSince.reset();
}

std::int64_t StepTimer::ElapsedMilliseconds() const {
  return std::llround(1000 * (_earlierSeconds + (_runningSince ? Time::RealTime() - *_runningSince : 0)));
}

void StepTimer::Report(const Handle<Analytics::AnalyticsHelper>& helper,
                       const Handle<Analytics::BootstrapStepEvent>& event, std::string_view step, bool success) {
  Stop();
  if (helper) helper->TotalBootstrapTime += ElapsedMilliseconds();
  if (!event) return;
  event->Step = step;
  event->LoadingTime = static_cast<int>(ElapsedMilliseconds());
  event->Status = success;
  Analytics::AnalyticsWrapper::LogEvent(*event);
}

}  // namespace Tevo::Vaskor
