#pragma once

#include <cstdint>
#include <string_view>

#include "platform/objects/Handle.h"
#include "startup/fwd.h"

namespace Tevo::Vaskor {

/// Adds a step's time to the start-up's total, and sends its event. Helper and event may be missing.
void ReportStep(std::string_view step, std::int64_t milliseconds, bool success,
                const Handle<Analytics::AnalyticsHelper>& helper, const Handle<Analytics::BootstrapStepEvent>& event);

}  // namespace Tevo::Vaskor
