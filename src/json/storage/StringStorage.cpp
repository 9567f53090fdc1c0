#include "json/storage/StringStorage.h"

namespace Tevo::Components::Json {

FileStringStorage::FileStringStorage(std::string path, FilePrivacy privacy)
    : _file(std::move(path)), _privacy(privacy) {}

void FileStringStorage::OpenOrCreate() const {
  FileStream(_file.Path(), FileMode::OpenOrCreate, FileAccess::ReadWrite, _privacy).Close();
}

bool FileStringStorage::CanRead() {
  OpenOrCreate();
  return true;
}

bool FileStringStorage::Overwrite(std::string_view text) {
  OpenOrCreate();  // Renaming alone would also replace a file that we are not allowed to open.
  _file.Write(std::string(text) + '\n', {.ByteOrderMark = true, .Privacy = _privacy});
  return true;
}

std::string FileStringStorage::Read() {
  std::optional<std::string> text = _file.Read();
  if (!text) OpenOrCreate();
  return std::move(text).value_or("");
}

}  // namespace Tevo::Components::Json
