#pragma once

#include "log/IWriteLog.h"

namespace Tevo::Components::Logging {

/// The back end that every category's call reaches, on the caller's thread; it decides whether and how the message is
/// written. The context may be null, and the arguments hold only during the call.
class ILogPlatform {
 public:
  virtual ~ILogPlatform() = default;

  virtual void LogFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                         LogArguments args) = 0;
  virtual void LogWarningFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                                LogArguments args) = 0;
  virtual void LogErrorFormat(const LogCategory& category, int level, const Object* context, std::string_view format,
                              LogArguments args) = 0;
  virtual void LogException(const LogCategory& category, int level, const std::exception_ptr& exception) = 0;
  virtual void LogLongString(const LogCategory& category, int level, std::string_view data) = 0;
};

/// Drops everything.
class LogPlatformDummy final : public ILogPlatform {
 public:
  void LogFormat(const LogCategory&, int, const Object*, std::string_view, LogArguments) override {}
  void LogWarningFormat(const LogCategory&, int, const Object*, std::string_view, LogArguments) override {}
  void LogErrorFormat(const LogCategory&, int, const Object*, std::string_view, LogArguments) override {}
  void LogException(const LogCategory&, int, const std::exception_ptr&) override {}
  void LogLongString(const LogCategory&, int, std::string_view) override {}
};

}  // namespace Tevo::Components::Logging
