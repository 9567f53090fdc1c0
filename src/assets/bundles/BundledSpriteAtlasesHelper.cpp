/*
 * Brings together sprites that ask for an atlas and the loads that bring one, through one cache
 * entry for each tag. A sprite's request is answered from the entry or leaves its callback there;
 * a load reported by the bundle system gets a completion handler, which stores the atlas and calls
 * the waiting callbacks. Either side may come first, as both create the entry when it is missing.
 * The object listens to SpriteAtlas::Requested from its constructor to its destructor.
 */
#include "assets/bundles/BundledSpriteAtlasesHelper.h"

#include <utility>

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/loaders/LoaderRunner.h"

namespace Tevo::Vaskor {
namespace {

using Abs::LogLevels;

void Trace(std::string_view format, const std::string& tag) {
  Abs::Log.LogFormat(LogLevels::Other, format, BundledSpriteAtlasesHelper::LogsHeader, tag);
}

void TraceUnknown(std::string_view sequel, const std::string& tag) {
  Abs::Log.LogWarningFormat(LogLevels::Other, "{0}No {1} SpriteAtlas has been found in the cache. {2}",
                            BundledSpriteAtlasesHelper::LogsHeader, tag, sequel);
}

}  // namespace

BundledSpriteAtlasesHelper::BundledSpriteAtlasesHelper() {
  Abs::Log.LogFormat(LogLevels::Echo, "{0}Registering to spriteAtlasRequested.", LogsHeader);
  SpriteAtlas::Requested().Add(this, &BundledSpriteAtlasesHelper::AtlasRequestedBySpriteAtlasManager);
}

BundledSpriteAtlasesHelper::~BundledSpriteAtlasesHelper() {
  Abs::Log.LogFormat(LogLevels::Echo, "{0}Deregistering from spriteAtlasRequested.", LogsHeader);
  SpriteAtlas::Requested().Remove(this, &BundledSpriteAtlasesHelper::AtlasRequestedBySpriteAtlasManager);
}

// An empty handle means either an unknown tag or an entry that still waits for its atlas; callers
// that must tell them apart search the cache themselves.
Handle<SpriteAtlas> BundledSpriteAtlasesHelper::GetCachedAtlas(const std::string& tag) const {
  const CachedSpriteAtlas* entry = _cache.Find(tag);
  return entry ? entry->Atlas : Handle<SpriteAtlas>();
}

void BundledSpriteAtlasesHelper::AtlasRequestedByAssetBundleSystem(const std::string& tag,
                                                                   const std::shared_ptr<LoaderRunner>& runner) {
  if (GetCachedAtlas(tag)) {
    return Abs::Log.LogErrorFormat(
        "{0}The {1} SpriteAtlas has been found in the cache. You shouldn't call this function if the atlas is already "
        "available !!",
        LogsHeader, tag);
  }
  if (const CachedSpriteAtlas* entry = _cache.Find(tag)) {
    Trace("{0}The {1} SpriteAtlas has already been requested.", tag);
    // A runner in the entry means that a load is under way, and it is kept. Without one, either
    // only sprites have asked so far or an earlier load ended without an atlas, so the new runner
    // is attached.
    if (entry->Runner) return;
    Trace("{0}Registering the LoaderRunner for the {1} SpriteAtlas.", tag);
  } else {
    TraceUnknown("Registering the request.", tag);
  }
  _cache[tag].Runner = runner;
  // The tag is copied because the handler outlives this call. The runner is captured as a plain
  // pointer, since a shared one inside its own handler would make it keep itself alive.
  runner->OnCompleted.Add(this, [this, tag, attached = runner.get()] { HandleRunnerCompleted(tag, *attached); });
}

void BundledSpriteAtlasesHelper::AtlasRequestedBySpriteAtlasManager(const std::string& tag,
                                                                    const SpriteAtlas::Delivery& callback) {
  if (const Handle<SpriteAtlas> atlas = GetCachedAtlas(tag)) {
    Trace("{0}The {1} SpriteAtlas has been found in the cache and it will be passed to the SpriteAtlasManager.", tag);
    return callback(atlas);
  }
  if (_cache.ContainsKey(tag)) {
    Trace(
        "{0}The {1} SpriteAtlas has already been requested. Adding the callback for the SpriteAtlasManager to the "
        "list.",
        tag);
  } else {
    TraceUnknown("Adding the SpriteAtlasManager callback to the list.", tag);
  }
  _cache[tag].SpriteManagerCallback.push_back(callback);
}

/// After a failure the callbacks go on waiting, for the next load of that tag.
void BundledSpriteAtlasesHelper::HandleRunnerCompleted(const std::string& tag, LoaderRunner& runner) {
  CachedSpriteAtlas& entry = _cache[tag];
  // Cleared before the result is looked at, so that after a failure the next load of this tag can
  // be attached.
  entry.Runner = nullptr;
  const std::optional<BundledAsset<SpriteAtlas>> loaded = runner.GetAsset<SpriteAtlas>();
  if (!loaded) return;
  if (!loaded->Asset) {
    return Abs::Log.LogErrorFormat(
        "{0}The LoaderRunner associated to the {1} SpriteAtlas was successfull but returned a null value.", LogsHeader,
        runner.AssetName());
  }
  entry.Atlas = loaded->Asset;
  // The list is emptied before the first call, so each callback runs once, and a callback that
  // asks for an atlas again cannot change the list being walked. The atlas is stored by then, so
  // such a request is answered from the cache.
  for (const SpriteAtlas::Delivery& callback : std::exchange(entry.SpriteManagerCallback, {})) callback(loaded->Asset);
}

}  // namespace Tevo::Vaskor
