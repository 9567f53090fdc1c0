#pragma once

#include "platform/fwd.h"

namespace Tevo::Components::Logging {

class ILogPlatform;
class IWriteLog;
class LogCategory;
struct LogCategorySettings;

}  // namespace Tevo::Components::Logging
