// The manifests of AbsServerMode, and the cleaning of the cache by them.
#include "assets/bundles/AssetBundleSystem.h"
#include "assets/bundles/server/AbsServerMode.h"
#include "assets/bundles/server/DownloadLoaders.h"
#include "assets/bundles/utilities/FileHelper.h"
#include "assets/bundles/utilities/PlatformHelper.h"
#include "platform/crypto/Digest.h"
#include "platform/storage/AppFolders.h"
#include "platform/storage/Files.h"
#include "platform/storage/Path.h"
#include "platform/storage/Preferences.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {

namespace {

using Abs::LogLevels;

std::string CachedManifestFolder() { return AppFolders::Persistent("AssetBundles"); }
// The file carries the platform's name, like the manifest's bundle on the server.
// AdoptDownloadedManifest writes to the same folder and name, and the two must stay in step or the
// stored manifest would not be found at the next start.
std::string CachedManifestFile() { return Path::Join(CachedManifestFolder(), PlatformHelper::GetPlatformString()); }

}  // namespace

void AbsServerMode::LoadManifestFromStreamingAssets() {
  // Read before the base loads the packaged manifest, so that the comparison below is with the
  // value of an earlier start even if that call saves a new one.
  const std::string storedSha1 = Preferences::GetString(PackagedManifest::Sha1Key);
  AbsCachingWorker::LoadManifestFromStreamingAssets();
  // Without a packaged sha1 there is nothing to compare, and what was downloaded earlier stays.
  if (_packaged.Sha1.empty()) return;
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The manifest from the <color=white>StreamingAssets</color> has <color=white>sha1</color>={0}.",
                     _packaged.Sha1);
  if (_packaged.Sha1 == storedSha1) return;
  Abs::Log.LogWarningFormat(
      "The SHA1={0} of the manifest bundle currently stored in the StreamingAssets folder, is different from the "
      "SHA1={1} previously saved. Removing the cached manifest bundle.",
      _packaged.Sha1, storedSha1);
  // The order matters. With the downloaded manifest gone, AvailableManifest falls back to the
  // packaged one, so the cleaning keeps the versions that the new package names. The other way
  // round, the outdated manifest would decide what stays.
  DeleteCachedManifest();
  AutoCleanCache();
}

// Clears the old state first, so that a missing file leaves no manifest from an earlier call
// behind.
void AbsServerMode::LoadCachedManifest() {
  _latestManifest = nullptr;
  _latestManifestSha1.clear();
  const FileContent file = Files::TryReadBytes(CachedManifestFile());
  if (file.State == FileContent::Absent) {
    Abs::Log.LogWarningFormat(LogLevels::Echo,
                              "No <color=white>AssetBundleManifest</color> has been previously cached.");
    return;
  }
  Abs::Log.LogFormat(LogLevels::EchoLowPriority, "The manifest has been found in the cache.");
  // Taken over the raw bytes of the file, just as AdoptDownloadedManifest does with the downloaded
  // ones, so both can be compared with a requested sha1. It stays set even if the manifest then
  // fails to load, which is why HasManifestAlready tests the manifest too.
  const std::string sha1 = _latestManifestSha1 = Digest::Sha1Hex(file.Content);
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The <color=white>cached</color> manifest has <color=white>sha1=</color>{0}.", sha1);
  _latestManifest = TakeManifest(AssetBundleFromFile(Path::Full(CachedManifestFile()), {}).LoadAsset());
  if (_latestManifest)
    Abs::Log.LogFormat(LogLevels::EchoLowPriority, "The manifest with sha1 {0} has been loaded from the cache.", sha1);
  else
    Abs::Log.LogErrorFormat("An error occurred while trying to load the manifest with sha1 {0} from the cache.", sha1);
}

// The sha1 is taken by value because the coroutine still needs it after it has been suspended; a
// reference could outlive the caller's string. Failures are logged and not thrown, so a caller has
// to look at LatestManifest to learn the outcome.
Task<> AbsServerMode::UpdateToLatestManifestAsync(std::string sha1) {
  if (!sha1.empty() && HasManifestAlready(sha1)) co_return;
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The requested manifest with sha1={0} needs to be downloaded from the Internet.",
                     sha1.empty() ? "INVALID" : sha1);
  const std::string name = PlatformHelper::GetPlatformString();
  AssetBundleManifestDownloaderAsync download(name, GetServerAddress(name), _absReference.Config()->WebRequestTimeout);
  // The loader is driven by hand here, one step a frame, which also paces its stall timer.
  while (download.MoveNext()) {
    co_await NextFrame();
  }
  // IsError covers a failed request as well as a bundle that did not open. Past it the bytes are
  // there, so dereferencing the optional holds.
  if (download.IsError())
    Abs::Log.LogErrorFormat("An error occurred whilst trying to download the latest manifest from the Internet:\n{0}.",
                            download.Error());
  else
    AdoptDownloadedManifest(download.Asset(), *download.AssetBundleBytes(), sha1);
}

// More than a query: when the package has the requested manifest, a downloaded one is thrown away
// so that the packaged one takes over. With a1 in the package, b2 downloaded and a1 requested, b2
// is deleted and the cache is cleaned by a1. The sha1 is compared as text, so its letter case
// counts.
bool AbsServerMode::HasManifestAlready(const std::string& sha1) {
  const bool isPackaged = _packaged.Manifest && _packaged.Sha1 == sha1;
  if (!isPackaged && !(_latestManifest && _latestManifestSha1 == sha1)) return false;
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The requested manifest with sha1={0} is already present in the {1}. Returning it !!", sha1,
                     isPackaged ? "StreamingAssets folder" : "cache");
  if (isPackaged) {
    DeleteCachedManifest();
    AutoCleanCache();
  }
  return true;
}

// The try block spans the whole body, so an IoError from storing the file ends in the log and does
// not reach the awaiting caller.
void AbsServerMode::AdoptDownloadedManifest(const Handle<AssetBundle>& bundle, const std::string& file,
                                            const std::string& wantedSha1) try {
  const std::string sha1 = Digest::Sha1Hex(file);
  if (!wantedSha1.empty() && sha1 != wantedSha1) {
    Abs::Log.LogWarningFormat(
        "The AssetBundle retrieved from the Internet has a different sha1: requested={0} retrieved={1}.", wantedSha1,
        sha1);
    // A rejected bundle has to be unloaded here, as it does not get as far as TakeManifest.
    return bundle->Unload(true);
  }
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The AssetBundle with sha1={0} has been successfully retrieved from the Internet.", sha1);
  // The manifest is taken out before the file is written, so a bundle without a usable one cannot
  // replace a good cached file.
  const Handle<BundleManifest> manifest = TakeManifest(bundle);
  if (!manifest) {
    Abs::Log.LogErrorFormat("An error occurred whilst trying to load the manifest from the retrieved bundle.");
    return;
  }
  // Writing comes before the members change. If it throws, the manifest and sha1 in memory are
  // still the former ones.
  FileHelper::WriteBytesOnFile(file, CachedManifestFolder(), PlatformHelper::GetPlatformString());
  _latestManifest = manifest;
  _latestManifestSha1 = sha1;
  Abs::Log.LogFormat(LogLevels::EchoLowPriority,
                     "The <color=white>manifest</color> with <color=white>sha1=</color>{0} has been "
                     "<color=green>successfully donwloaded</color>.",
                     sha1);
  // Runs after the new manifest is in place, because the cleaning goes by the hashes of whichever
  // manifest is current.
  AutoCleanCache();
} catch (const IoError& error) {
  Abs::Log.LogErrorFormat("The latest manifest could not be stored, so it is not used:\n{0}", error.what());
}

// Memory and disk are cleared together; otherwise LoadCachedManifest would bring the dropped
// manifest back at the next start.
void AbsServerMode::DeleteCachedManifest() {
  _latestManifest = nullptr;
  _latestManifestSha1.clear();
  Files::Delete(CachedManifestFile());
}

// The config's flag governs just the cleaning that follows a change of manifest. A direct call of
// CleanAssetBundlesCache does not ask it.
void AbsServerMode::AutoCleanCache() {
  if (_autoCleanAssetBundleCache) return CleanAssetBundlesCache();
  Abs::Log.LogWarningFormat(LogLevels::EchoLowPriority, "Skipping the cleaning of the cache, as the config says.");
}

// Without a manifest nothing is removed, as no hash says which version to keep. If the manifest
// gives a bundle hash B and the cache holds A and B, A goes and B stays. Bundles that the manifest
// does not list are not touched.
void AbsServerMode::CleanAssetBundlesCache() {
  const Handle<BundleManifest> manifest = AvailableManifest();
  if (!manifest) {
    Abs::Log.LogErrorFormat("There is no manifest available. Impossible to clean the cache.");
    return;
  }
  Abs::Log.LogFormat(LogLevels::EchoLowPriority, "Cleaning the cache by the {0} manifest with sha1={1}.",
                     _latestManifest ? "latest" : "StreamingAssets",
                     _latestManifest ? _latestManifestSha1 : _packaged.Sha1);
  for (const std::string& name : manifest->AllBundles()) {
    if (!CanFetch(name)) continue;
    const Hash128 hash = manifest->HashOf(name);
    Abs::Log.LogFormat(LogLevels::Echo, "Removing all {0} bundles that have an hash different than {1}.", name,
                       hash.ToString());
    BundleDownload::Cache().RemoveOtherVersions(name, hash);
  }
}

}  // namespace Tevo::Vaskor
