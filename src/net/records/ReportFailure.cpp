#include "net/records/ReportFailure.h"

#include "core/errors/VaskorException.h"
#include "platform/console/CrashReports.h"

namespace Tevo::Components::Quarn {

void ReportFailure(Logging::IWriteLog& logger, const std::exception_ptr& failure) {
  logger.LogException(failure);
  CrashReports::LogException(Vaskor::VaskorException(failure));
}

}  // namespace Tevo::Components::Quarn
