#pragma once

#include <exception>
#include <span>
#include <string_view>

#include "log/fwd.h"
#include "platform/text/Format.h"

namespace Tevo::Components::Logging {

using LogArguments = std::span<const FormatArgument>;

// The three kinds of leading parameter accept nothing of one another, so that a level of 0 is never taken for a
// missing object or text.

/// A plain number, or a value of the component's own enumeration. Higher levels are for more detail.
struct LogLevel {
  template <class T>
  requires std::is_integral_v<T> || std::is_enum_v<T> LogLevel(T level) : Value(static_cast<int>(level)) {}
  int Value;
};

/// The object that a message is about.
struct LogContext {
  template <class T>
  requires std::is_convertible_v<T*, const Object*> LogContext(T* object) : Subject(object) {}
  template <class T>
  LogContext(const Handle<T>& object) : Subject(object.Get()) {}
  const Object* Subject;
};

/// A composite format, even without arguments: braces that are meant as text are doubled.
struct LogText {
  template <class T>
  requires std::is_convertible_v<const T&, std::string_view> LogText(const T& text) : Text(text) {}
  std::string_view Text;
};

/// Somewhere to log to, from any thread. No call throws for a malformed format; its raw text is written instead.
class IWriteLog {
 public:
  /// The highest level that is written. Ask before building costly arguments.
  virtual int Level() const = 0;

  void LogFormat(LogText format, const auto&... args) {
    LogFormatList(nullptr, 0, format.Text, FormatArguments(args...));
  }
  void LogFormat(LogLevel level, LogText format, const auto&... args) {
    LogFormatList(nullptr, level.Value, format.Text, FormatArguments(args...));
  }
  void LogFormat(LogContext context, LogText format, const auto&... args) {
    LogFormatList(context.Subject, 0, format.Text, FormatArguments(args...));
  }
  void LogFormat(LogContext context, LogLevel level, LogText format, const auto&... args) {
    LogFormatList(context.Subject, level.Value, format.Text, FormatArguments(args...));
  }

  void LogWarningFormat(LogText format, const auto&... args) {
    LogWarningFormatList(nullptr, 0, format.Text, FormatArguments(args...));
  }
  void LogWarningFormat(LogLevel level, LogText format, const auto&... args) {
    LogWarningFormatList(nullptr, level.Value, format.Text, FormatArguments(args...));
  }
  void LogWarningFormat(LogContext context, LogText format, const auto&... args) {
    LogWarningFormatList(context.Subject, 0, format.Text, FormatArguments(args...));
  }
  void LogWarningFormat(LogContext context, LogLevel level, LogText format, const auto&... args) {
    LogWarningFormatList(context.Subject, level.Value, format.Text, FormatArguments(args...));
  }

  void LogErrorFormat(LogText format, const auto&... args) {
    LogErrorFormatList(nullptr, 0, format.Text, FormatArguments(args...));
  }
  void LogErrorFormat(LogLevel level, LogText format, const auto&... args) {
    LogErrorFormatList(nullptr, level.Value, format.Text, FormatArguments(args...));
  }
  void LogErrorFormat(LogContext context, LogText format, const auto&... args) {
    LogErrorFormatList(context.Subject, 0, format.Text, FormatArguments(args...));
  }
  void LogErrorFormat(LogContext context, LogLevel level, LogText format, const auto&... args) {
    LogErrorFormatList(context.Subject, level.Value, format.Text, FormatArguments(args...));
  }

  // The same with a ready list of arguments. The context may be null.
  virtual void LogFormatList(const Object* context, int level, std::string_view format, LogArguments args) = 0;
  virtual void LogWarningFormatList(const Object* context, int level, std::string_view format, LogArguments args) = 0;
  virtual void LogErrorFormatList(const Object* context, int level, std::string_view format, LogArguments args) = 0;

  /// Writes a text unformatted, cut at line ends into pieces that a console shows whole.
  virtual void LogLongString(LogLevel level, std::string_view data) = 0;
  virtual void LogException(const std::exception_ptr& exception) = 0;
  virtual void LogException(LogLevel level, const std::exception_ptr& exception) = 0;

 protected:
  ~IWriteLog() = default;
};

}  // namespace Tevo::Components::Logging
