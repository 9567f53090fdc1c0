#include "json/storage/StringStorage.h"

#include <utility>

#include "core/errors/VaskorException.h"
#include "platform/console/Console.h"
#include "platform/console/CrashReports.h"

namespace Tevo::Components::Json {

bool FileStringStorage::CanRead() {
  FileStream(Path(), FileMode::OpenOrCreate, FileAccess::ReadWrite, FilePrivacy::OwnerOnly).Close();
  return true;
}

bool FileStringStorage::Overwrite(std::string_view text) {
  _file.Write(std::string(text) + '\n',
              {.ByteOrderMark = true, .Privacy = FilePrivacy::OwnerOnly, .CreateFolders = true});
  return true;
}

bool FileStringStorage::Load(FunctionRef<void(std::string_view text)> use) {
  constexpr std::int64_t MostBytes = 16 << 20;  // A save after years of play has some ten thousand.
  try {
    const std::optional<std::string> text = _file.Read(MostBytes);
    if (text) use(*text);
    return text.has_value();
  } catch (const IoError& error) {
    Console::WriteWarning("[LocalStorage] Cannot load local storage. {0}", error);
  } catch (const Error& error) {
    Console::WriteWarning("[LocalStorage] {0} cannot be used and is kept aside. {1}", Path(), error);
    CrashReports::LogException(Vaskor::VaskorException(error));
    _file.SetAside();
  }
  return false;
}

bool FileStringStorage::Store(std::string_view text) try {
  Overwrite(text);
  _isRefusing = false;
  return true;
} catch (const IoError& error) {
  if (!std::exchange(_isRefusing, true)) Console::WriteError("[LocalStorage] Cannot save. {0}", error);
  return false;
}

bool FileStringStorage::Delete() try { return _file.Delete(); } catch (const IoError& error) {
  Console::WriteError("[LocalStorage] Cannot delete. {0}", error);
  return false;
}

void FileStringStorage::KeepCopy() {
  Console::WriteWarning("[LocalStorage] {0} holds another game, or is of a later version. A copy is kept beside it.",
                        Path());
  _file.KeepCopy();
}

}  // namespace Tevo::Components::Json
