/*
 * Wraps a bool task in a coroutine that turns a thrown Error into a logged false, so that onDone
 * runs after success and Error alike.
 */
#include "account/Completion.h"

#include "platform/console/Console.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

Task<> RunAndReport(Task<bool> work, Action<bool> onDone) {
  bool succeeded = false;
  try {
    succeeded = co_await work;
  } catch (const Error& error) {
    Console::WriteException(error);
  }
  onDone(succeeded);
}

}  // namespace

void StartAndReport(Task<bool> work, Action<bool> onDone) { Start(RunAndReport(std::move(work), std::move(onDone))); }

}  // namespace Tevo::Vaskor
