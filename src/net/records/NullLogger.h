#pragma once

#include "log/IWriteLog.h"

namespace Tevo::Components::Quarn {

using Logging::IWriteLog;

/// Discards everything.
class NullLogger final : public IWriteLog {
 public:
  /// The logger, or this one in place of none. A logger must outlive those who write to it.
  static IWriteLog& Unless(IWriteLog* logger) {
    static NullLogger nowhere;
    return logger ? *logger : nowhere;
  }

  int Level() const override { return -1; }
  void LogFormatList(const Object*, int, std::string_view, Logging::LogArguments) override {}
  void LogWarningFormatList(const Object*, int, std::string_view, Logging::LogArguments) override {}
  void LogErrorFormatList(const Object*, int, std::string_view, Logging::LogArguments) override {}
  void LogLongString(Logging::LogLevel, std::string_view) override {}
  void LogException(const std::exception_ptr&) override {}
  void LogException(Logging::LogLevel, const std::exception_ptr&) override {}
};

}  // namespace Tevo::Components::Quarn
