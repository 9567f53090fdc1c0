#include "net/gamedata/ClientManifestOverrideHandler.h"

#include "json/JsonApi.h"
#include "net/storage/Paths.h"
#include "net/storage/PersistentStorage.h"
#include "platform/console/Console.h"
#include "platform/content/PackagedFiles.h"
#include "platform/storage/AppFolders.h"

namespace Tevo::Vaskor {

std::string ClientManifestOverrideHandler::PersistentDataDirectory() { return AppFolders::Persistent(StorageFolder); }

std::string ClientManifestOverrideHandler::StreamingAssetsRelativePath() {
  return Quarn::Paths::MakeSafePath({StorageFolder, StorageFilename});
}

std::string ClientManifestOverrideHandler::StreamingAssetsFullPath() {
  return PackagedFiles::Folder() + '/' + StreamingAssetsRelativePath();
}

Quarn::PersistentStorage& ClientManifestOverrideHandler::PersistentDataStorage() {
  if (!_persistentDataStorage)
    _persistentDataStorage = std::make_shared<Quarn::PersistentStorage>(PersistentDataDirectory(), nullptr, nullptr,
                                                                        Quarn::PersistentStorage::Encoding::Utf8);
  return *_persistentDataStorage;
}

void ClientManifestOverrideHandler::SaveOverride(const MutableClientManifestOverride& edited) {
  _clientManifestOverride.emplace(edited);
  if (!PersistentDataStorage().Store(StorageFilename, Components::Json::JsonApi::Serialize(edited)))
    Console::WriteError("Error when trying to save client manifest override");
}

}  // namespace Tevo::Vaskor
