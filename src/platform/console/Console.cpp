/*
 * Sends each message first to the terminal, or to the printer that replaces it, and then to the
 * handler with a stack trace. Both functions may be swapped while other threads write, so a writer
 * takes a shared copy and calls it outside the lock. A flag for each thread keeps a handler's own
 * messages from coming back to it.
 */
#include "platform/console/Console.h"

#include <atomic>
#include <cstdio>
#include <memory>
#include <mutex>

#include "platform/base/ScopeExit.h"
#include "platform/console/StackTrace.h"
#include "platform/loop/Module.h"
#include "platform/objects/Object.h"
#include "platform/tasks/MainThread.h"
#include "platform/types/Types.h"

namespace Platform::Console {

namespace {

/// A function that one thread may replace while others are calling it.
template <class Function>
class Replaceable {
 public:
  void Set(Function function) {
    auto replacement = function ? std::make_shared<const Function>(std::move(function)) : nullptr;
    const std::lock_guard lock(_mutex);
    // The old function leaves in `replacement`, which outlives the lock, so its destructor can use
    // the console without a deadlock.
    _function.swap(replacement);
  }
  std::shared_ptr<const Function> Get() const {
    const std::lock_guard lock(_mutex);
    return _function;
  }

 private:
  mutable std::mutex _mutex;
  std::shared_ptr<const Function> _function;
};

constinit Replaceable<Handler> handler;
constinit Replaceable<Printer> printer;
constinit std::atomic<bool> printsInfos = false;
thread_local bool isInHandler = false;

struct HandlerLease : Module {
  ~HandlerLease() override { handler.Set(nullptr); }
};

const char* PrefixOf(MessageType type) {
  switch (type) {
    case MessageType::Info: return "";
    case MessageType::Warning: return "warning: ";
    default: return "error: ";
  }
}

void Print(MessageType type, std::string_view text, const Object* context) {
  // A replacement printer gets infos too, whatever printsInfos says.
  if (const auto replacement = printer.Get()) return (*replacement)(text, type);
  if (type == MessageType::Info && !printsInfos) return;
  // The object is asked for its text only on the main thread; elsewhere the message goes out
  // without it.
  const std::string about = context && MainThread::IsCurrent() ? " [" + context->ToString() + "]" : "";
  std::fprintf(stderr, "%s%.*s%s\n", PrefixOf(type), static_cast<int>(text.size()), text.data(), about.c_str());
}

}  // namespace

void Write(MessageType type, std::string_view text, const Object* context, StackTraceMode trace) {
  Print(type, text, context);
  const auto receiver = isInHandler ? nullptr : handler.Get();
  if (!receiver) return;
  isInHandler = true;
  const ScopeExit leave([] { isInHandler = false; });
  // If the handler throws, Guard writes the exception while the flag is still set, so it is
  // printed and does not call the handler again.
  Guard([&] { (*receiver)(text, CaptureStackTrace(trace), type); });
}

void WriteException(const std::exception& error, const Object* context, StackTraceMode trace) {
  Write(MessageType::Exception, Types::ShortNameOf(typeid(error)) + ": " + error.what(), context, trace);
}

void WriteException(const std::exception_ptr& error, const Object* context, StackTraceMode trace) {
  try {
    if (error) std::rethrow_exception(error);
  } catch (const std::exception& thrown) {
    WriteException(thrown, context, trace);
  } catch (...) {
    Write(MessageType::Exception, MessageOf(error), context, trace);
  }
}

void SetHandler(Handler replacement) {
  // The module's destructor drops the handler, so a handler lasts no longer than the modules do.
  // Clearing one needs no module.
  if (replacement) ModuleOf<HandlerLease>();
  handler.Set(std::move(replacement));
}

void SetPrintsInfos(bool isWanted) { printsInfos = isWanted; }

void SetPrinter(Printer replacement) { printer.Set(std::move(replacement)); }

}  // namespace Platform::Console
