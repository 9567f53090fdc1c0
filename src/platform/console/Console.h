#pragma once

#include <exception>
#include <functional>
#include <string>
#include <string_view>

#include "platform/fwd.h"
#include "platform/text/Format.h"

namespace Platform {

/// The numbers are stored in log entries.
enum class MessageType { Error = 0, Assert = 1, Warning = 2, Info = 3, Exception = 4 };

enum class StackTraceMode {
  None,
  Script,  ///< The program's own functions, without the console and the standard library.
  Full,
};

/// Where every message of the program goes. Any thread may write.
namespace Console {

/// Writes a text as it stands. The context is the object that the message is about.
void Write(MessageType type, std::string_view text, const Object* context = nullptr,
           StackTraceMode trace = StackTraceMode::Script);

/// Composite formats; a malformed one is written as it stands.
template <class... A>
void WriteInfo(std::string_view format, const A&... arguments) {
  Write(MessageType::Info, Format(format, arguments...));
}
template <class... A>
void WriteWarning(std::string_view format, const A&... arguments) {
  Write(MessageType::Warning, Format(format, arguments...));
}
template <class... A>
void WriteError(std::string_view format, const A&... arguments) {
  Write(MessageType::Error, Format(format, arguments...));
}

/// Writes "TypeName: message".
void WriteException(const std::exception& error, const Object* context = nullptr,
                    StackTraceMode trace = StackTraceMode::Script);
void WriteException(const std::exception_ptr& error, const Object* context = nullptr,
                    StackTraceMode trace = StackTraceMode::Script);

/// Runs a callback; an exception that leaves it is written instead of passed on.
template <class Callback>
void Guard(const Callback& callback, const Object* context = nullptr) {
  try {
    callback();
  } catch (...) {
    WriteException(std::current_exception(), context);
  }
}

/// The one handler gets every message on the thread that wrote it, until it is replaced or the engine ends.
/// Stack lines read "Namespace.Type:Operation", topmost first. What a handler writes itself is only printed.
using Handler = std::function<void(std::string_view text, std::string_view stackTrace, MessageType type)>;
void SetHandler(Handler handler);

/// Whether infos are printed to the terminal too, as developers want it. Players get only warnings and errors.
void SetPrintsInfos(bool isWanted);
/// Replaces the printing to the terminal; an empty printer brings it back.
using Printer = std::function<void(std::string_view text, MessageType type)>;
void SetPrinter(Printer printer);

}  // namespace Console

}  // namespace Platform
