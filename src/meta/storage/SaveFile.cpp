#include "meta/storage/SaveFile.h"

#include "core/errors/VaskorException.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"
#include "platform/storage/Files.h"

namespace Tevo::Vaskor {
namespace {

/// A save after years of play has some ten thousand bytes.
constexpr std::int64_t MostBytes = 16 << 20;

}  // namespace

bool SaveFile::Load(FunctionRef<void(std::string_view text)> use) {
  if (!Files::Exists(_path)) return false;
  try {
    use(Read());
    return true;
  } catch (const IoError&) {
    Console::WriteWarning("[LocalStorage] Cannot load local storage.");
  } catch (const Error& error) {
    Console::WriteWarning("[LocalStorage] {0} cannot be used and is kept aside. {1}", _path, error);
    CrashReports::LogException(VaskorException(error));
  }
  _holdsUnusedText = true;
  try {
    SetAsideUnusedText();
  } catch (const IoError&) {
    // Store tries again before it writes.
  }
  return false;
}

bool SaveFile::Store(std::string_view text) try {
  SetAsideUnusedText();
  Files::Write(_path, std::string(text) + '\n',
               {.ByteOrderMark = true, .Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true});
  return true;
} catch (const IoError& error) {
  Console::WriteError("[LocalStorage] Cannot save. {0}", error);
  return false;
}

bool SaveFile::Delete() { return Files::Delete(_path); }

std::string SaveFile::Read() const {
  if (Files::Size(_path) > MostBytes) throw FormatError("It is too large to be a save.");
  return Files::ReadText(_path);
}

void SaveFile::SetAsideUnusedText() {
  if (_holdsUnusedText && Files::Exists(_path)) Files::SetAside(_path);
  _holdsUnusedText = false;
}

}  // namespace Tevo::Vaskor
