/*
 * Stores, finds and deletes bundle files below the "AssetBundles" folder of the persistent data.
 * One helper derives the path from the bundle's name, so what was written under a name is found
 * and deleted under that same name. A bundle object is first turned into bytes and then saved like
 * raw bytes.
 */
#include "assets/bundles/utilities/PersistentDataPathCache.h"

#include "assets/bundles/AbsLog.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/storage/Folders.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor::PersistentDataPathCache {
namespace {

std::string PathOf(const std::string& bundleName) {
  return Path::JoinInside(AppFolders::Persistent("AssetBundles"), bundleName);
}

void Announce(std::string_view format, const auto&... arguments) {
  Abs::Log.LogWarningFormat(Abs::LogLevels::EchoLowPriority, format, arguments...);
}

}  // namespace

bool Exists(const std::string& bundleName) {
  // The name is tested first because PathOf throws on one that leaves the folder; the short
  // circuit turns such a name into a plain false.
  return Path::StaysInside(bundleName) && Files::Exists(PathOf(bundleName));
}

void WriteAssetBundle(const std::string& bundleName, std::string_view bytes) {
  const std::string file = PathOf(bundleName);
  // A name may hold folders of its own: "character/dexlin" needs "character" below "AssetBundles"
  // before the file can be written.
  if (const std::string folder = Path::Parent(file); !Folders::Exists(folder)) {
    Announce("Creating <color=white>{0}</white> directory for <color=white>{1}</white>.", folder, bundleName);
    Folders::Create(folder);
  }
  Announce("Saving <color=white>{0}</white>.", file);
  Files::Write(file, bytes);
}

void WriteAssetBundle(const std::string& bundleName, const AssetBundle& bundle) {
  Announce("Serializing <color=white>{0}</white> into bytes.", bundleName);
  WriteAssetBundle(bundleName, bundle.ToFile());
}

void DeleteAssetBundle(const std::string& bundleName) {
  const std::string file = PathOf(bundleName);
  if (!Files::Exists(file)) {
    return Abs::Log.LogWarningFormat("Impossible to delete <color=white>{0}</white>: it doesn't exist.", file);
  }
  Announce("Deleting <color=white>{0}</white>.", file);
  Files::Delete(file);
}

}  // namespace Tevo::Vaskor::PersistentDataPathCache
