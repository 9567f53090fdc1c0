/*
 * Passes messages to the console when their level is not above the logger's own. The three format
 * methods differ only in the message type and share one helper, which formats the text.
 */
#include "log/EngineDebugLogger.h"

#include "platform/console/Console.h"

namespace Tevo::Components::Logging {

namespace {

// Does not look at the level: callers check it first, so a suppressed message is never formatted.
void WriteToConsole(MessageType type, const Object* context, std::string_view format, LogArguments args) {
  Console::Write(type, args.empty() ? std::string(format) : FormatList(format, args), context);
}

}  // namespace

void EngineDebugLogger::LogFormatList(const Object* context, int level, std::string_view format, LogArguments args) {
  if (ShouldLog(level)) WriteToConsole(MessageType::Info, context, format, args);
}

void EngineDebugLogger::LogWarningFormatList(const Object* context, int level, std::string_view format,
                                             LogArguments args) {
  if (ShouldLog(level)) WriteToConsole(MessageType::Warning, context, format, args);
}

void EngineDebugLogger::LogErrorFormatList(const Object* context, int level, std::string_view format,
                                           LogArguments args) {
  if (ShouldLog(level)) WriteToConsole(MessageType::Error, context, format, args);
}

// The data bypasses FormatList, so braces in it have no meaning.
void EngineDebugLogger::LogLongString(LogLevel level, std::string_view data) {
  if (ShouldLog(level)) Console::Write(MessageType::Info, data);
}

void EngineDebugLogger::LogException(const std::exception_ptr& exception) { Console::WriteException(exception); }

// Filters by level, then hands over to the overload above, which does not filter.
void EngineDebugLogger::LogException(LogLevel level, const std::exception_ptr& exception) {
  if (ShouldLog(level)) LogException(exception);
}

}  // namespace Tevo::Components::Logging
