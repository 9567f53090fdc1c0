/*
 * Serves loads from the package alone: a bundle can be fetched only when the package holds it.
 * Operations that need a server or a cache end at once, with a warning or silently.
 */
#include "assets/bundles/AbsStreamingAssetsMode.h"

#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

// Null tells the caller that there is nothing to step, so it has to test the runner before using
// it.
AbsWorker::Runner Skip(std::string_view operation) {
  Abs::Log.LogWarningFormat(Abs::LogLevels::EchoLowPriority, "Skipping {0}. Not valid in StreamingAssets mode.",
                            operation);
  return nullptr;
}

}  // namespace

void AbsStreamingAssetsMode::LoadCachedManifest() {
  Abs::Log.LogWarningFormat("Calling LoadCachedManifest() isn't valid while in Streaming Asset mode");
}

// Changes no manifest: LatestManifest stays null in this mode, and the packaged manifest is the
// one in use.
Task<> AbsStreamingAssetsMode::UpdateToLatestManifestAsync(std::string) { co_return; }

void AbsStreamingAssetsMode::CleanAssetBundlesCache() {
  Abs::Log.LogWarningFormat(Abs::LogLevels::EchoLowPriority,
                            "Skipping CleanAssetBundlesCache. Not needed in StreamingAssets mode.");
}

AbsWorker::Runner AbsStreamingAssetsMode::PreDownloadMarkedBundlesAsync() {
  return Skip("PreDownloadMarkedBundlesAsync");
}

AbsWorker::Runner AbsStreamingAssetsMode::UpdateAllBundlesAsync() { return Skip("UpdateAllBundlesAsync"); }

bool AbsStreamingAssetsMode::CanFetch(const std::string& bundleName) const {
  if (IsInPackage(bundleName)) return true;
  Abs::Log.LogWarningFormat("The {0} bundle was requested, but couldn't be found even in Streaming Assets.",
                            bundleName);
  return false;
}

}  // namespace Tevo::Vaskor
