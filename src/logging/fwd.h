#pragma once

#include "log/fwd.h"

namespace Tevo::Components::Logging {

class EngineLogPlatform;
class ILogStorage;
struct LogEntry;
class LogManager;
struct LogSettings;

}  // namespace Tevo::Components::Logging
