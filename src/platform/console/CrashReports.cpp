/*
 * Passes crash reports to whichever sink is set. Each report goes through Send, which takes the
 * lock, looks whether there is a sink and hands the call to Console::Guard, so that replacing the
 * sink waits for a report under way on another thread.
 */
#include "platform/console/CrashReports.h"

#include <mutex>

#include "platform/console/StackTrace.h"
#include "platform/loop/Module.h"
#include "platform/types/Types.h"

namespace Platform::CrashReports {

namespace {

struct Reporter : Module {
  // Recursive, so that a sink which itself reports on the same thread does not lock itself out.
  std::recursive_mutex Mutex;
  std::shared_ptr<ICrashSink> Sink;
};

template <class Report>
void Send(const Report& report) {
  Reporter& reporter = ModuleOf<Reporter>();
  const std::lock_guard lock(reporter.Mutex);
  if (reporter.Sink) Console::Guard([&] { report(*reporter.Sink); });
}

}  // namespace

void SetSink(std::shared_ptr<ICrashSink> sink) {
  Reporter& reporter = ModuleOf<Reporter>();
  const std::lock_guard lock(reporter.Mutex);
  reporter.Sink = std::move(sink);
}

void SetUserId(std::string_view userId) {
  Send([&](ICrashSink& sink) { sink.SetUserId(userId); });
}

void LogLine(std::string_view line) {
  Send([&](ICrashSink& sink) { sink.LogLine(line); });
}

void LogException(const std::exception& error) {
  Send([&](ICrashSink& sink) {
    sink.LogException(Types::NameOf(typeid(error)), error.what(), CaptureStackTrace(StackTraceMode::Script));
  });
}

}  // namespace Platform::CrashReports
