// Choosing and fetching bundles. The manifests are in AbsServerModeManifests.cpp.
#include "assets/bundles/server/AbsServerMode.h"

#include <algorithm>

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/bundles/loaders/AssetLoadersAsync.h"
#include "assets/bundles/server/DownloadLoaders.h"
#include "assets/bundles/utilities/FileHelper.h"
#include "assets/bundles/utilities/PlatformHelper.h"
#include "platform/content/PackagedFiles.h"
#include "platform/network/Network.h"
#include "platform/storage/Path.h"

namespace Tevo::Vaskor {

namespace {

using Abs::LogLevels;

// A name that would leave the folder is not put to the cache at all. It counts as not cached, so
// callers go on to their other sources.
bool IsInEngineCache(const std::string& bundleName, Hash128 hash) {
  return Path::StaysInside(bundleName) && BundleDownload::Cache().Contains(bundleName, hash);
}

/// Runs downloads side by side, and has succeeded only when all have.
class BatchRunner : public LoaderRunner {
 public:
  // The list must hold at least one download, because front() on an empty vector is undefined;
  // DownloadAll's callers return early when they have no names. The base is built before
  // _downloads, so it takes its copies of the handles before the move empties the list.
  explicit BatchRunner(std::vector<BundleLoader> downloads)
      : LoaderRunner(downloads.front(),
                     std::make_shared<AssetLoaderDummyAsync>(downloads.front()->AssetBundleNameRequested()),
                     {downloads.begin() + 1, downloads.end()}, false),
        _downloads(std::move(downloads)) {}

  // The base's verdict has to be joined with the batch's own: with three downloads of which the
  // second failed, FirstFailure gives the second and the batch is no success, however the other
  // two ended.
  bool IsSuccess() const override { return LoaderRunner::IsSuccess() && !FirstFailure(); }
  // UnknownError is also the answer while nothing has failed, so it is no sign of a failure by
  // itself.
  ErrorTypes ErrorType() const override {
    return FirstFailure() ? FirstFailure()->ErrorType() : ErrorTypes::UnknownError;
  }
  std::string Error() const override { return FirstFailure() ? FirstFailure()->Error() : ""; }

 private:
  // Goes by the order of the list, not of time. IsDone must be asked first: a downloader whose
  // request has not been made yet reports IsError as true, so without that test a batch would look
  // failed before it had begun.
  BundleLoader FirstFailure() const {
    for (const BundleLoader& download : _downloads)
      if (download->IsDone() && download->IsError()) return download;
    return nullptr;
  }

  std::vector<BundleLoader> _downloads;
};

}  // namespace

// The root address, the folder and the cleaning flag are copied here, so later changes of the
// config do not reach them. The time-out and the StreamingAssets check are read from the config at
// each use instead.
AbsServerMode::AbsServerMode(const AssetBundleSystem& system, bool isLocalServer)
    : AbsCachingWorker(system, LogLevels::Vital),
      _bundlesRootUrl(isLocalServer ? GetLocalServerUrl() : system.Config()->ServerUrl),
      _bundlesFolder(system.QuarnHash),
      _autoCleanAssetBundleCache(system.Config()->AutoCleanEngineAssetBundlesCache) {}

std::string AbsServerMode::GetLocalServerUrl() {
  const std::vector<std::string> addresses = Network::OwnAddresses();
  return "http://" + (addresses.empty() ? "" : addresses.front()) + ":7888/";
}

// Builds root, platform, folder, name, in that order. The manifest's bundle is itself named after
// the platform, so in its address the platform stands twice, before the folder and at the end.
std::string AbsServerMode::GetServerAddress(const std::string& bundleName) const {
  const std::string platformFolder = Path::Join(_bundlesRootUrl, PlatformHelper::GetPlatformString());
  return Path::Join(Path::Join(platformFolder, _bundlesFolder), bundleName);
}

// Equal hashes are not enough: the bundle must also be in the package, or a caller would skip a
// download for a file that cannot be opened from there. The manifest is tested first, since
// without it there is no packaged hash to compare.
bool AbsServerMode::HasSameVersionInPackage(const std::string& bundleName, Hash128 hash) const {
  return _packaged.Manifest && GetPackagedHash(bundleName) == hash && IsInPackage(bundleName);
}

// Guards against names, read from a manifest or the marked list, that point out of the folder,
// such as "../x". It warns and returns false, so one bad name drops out while the rest of a list
// goes on.
bool AbsServerMode::CanFetch(const std::string& bundleName) const {
  if (Path::StaysInside(bundleName)) return true;
  Abs::Log.LogWarningFormat("The name of the {0} bundle would leave the bundles' folder.", bundleName);
  return false;
}

// No hash is compared, so an older packaged version qualifies as well. MakeFetchingLoader counts
// on this when the version it wants is not in the engine's cache.
bool AbsServerMode::CanOpenAtOnce(const std::string& bundleName) const {
  return _absReference.Config()->EnableStreamingAssetsCheck && IsInPackage(bundleName);
}

// Tries the engine's cache, then the package, then the server. Say the latest manifest asks for
// hash B and the package holds A: a cached B is opened from the cache; without it, A is opened
// from the package if the config has the StreamingAssets check on; otherwise B is downloaded.
AbsServerMode::BundleLoader AbsServerMode::MakeFetchingLoader(const BundlePurpose& purpose) {
  const std::string& name = purpose.BundleName;
  const LogLevels level = LevelFor(purpose);
  const AbsConfig& config = *_absReference.Config();
  if (config.EnableStreamingAssetsCheck)
    Abs::Log.LogFormat(LogLevels::Other, "The root StreamingAssets path for AssetBundles is {0}.",
                       GetPackagePath(name));
  else
    Abs::Log.LogWarningFormat(LogLevels::Other,
                              "Skipping the StreamingAssets folder check as specified by the active AbsConfig.");

  // Without a latest manifest the hash stays at its default, which is the invalid one, and the
  // engine's cache is not asked.
  const Hash128 hash = _latestManifest ? _latestManifest->HashOf(name) : Hash128();
  if (!_latestManifest) {
    Abs::Log.LogFormat(level, "No cached manifest available. Skipping to StreamingAssets.");
  } else if (HasSameVersionInPackage(name, hash)) {
    Abs::Log.LogFormat(level,
                       "The {0} bundle with hash={1} is already present in the StreamingAssets. Loading from there.",
                       name, hash.ToString());
  } else {
    if (!_packaged.Manifest)
      Abs::Log.LogFormat(level, "No StreamingAssets manifest available. Forcing loading from cache.");
    // This comes before the package because a hit here is known to match the latest manifest,
    // while CanOpenAtOnce below would accept an older version.
    if (IsInEngineCache(name, hash)) {
      Abs::Log.LogFormat(level, "The {0} bundle will be loaded from the <color=white>engine's bundle cache</color>.",
                         name);
      // The address goes along even for a cached bundle, because this loader's request may still
      // turn to the server; its FinalizeLoader warns when bytes were downloaded.
      return std::make_shared<AssetBundleFromEngineCachingAsync>(purpose, GetServerAddress(name), hash);
    }
  }

  if (CanOpenAtOnce(name)) return MakePackageLoader(purpose);
  Abs::Log.LogFormat(level, "The {0} bundle will be loaded from the selected server: <color=white>{1}</color>.", name,
                     _bundlesRootUrl);
  return std::make_shared<AssetBundleDownloaderAsync>(purpose, GetServerAddress(name), hash, config.WebRequestTimeout,
                                                      false);
}

// The null test has to stand before HashOf. A bundle that _bundlesCache already holds is answered
// without looking at hashes.
bool AbsServerMode::WillTriggerDownload(const std::string& bundleName) {
  if (_bundlesCache.Contains(bundleName) || !_latestManifest) return false;
  const Hash128 hash = _latestManifest->HashOf(bundleName);
  return !HasSameVersionInPackage(bundleName, hash) && !IsInEngineCache(bundleName, hash);
}

// The latest manifest goes before the packaged one. With neither, the result is a default hash
// rather than an error, so callers that need a real version must make sure that a manifest is
// loaded.
Hash128 AbsServerMode::GetBundleHashFromAvailableManifest(const std::string& bundleName) const {
  if (!_latestManifest)
    Abs::Log.LogFormat(LogLevels::Echo, "No cached manifest available. Checking the StreamingAssets one.");
  if (!AvailableManifest()) {
    Abs::Log.LogFormat(LogLevels::Echo, "No StreamingAssets manifest available. Returning an invalid hash for {0}.",
                       bundleName);
    return {};
  }
  const Hash128 hash = AvailableManifest()->HashOf(bundleName);
  Abs::Log.LogFormat(LogLevels::EchoLowPriority, "Retrieved hash={0} for {1} from the {2} manifest.", hash.ToString(),
                     bundleName, _latestManifest ? "cached" : "StreamingAssets");
  return hash;
}

// A missing list file is treated like an empty one. The sub-path and the file name are put
// together without a separator, so the sub-path has to bring its own.
std::vector<std::string> AbsServerMode::GetMarkedBundleNames() const {
  const std::string list =
      _absReference.Config()->StreamingAssetsSubPath + std::string(AssetBundleSystem::PreDownloadBundlesListFilename);
  auto names =
      FileHelper::ReadLinesFromFile(Path::Join(PackagedFiles::Folder(), list)).value_or(std::vector<std::string>());
  // Blank lines between names are still here, as ReadLinesFromFile drops just a last empty one.
  std::erase_if(names, [this](const std::string& name) { return name.empty() || !CanFetch(name); });
  if (names.empty()) Abs::Log.LogWarningFormat("No bundles marked for pre-downloading have been found in {0}.", list);
  return names;
}

// Unlike UpdateAllBundlesAsync, this does not filter out bundles that the package or the cache
// already has; the whole marked list goes to DownloadAll.
AbsWorker::Runner AbsServerMode::PreDownloadMarkedBundlesAsync() {
  const std::vector<std::string> names = GetMarkedBundleNames();
  if (names.empty()) {
    return LoaderRunnerDummy::Failed(ErrorTypes::NoBundlesMarkedForPreDownloadFound,
                                     "No AssetBundles marked for pre-download found.", "PreDownloadMarkedBundlesAsync",
                                     "None");
  }
  Abs::Log.LogFormat(LogLevels::Echo, "Proceeding in <color=white>pre-downloading</color> the marked bundles.");
  return DownloadAll(names);
}

// Each early exit hands back a failed runner, even when everything is up to date. Callers tell
// that case from a real failure by NoBundlesToUpdateOrDownload.
AbsWorker::Runner AbsServerMode::UpdateAllBundlesAsync() {
  const auto refusal = [](ErrorTypes kind, std::string error) {
    return LoaderRunnerDummy::Failed(kind, std::move(error), "UpdateAllBundlesAsync", "None");
  };
  if (!AvailableManifest()) {
    Abs::Log.LogErrorFormat(LogLevels::Echo,
                            "No AssetBundleManifest available. Impossible to fetch the list of AssetBundles.");
    return refusal(ErrorTypes::NoAssetBundleManifestAvailable, "No AssetBundleManifest available.");
  }
  std::vector<std::string> names = AvailableManifest()->AllBundles();
  if (names.empty()) {
    constexpr const char* NoList = "Impossible to retrieve the list of defined AssetBundles.";
    Abs::Log.LogErrorFormat(LogLevels::Echo, NoList);
    return refusal(ErrorTypes::UnknownError, NoList);
  }
  // Returning true drops a name from the queue. If bundle X matches the package, Y is in the
  // engine's cache and Z is in neither, just Z remains to be downloaded.
  std::erase_if(names, [this](const std::string& name) {
    if (!CanFetch(name)) return true;
    const Hash128 hash = GetBundleHashFromAvailableManifest(name);
    const char* place = HasSameVersionInPackage(name, hash)              ? "StreamingAssetsFolder"
                        : _latestManifest && IsInEngineCache(name, hash) ? "engine's bundle cache"
                                                                         : nullptr;
    if (place)
      Abs::Log.LogFormat(LogLevels::Other, "Skipping the {0} bundle with hash={1} because already in the {2}.", name,
                         hash.ToString(), place);
    else
      Abs::Log.LogFormat(LogLevels::Other, "Adding the {0} bundle with hash={1} to the download queue.", name,
                         hash.ToString());
    return place != nullptr;
  });
  // The list had names before the filter, so this means that they were all in place or refused by
  // CanFetch. The exit also keeps an empty list from BatchRunner.
  if (names.empty()) {
    constexpr const char* NothingToDo = "No AssetBundles needs to be updated or downloaded.";
    Abs::Log.LogWarningFormat(NothingToDo);
    return refusal(ErrorTypes::NoBundlesToUpdateOrDownload, NothingToDo);
  }
  Abs::Log.LogFormat(LogLevels::Echo,
                     "Proceeding in <color=white>updating/downloading</color> all the needed bundles.");
  return DownloadAll(names);
}

// Needs at least one name. The last argument of the downloader turns on batch mode, so the bundles
// land in the engine's cache unopened; as that takes a valid hash, a manifest should be loaded
// beforehand.
AbsWorker::Runner AbsServerMode::DownloadAll(const std::vector<std::string>& bundleNames) const {
  std::vector<BundleLoader> downloads;
  for (const std::string& name : bundleNames) {
    const Hash128 hash = GetBundleHashFromAvailableManifest(name);
    const std::string address = GetServerAddress(name);
    Abs::Log.LogFormat(LogLevels::EchoLowPriority, "Generating async downloader for {0} with hash={1} from {2}.", name,
                       hash.ToString(), address);
    downloads.push_back(std::make_shared<AssetBundleDownloaderAsync>(BundlePurpose{name}, address, hash,
                                                                     _absReference.Config()->WebRequestTimeout, true));
  }
  return std::make_shared<BatchRunner>(std::move(downloads));
}

// Lets go of what this object holds in memory. The engine's cache is a different store from
// _bundlesCache and is left to CleanAssetBundlesCache.
void AbsServerMode::DisposeInternal() {
  _bundlesCache.Dispose();
  _bundleDependencies.Clear();
}

}  // namespace Tevo::Vaskor
