#include "json/storage/StringStorage.h"

#include "platform/storage/Files.h"

namespace Tevo::Components::Json {

FileStringStorage::FileStringStorage(std::string path, FilePrivacy privacy)
    : _path(std::move(path)), _privacy(privacy) {}

void FileStringStorage::OpenOrCreate() const {
  FileStream(_path, FileMode::OpenOrCreate, FileAccess::ReadWrite, _privacy).Close();
}

bool FileStringStorage::CanRead() {
  OpenOrCreate();
  return true;
}

bool FileStringStorage::Overwrite(std::string_view text) {
  OpenOrCreate();  // Renaming alone would also replace a file that we are not allowed to open.
  Files::Write(_path, std::string(text) + '\n', {.ByteOrderMark = true, .Privacy = _privacy});
  return true;
}

std::string FileStringStorage::Read() {
  OpenOrCreate();
  return Files::ReadText(_path);
}

void FileStringStorage::SetAside() {
  if (Files::Exists(_path)) Files::SetAside(_path);
}

}  // namespace Tevo::Components::Json
