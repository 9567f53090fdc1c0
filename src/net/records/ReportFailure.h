#pragma once

#include <exception>

#include "log/IWriteLog.h"

namespace Tevo::Components::Quarn {

/// Logs a failure that was caught, and hands it to the crash reporter.
void ReportFailure(Logging::IWriteLog& logger, const std::exception_ptr& failure);

}  // namespace Tevo::Components::Quarn
