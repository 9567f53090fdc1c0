/*
 * Reads the manifest of the packaged bundles and the SHA1 of its file, and keeps that hash in the
 * preferences. Load first checks that the file exists, then opens it as a bundle for TakeManifest,
 * and reads it again as raw data for the hash. The two results are independent, so a manifest may
 * come back with an empty hash.
 */
#include "assets/bundles/PackagedManifest.h"

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/loaders/BlockingLoaders.h"
#include "assets/bundles/utilities/Sha1Helper.h"
#include "platform/content/PackagedFiles.h"
#include "platform/storage/Preferences.h"
#include "platform/types/Types.h"

namespace Tevo::Vaskor {
namespace {

std::string Sha1Of(const std::string& path) {
  const PackagedFiles::File file = PackagedFiles::Read(path);
  if (file) return Sha1Helper::Sha1BitConverterToString(Sha1Helper::ComputeSha1(file.Content), false);
  Abs::Log.LogErrorFormat("The given AssetBundle raw data is null.");
  return "";
}

void Remember(const std::string& sha1) {
  const std::string stored = Preferences::GetString(PackagedManifest::Sha1Key);
  // Preferences are written only when the hash has changed.
  if (stored == sha1) return;
  // Not vital: every first start and every update gets here.
  Abs::Log.LogWarningFormat(Abs::LogLevels::Echo, "The packaged manifest has the SHA1 '{0}', while '{1}' was stored.",
                            sha1, stored);
  Preferences::SetString(PackagedManifest::Sha1Key, sha1);
}

}  // namespace

Handle<BundleManifest> TakeManifest(const Handle<AssetBundle>& bundle) {
  if (!bundle) {
    Abs::Log.LogErrorFormat("The given AssetBundle is null.");
    return nullptr;
  }
  Object* manifest = bundle->LoadAsset(BundleManifest::AssetName, &TypeOf<BundleManifest>());
  if (manifest) {
    // The flag keeps the manifest from being cleared away as unused once its bundle is closed.
    manifest->SetFlags(HideFlags::KeptWhenUnused);
  } else {
    Abs::Log.LogErrorFormat("The retrieved bundle doesn't contain a valid AssetBundleManifest.");
  }
  // Passes false when a manifest was found, so that it outlives the bundle, and true when there is
  // nothing to keep.
  bundle->Unload(manifest == nullptr);
  return static_cast<BundleManifest*>(manifest);
}

PackagedManifest PackagedManifest::Load(const std::string& platform, const std::string& path) {
  if (!PackagedFiles::Exists(path)) {
    Abs::Log.LogWarningFormat("The asset bundle manifest for the {0} platform doesn't exists in {1}.", platform, path);
    return {};
  }
  Abs::Log.LogFormat(Abs::LogLevels::Other,
                     "The manifest will be loaded from the StreamingAssets folder: <color=white>{0}</color>.",
                     PackagedFiles::Folder() + "/");
  // Braces evaluate from left to right, so the bundle has been closed before the file is read for
  // its hash.
  const PackagedManifest packaged{TakeManifest(AssetBundleFromFile(path, {}).LoadAsset()), Sha1Of(path)};
  if (packaged.Sha1.empty()) {
    Abs::Log.LogWarningFormat("The asset bundle manifest for the {0} platform didn't have a valid sha1.", platform);
  } else {
    Remember(packaged.Sha1);
  }
  return packaged;
}

}  // namespace Tevo::Vaskor
