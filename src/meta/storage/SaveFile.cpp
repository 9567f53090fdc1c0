/*
 * Loads and stores one text file of progress without overwriting a text that could not be used.
 * Load notes the outcome in two flags: after a failed read Store refuses to write, and after a
 * rejected text Store first moves the old file aside. Delete removes both the file and its
 * set-aside copy and lifts the refusal.
 */
#include "meta/storage/SaveFile.h"

#include <chrono>
#include <thread>

#include "core/errors/VaskorException.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {
namespace {

/// A save after years of play has some ten thousand bytes.
constexpr std::int64_t MostBytes = 16 << 20;
/// A file that stays unread costs the whole session its saving, which is worth a short wait.
constexpr int MostReadTries = 5;
constexpr auto PauseBetweenTries = std::chrono::milliseconds(40);

}  // namespace

bool SaveFile::Load(FunctionRef<void(std::string_view text)> use) {
  _isUnread = _holdsUnusedText = false;
  try {
    const std::optional<std::string> text = Read();
    if (text) use(*text);
    return text.has_value();
  } catch (const IoError&) {
    Console::WriteWarning("[LocalStorage] Cannot load local storage.");
    _isUnread = true;
    return false;
  } catch (const Error& error) {
    Console::WriteWarning("[LocalStorage] {0} cannot be used and is kept aside. {1}", _path, error);
    CrashReports::LogException(VaskorException(error));
  }
  // Reached only when there was a text that could not be used. The flag is set before the attempt,
  // so that a failure leaves it standing for Store.
  _holdsUnusedText = true;
  try {
    SetAsideUnusedText();
  } catch (const IoError&) {
    // Store tries again before it writes.
  }
  return false;
}

bool SaveFile::Store(std::string_view text) try {
  if (_isUnread) throw IoError("'" + _path + "' could not be read, and may hold newer progress.");
  // If this throws, the write below is skipped and the old text stays in place.
  SetAsideUnusedText();
  Files::Write(_path, std::string(text) + '\n',
               {.ByteOrderMark = true, .Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true});
  return true;
} catch (const IoError& error) {
  Console::WriteError("[LocalStorage] Cannot save. {0}", error);
  return false;
}

bool SaveFile::Delete() {
  Files::DeleteSetAside(_path);
  const bool wasThere = Files::Delete(_path);
  _isUnread = false;
  return wasThere;
}

std::optional<std::string> SaveFile::Read() const {
  // The size is checked before reading, so an oversized file is never loaded into memory. The
  // limit is 16 << 20 = 16,777,216 bytes, and a file of exactly that size passes.
  if (Files::Exists(_path) && Files::Size(_path) > MostBytes) throw FormatError("It is too large to be a save.");
  FileContent file = Files::TryReadText(_path);
  // The read above was the first try, so at most four more follow, with 4 * 40 = 160 ms of pauses
  // that block the calling thread.
  for (int tries = 1; tries < MostReadTries && file.State == FileContent::Unreadable; ++tries) {
    std::this_thread::sleep_for(PauseBetweenTries);
    file = Files::TryReadText(_path);
  }
  if (file.State == FileContent::Unreadable) throw IoError(file.Problem);
  // Nothing means that there is no file, which Load answers with false but without a warning.
  return file.State == FileContent::Present ? std::optional(std::move(file.Content)) : std::nullopt;
}

void SaveFile::SetAsideUnusedText() {
  if (_holdsUnusedText && Files::Exists(_path)) Files::SetAside(_path);
  // Cleared only when setting aside did not throw.
  _holdsUnusedText = false;
}

}  // namespace Tevo::Vaskor
