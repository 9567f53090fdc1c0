#pragma once

#include "log/IWriteLog.h"

namespace Tevo::Components::Logging {

/// Writes straight to the console, up to a fixed level: for library code that runs outside the categories.
/// A text without arguments is written as it stands, braces and all.
class EngineDebugLogger final : public IWriteLog {
 public:
  explicit EngineDebugLogger(int level = 5) : _level(level) {}

  int Level() const override { return _level; }
  bool ShouldLog(LogLevel level) const { return level.Value <= _level; }

  void LogFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  void LogWarningFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  void LogErrorFormatList(const Object* context, int level, std::string_view format, LogArguments args) override;
  /// In one piece.
  void LogLongString(LogLevel level, std::string_view data) override;
  /// Whatever the level.
  void LogException(const std::exception_ptr& exception) override;
  void LogException(LogLevel level, const std::exception_ptr& exception) override;

 private:
  int _level;
};

}  // namespace Tevo::Components::Logging
