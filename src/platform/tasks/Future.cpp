/*
 * Records how a piece of work ended and sees to it that a failure is either asked for or written
 * to the console. Finish stores the ending, TakeNoteOfError marks its error as seen, and the
 * destructor reports what is left.
 */
#include "platform/tasks/Future.h"

#include <utility>

#include "platform/console/Console.h"

namespace Platform {

Outcome::~Outcome() { ReportErrorUnlessAwaited(); }

const std::exception_ptr& Outcome::TakeNoteOfError() {
  // Asking before there is an error notes nothing, so a later failure is still reported.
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
  // The exchange stands last, so the error is marked only when it is really written, and then just
  // once.
  if (!_error || _isCancelled || AwaiterCount > 0 || std::exchange(_isErrorNoted, true)) return;
  Console::WriteException(_error);
}

void FutureBase::ThrowUnlessSucceeded() const {
  if (IsRunning()) throw InvalidOperationError("The result is not there yet.");
  if (const std::exception_ptr error = Error()) std::rethrow_exception(error);
}

}  // namespace Platform
