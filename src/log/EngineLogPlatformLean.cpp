/*
 * Drops messages above their category's level and hands the rest to the console. While the console
 * call runs, the category is noted for this thread, so that code called from within it can ask
 * WritingCategory whose message it is.
 */
#include "log/EngineLogPlatformLean.h"

#include "log/LogCategory.h"
#include "platform/base/ScopeExit.h"
#include "platform/text/Unicode.h"

namespace Tevo::Components::Logging {
namespace {

thread_local const LogCategory* writingCategory = nullptr;

// Puts back the previous category rather than null, so a message logged while another is being
// written does not lose the outer one. Keep the result in a named variable; a discarded one would
// restore at once.
auto WriteAs(const LogCategory& category) {
  return ScopeExit([before = std::exchange(writingCategory, &category)] { writingCategory = before; });
}

StackTraceMode TraceOf(const LogCategory& category, int level) {
  // With level 5 and a hide level of 2, messages up to level 3 carry a script trace, 4 and 5 none.
  // The subtraction is done in 64 bits so that it cannot overflow.
  const bool isShown = level <= std::int64_t{category.Level()} - category.HideStackLevel();
  return isShown ? StackTraceMode::Script : StackTraceMode::None;
}

void WriteFormatted(MessageType type, const LogCategory& category, int level, const Object* context,
                    std::string_view format, LogArguments args) {
  if (level > category.Level()) return;
  // The prefix becomes part of the format, so it passes through FormatList too, even when there
  // are no arguments.
  const std::string text = FormatList(category.MessagePrefix().append(format), args);
  const auto attribution = WriteAs(category);
  Console::Write(type, text, context, TraceOf(category, level));
}

}  // namespace

const LogCategory* EngineLogPlatformLean::WritingCategory() { return writingCategory; }

void EngineLogPlatformLean::LogFormat(const LogCategory& category, int level, const Object* context,
                                      std::string_view format, LogArguments args) {
  WriteFormatted(MessageType::Info, category, level, context, format, args);
}

void EngineLogPlatformLean::LogWarningFormat(const LogCategory& category, int level, const Object* context,
                                             std::string_view format, LogArguments args) {
  WriteFormatted(MessageType::Warning, category, level, context, format, args);
}

void EngineLogPlatformLean::LogErrorFormat(const LogCategory& category, int level, const Object* context,
                                           std::string_view format, LogArguments args) {
  WriteFormatted(MessageType::Error, category, level, context, format, args);
}

void EngineLogPlatformLean::LogException(const LogCategory& category, int level, const std::exception_ptr& exception) {
  if (level > category.Level()) return;
  const auto attribution = WriteAs(category);
  Console::WriteException(exception, nullptr, TraceOf(category, level));
}

void EngineLogPlatformLean::LogLongString(const LogCategory& category, int level, std::string_view data) {
  if (level > category.Level()) return;
  const auto attribution = WriteAs(category);
  const StackTraceMode trace = TraceOf(category, level);
  while (Utf16Prefix(data, PieceLength).size() < data.size()) {
    // Looks one character further than a piece is long, so that a line of exactly 768 characters
    // is still cut at the line feed behind it.
    const std::size_t lineFeed = Utf16Prefix(data, PieceLength + 1).rfind('\n');
    // Without a line feed in reach, the whole rest goes out as one piece.
    if (lineFeed == std::string_view::npos) break;
    Console::Write(MessageType::Info, data.substr(0, lineFeed), nullptr, trace);
    // The line feed goes to neither piece. Removing it also shortens the data when the piece is
    // empty, so the loop always advances.
    data.remove_prefix(lineFeed + 1);
  }
  Console::Write(MessageType::Info, data, nullptr, trace);
}

}  // namespace Tevo::Components::Logging
