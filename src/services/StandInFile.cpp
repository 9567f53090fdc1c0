/*
 * Keeps one record in a JSON file, which is opened at the first read or write and then held for
 * later ones. Failures end here as an error line or a null record, so callers need no handling of
 * their own.
 */
#include "services/StandInFile.h"

#include "platform/console/Console.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor::StandIns {

using namespace Components::Json;

std::string StandInPath(std::string_view name) {
  const std::string folder = Path::Join(AppFolders::Persistent(), "services");
  Folders::Create(folder);
  return Path::Join(folder, name);
}

Internal::StoredText& StandInFile::Text() {
  // Waiting until now keeps the constructor from making a folder.
  if (_text) return *_text;
  const std::string path = StandInPath(_name);
  return _text.emplace(path, nullptr, std::make_shared<FileStringStorage>(path, FilePrivacy::OwnerOnly));
}

std::shared_ptr<void> StandInFile::ReadRecord(const TypeInfo& type) {
  try {
    return Text().Read(type);
  } catch (const IoError& error) {
    Console::Write(MessageType::Error, error.what());
  } catch (const Error&) {
    // A text that does not fit has been reported and set aside.
  }
  // Null makes the Read template fall back to a default record.
  return nullptr;
}

void StandInFile::WriteRecord(const ValueType& sharedType, const void* shared) {
  try {
    Text().Write(sharedType, shared);
  } catch (const IoError& error) {
    Console::Write(MessageType::Error, error.what());
  }
}

}  // namespace Tevo::Vaskor::StandIns
