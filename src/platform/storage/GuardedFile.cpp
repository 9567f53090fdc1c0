/*
 * Puts two flags between a file and its overwriting. Read decides whether the file counts as
 * unread, which blocks Write; SetAside and KeepCopy mark its text as unused, which makes the next
 * Write rename the file before replacing it.
 */
#include "platform/storage/GuardedFile.h"

#include <thread>

#include "platform/base/Errors.h"

namespace Platform {
namespace {

/// A file that stays unread costs the whole session its saving, which is worth a short wait.
constexpr int MostReadTries = 5;
constexpr auto PauseBetweenTries = std::chrono::milliseconds(40);

}  // namespace

std::optional<std::string> GuardedFile::Read(std::int64_t mostBytes) {
  _isUnread = true;  // Stays so when something throws.
  _holdsUnusedText = false;
  if (Files::Exists(_path) && Files::Size(_path) > mostBytes) {
    // A file that is too large has been judged, not missed, so it does not block a later Write.
    _isUnread = false;
    throw FormatError("It has more than " + std::to_string(mostBytes) + " bytes.");
  }
  FileContent file = Files::TryReadText(_path);
  // At most five tries with four pauses, 160 ms of waiting in all. A missing file ends the loop at
  // once.
  for (int tries = 1; tries < MostReadTries && file.State == FileContent::Unreadable; ++tries) {
    std::this_thread::sleep_for(PauseBetweenTries);
    file = Files::TryReadText(_path);
  }
  if (file.State == FileContent::Unreadable) throw IoError(file.Problem);
  _isUnread = false;
  return file.State == FileContent::Present ? std::optional(std::move(file.Content)) : std::nullopt;
}

void GuardedFile::SetAside() {
  _holdsUnusedText = true;
  try {
    SetAsideUnusedText();
  } catch (const IoError&) {
    // Write tries again.
  }
}

void GuardedFile::Write(std::string_view text, const WriteOptions& options) {
  if (_isUnread) throw IoError("'" + _path + "' could not be read, so it is not overwritten.");
  // If this throws, nothing is overwritten and the mark stays for the next try.
  SetAsideUnusedText();
  Files::Write(_path, text, options);
}

bool GuardedFile::Delete() {
  Files::DeleteSetAside(_path);
  const bool wasThere = Files::Delete(_path);
  // Reached only when both deletions succeeded; a failure leaves the flags as they were.
  _isUnread = _holdsUnusedText = false;
  return wasThere;
}

void GuardedFile::SetAsideUnusedText() {
  if (_holdsUnusedText && Files::Exists(_path)) Files::SetAside(_path);
  _holdsUnusedText = false;
}

}  // namespace Platform
