#include "platform/tasks/Future.h"

#include <utility>

#include "platform/console/Console.h"
#include "platform/loop/Module.h"

namespace Platform {

namespace {

struct UnawaitedErrors : Module {
  std::function<void(const std::exception_ptr&)> Handler;
};

}  // namespace

void SetUnawaitedErrorHandler(std::function<void(const std::exception_ptr&)> handler) {
  ModuleOf<UnawaitedErrors>().Handler = std::move(handler);
}

Outcome::~Outcome() { ReportErrorUnlessAwaited(); }

const std::exception_ptr& Outcome::TakeNoteOfError() {
  _isErrorNoted = _error != nullptr;
  return _error;
}

bool Outcome::Finish(std::exception_ptr error) {
  if (std::exchange(_isDone, true)) return false;
  _error = std::move(error);
  if (!_error) return true;
  try {
    std::rethrow_exception(_error);
  } catch (const CancelledError&) {
    _isCancelled = true;
  } catch (...) {  // Any other error is kept as it is.
  }
  return true;
}

bool Outcome::FinishAsCancelled() { return Finish(std::make_exception_ptr(CancelledError("The task was cancelled."))); }

void Outcome::ReportErrorUnlessAwaited() {
  if (!_error || _isCancelled || AwaiterCount > 0 || std::exchange(_isErrorNoted, true)) return;
  const auto* errors = ExistingModule<UnawaitedErrors>();
  if (errors && errors->Handler)
    Console::Guard([&] { errors->Handler(_error); });
  else
    Console::WriteException(_error);
}

void FutureBase::ThrowUnlessSucceeded() const {
  if (IsRunning()) throw InvalidOperationError("The result is not there yet.");
  if (const std::exception_ptr error = Error()) std::rethrow_exception(error);
}

}  // namespace Platform
