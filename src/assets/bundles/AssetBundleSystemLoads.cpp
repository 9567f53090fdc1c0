// The system only checks and logs each call and steps the runners; its worker decides what is loaded.
#include "assets/bundles/AbsLog.h"
#include "assets/bundles/AbsWorker.h"
#include "assets/bundles/AssetBundleSystem.h"
#include "assets/bundles/BundledSpriteAtlasesHelper.h"
#include "platform/tasks/Task.h"

namespace Tevo::Vaskor {
namespace {

using Request = AssetBundleSystem::Request;

/// The details are pairs of a name and a value.
void LogReceived(std::string_view operation, const auto&... details) {
  // Leaving here first spares the formatting of the arguments when the log is set below Echo, so a
  // call costs next to nothing then.
  if (Abs::Log.Level() < static_cast<int>(Abs::LogLevels::Echo)) return;
  const auto parts = FormatArguments(details...);
  std::string text = Format("Received a <color=white>{0}</color> request.", operation);
  // The walk takes two parts at a time and reads parts[i + 1], so callers must pass an even number
  // of details. A bundle "theme/newyork" and a scene "Main" give a new line with
  // "AssetBundleName=theme/newyork, SceneName=Main", apart from the colour tags.
  for (std::size_t i = 0; i < parts.size(); i += 2) {
    text += Format("{0}<color=white>{1}</color>={2}", i == 0 ? "\n" : ", ", parts[i].Text(), parts[i + 1].Text());
  }
  // The text goes in as an argument and not as the format, so braces in a bundle or asset name are
  // not taken for placeholders. The full stop is added only after details, because the sentence
  // without them already ends with one.
  Abs::Log.LogFormat(Abs::LogLevels::Echo, parts.empty() ? "{0}" : "{0}.", text);
}

/// It holds the request too, which the caller need not keep.
Task<> StepToEnd(std::shared_ptr<LoaderRunner> runner, [[maybe_unused]] Request request) {
  // The runner is stepped once a frame until MoveNext returns false. Both parameters are taken by
  // value, so the coroutine's frame owns the runner and the request for as long as the load takes.
  while (runner->MoveNext()) {
    co_await NextFrame();
  }
}

}  // namespace

// The other LoadAssetAsync overloads end up here, so this is the one place where their names are
// checked and logged. The check comes before the worker is fetched: a refused request never
// touches the worker, yet the caller still gets a request object that reports the error.
Request AssetBundleSystem::LoadAssetAsync(const std::string& bundleName, const std::string& assetName,
                                          const TypeInfo* type, const Callback& callback) {
  // A null type is allowed and shows up as an empty name in the messages.
  const std::string typeName = type ? type->Name : "";
  if (bundleName.empty() || assetName.empty()) {
    Abs::Log.LogErrorFormat(
        "An invalid LoadAssetAsync request has been received and it will be ignored.\n"
        "<color=white>AssetBundleName</color>={0}, <color=white>AssetName</color>={1}, <color=white>AsseType</color>= "
        "{2}.",
        bundleName, assetName, typeName);
    return Refuse(
        Format("Invalid request.\nAssetBundleName={0}, AssetName={1}, AssetType={2}", bundleName, assetName, typeName),
        bundleName, assetName, callback);
  }
  AbsWorker& worker = RequireWorker();
  LogReceived("LoadAssetAsync", "AssetBundleName", bundleName, "AssetName", assetName, "AssetType", typeName);
  // The log shows the type that was asked for, but the worker gets the stored one. For a type
  // derived from Component that is SceneObject, since the bundle holds the whole template; other
  // types, and null, pass unchanged.
  return Run(worker.LoadAssetAsync(bundleName, assetName, AssetConverter::StoredType(type)), callback);
}

// Joins the variant to the name first, so the check and the log of the overload above see the
// joined name.
Request AssetBundleSystem::LoadAssetAsync(const std::string& bundleName, const std::string& variant,
                                          const std::string& assetName, const TypeInfo* type,
                                          const Callback& callback) {
  return LoadAssetAsync(BundleNameWithVariant(bundleName, variant), assetName, type, callback);
}

// The reference supplies the bundle name, the asset name and the type, so a caller that needs
// another type has to use an overload with a TypeInfo.
Request AssetBundleSystem::LoadAssetAsync(const AssetBundleReference& reference, const Callback& callback) {
  return LoadAssetAsync(reference.FullBundleName(), reference.AssetName, reference.AssetType(), callback);
}

Request AssetBundleSystem::LoadAssetBundleAsync(const std::string& bundleName, const std::string& variant,
                                                const Callback& callback) {
  // The bare name is tested before the variant is joined to it, because the joined name need not
  // be empty when the bare one is.
  if (bundleName.empty()) {
    Abs::Log.LogErrorFormat(
        "Received a LoadAssetBundleAsync request with an invalid AssetBundle name. The request will be ignored.");
    // The asset name is left empty, as this request is for the bundle itself.
    return Refuse(Format("Invalid request.\nAssetBundleName={0}, AssetBundleVariant={1}", bundleName, variant),
                  bundleName, "", callback);
  }
  AbsWorker& worker = RequireWorker();
  const std::string fullName = BundleNameWithVariant(bundleName, variant);
  LogReceived("LoadBundleAsync", "AssetBundleName", fullName);
  return Run(worker.LoadAssetBundleAsync(fullName), callback);
}

// Works like LoadAssetAsync, with the scene name in the place of the asset name, also in the
// refused request. The mode is not checked here, only logged and passed to the worker.
Request AssetBundleSystem::LoadSceneAsync(const std::string& bundleName, const std::string& sceneName,
                                          LoadSceneMode mode, const Callback& callback) {
  if (bundleName.empty() || sceneName.empty()) {
    Abs::Log.LogErrorFormat(
        "An invalid LoadSceneAsync request has been received and it will be ignored.\n"
        "<color=white>AssetBundleName</color>={0}, <color=white>SceneName</color>={1}.",
        bundleName, sceneName);
    return Refuse(Format("Invalid request.\nAssetBundleName={0}, SceneName={1}", bundleName, sceneName), bundleName,
                  sceneName, callback);
  }
  AbsWorker& worker = RequireWorker();
  LogReceived("LoadSceneAsync", "AssetBundleName", bundleName, "SceneName", sceneName, "LoadSceneMode", mode);
  return Run(worker.LoadSceneAsync(bundleName, sceneName, mode), callback);
}

Request AssetBundleSystem::LoadSceneAsync(const std::string& bundleName, const std::string& variant,
                                          const std::string& sceneName, LoadSceneMode mode, const Callback& callback) {
  return LoadSceneAsync(BundleNameWithVariant(bundleName, variant), sceneName, mode, callback);
}

// For a scene reference, AssetName holds the name of the scene.
Request AssetBundleSystem::LoadSceneAsync(const SceneAssetBundleReference& reference, LoadSceneMode mode,
                                          const Callback& callback) {
  return LoadSceneAsync(reference.FullBundleName(), reference.AssetName, mode, callback);
}

// Looks in the atlas helper's cache before it asks the worker, and tells the helper about each
// load it starts, so that sprites waiting for the tag are served by the same load. The worker is
// fetched before the cache is searched, so even an atlas that is already there goes through
// RequireWorker.
Request AssetBundleSystem::LoadSpriteAtlasAsync(const std::string& bundleName, const std::string& assetName,
                                                const std::string& tag, const Callback& callback) {
  if (bundleName.empty() || assetName.empty()) {
    Abs::Log.LogErrorFormat(
        "An invalid LoadSpriteAtlasAsync request has been received and it will be ignored.\n"
        "<color=white>AssetBundleName</color>={0}, <color=white>AssetName</color>={1}, <color=white>Tag</color>= {2}.",
        bundleName, assetName, tag);
    return Refuse(Format("Invalid request.\nAssetBundleName={0}, AssetName={1}, Tag={2}", bundleName, assetName, tag),
                  bundleName, assetName, callback);
  }
  AbsWorker& worker = RequireWorker();
  LogReceived("LoadSpriteAtlasAsync", "AssetBundleName", bundleName, "AssetName", assetName, "Tag", tag);
  // The cache is keyed by tag, and the asset name stands in for a missing one: asset "Icons" with
  // tag "" is looked up as "Icons", with tag "UI" as "UI". Loads of one atlas must therefore use
  // the same tag to find each other's result.
  const std::string& atlasTag = tag.empty() ? assetName : tag;
  // The handle is also empty while the atlas is still being loaded, so a second request in that
  // time goes on to the worker.
  if (const Handle<SpriteAtlas> atlas = _spriteAtlasHelper->GetCachedAtlas(atlasTag)) {
    Abs::Log.LogFormat(Abs::LogLevels::Other,
                       "The {0} SpriteAtlas was found in the cache of BundledSpriteAtlasesHelper.", atlasTag);
    // A finished dummy runner takes the place of a load, so the caller gets its request and
    // callback through Run as usual.
    return Run(LoaderRunnerDummy::Succeeded(atlas, bundleName, assetName), callback);
  }
  const std::shared_ptr<LoaderRunner> runner = worker.LoadAssetAsync(bundleName, assetName, &TypeOf<SpriteAtlas>());
  // The helper is told before Run starts its routine, so its completion handler is attached before
  // that routine takes a step. If the helper already follows a load of this tag it keeps that one,
  // and the runner here still serves its own caller.
  _spriteAtlasHelper->AtlasRequestedByAssetBundleSystem(atlasTag, runner);
  return Run(runner, callback);
}

Request AssetBundleSystem::LoadSpriteAtlasAsync(const std::string& bundleName, const std::string& variant,
                                                const std::string& assetName, const std::string& tag,
                                                const Callback& callback) {
  return LoadSpriteAtlasAsync(BundleNameWithVariant(bundleName, variant), assetName, tag, callback);
}

// The tag is not part of the reference and has to be given separately; an empty one falls back to
// the reference's AssetName.
Request AssetBundleSystem::LoadSpriteAtlasAsync(const SpriteAtlasAssetBundleReference& reference,
                                                const std::string& tag, const Callback& callback) {
  return LoadSpriteAtlasAsync(reference.FullBundleName(), reference.AssetName, tag, callback);
}

// There are no names to check, so this never refuses a request itself; failures come from the
// worker's runner.
Request AssetBundleSystem::PreDownloadMarkedBundlesAsync(const Callback& callback) {
  AbsWorker& worker = RequireWorker();
  LogReceived("PreDownloadMarkedBundlesAsync");
  return Run(worker.PreDownloadMarkedBundlesAsync(), callback);
}

Request AssetBundleSystem::UpdateAllBundlesAsync(const Callback& callback) {
  AbsWorker& worker = RequireWorker();
  // LogReceived would write "Received a", so this message, which needs "an", is logged directly at
  // the same level.
  Abs::Log.LogFormat(Abs::LogLevels::Echo, "Received an <color=white>{0}</color> request.", "UpdateAllBundlesAsync");
  return Run(worker.UpdateAllBundlesAsync(), callback);
}

// An empty name is answered with false without asking the worker, so false does not prove that the
// bundle is already on the device.
bool AssetBundleSystem::WillTriggerDownload(const std::string& bundleName) {
  if (!bundleName.empty()) return RequireWorker().WillTriggerDownload(bundleName);
  Abs::Log.LogErrorFormat("An invalid WillTriggerDownload request has been received and it will default to false.");
  return false;
}

void AssetBundleSystem::CleanAssetBundlesCache() {
  AbsWorker& worker = RequireWorker();
  LogReceived("CleanAssetBundlesCache");
  worker.CleanAssetBundlesCache();
}

// The result is false for a refused call and otherwise whatever the worker answers, so a caller
// can tell the two apart only by the error in the log. Both flags are passed on unchanged.
bool AssetBundleSystem::UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle,
                                          bool forceUnloadDependencies) {
  if (bundleName.empty()) {
    Abs::Log.LogErrorFormat(
        "An invalid UnloadAssetBundle request has been received and it will be ignored.\n"
        "<color=white>AssetBundleName</color>={0}, <color=white>ForceUnloadBundle</color>={1}, "
        "<color=white>ForceUnloadDependencies</color>= {2}.",
        bundleName, forceUnloadBundle, forceUnloadDependencies);
    return false;
  }
  AbsWorker& worker = RequireWorker();
  LogReceived("UnloadAssetBundle", "AssetBundleName", bundleName, "ForceUnload", forceUnloadBundle,
              "ForceUnloadDependencies", forceUnloadDependencies);
  return worker.UnloadAssetBundle(bundleName, forceUnloadBundle, forceUnloadDependencies);
}

bool AssetBundleSystem::UnloadAssetBundle(const std::string& bundleName, const std::string& variant,
                                          bool forceUnloadBundle, bool forceUnloadDependencies) {
  return UnloadAssetBundle(BundleNameWithVariant(bundleName, variant), forceUnloadBundle, forceUnloadDependencies);
}

// CachedBundle counts an asset once for each load, so an asset that was loaded twice has to be
// given back twice. The names must be those of the load, with the variant in the bundle name.
void AssetBundleSystem::DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName) {
  AbsWorker& worker = RequireWorker();
  LogReceived("DereferenceBundledAsset", "AssetBundleName", bundleName, "AssetName", assetName);
  worker.DereferenceBundledAsset(bundleName, assetName);
}

void AssetBundleSystem::DereferenceBundledAsset(const AssetBundleReference& reference) {
  DereferenceBundledAsset(reference.FullBundleName(), reference.AssetName);
}

// Every load and every refusal in this code ends here, which gives them the same request object
// and the same way to the callback. The callback is handed to the request before the routine
// starts.
Request AssetBundleSystem::Run(std::shared_ptr<LoaderRunner> runner, const Callback& callback) {
  // A worker that returns no runner counts as a success without an asset, so the lines below can
  // rely on a runner.
  if (!runner) runner = LoaderRunnerDummy::Succeeded(nullptr);
  const auto request = std::make_shared<AbsRequest>(runner, callback);
  // The routine shares ownership of the request, so the load and its callback go on even if the
  // caller drops the returned value.
  StartRoutine(StepToEnd(runner, request));
  return request;
}

// Sends the error through a runner that has already failed, so callers handle a malformed request
// just like a failed load and never get null. The names go along so that the request can still say
// what was asked for.
Request AssetBundleSystem::Refuse(std::string error, const std::string& bundleName, const std::string& assetName,
                                  const Callback& callback) {
  return Run(LoaderRunnerDummy::Failed(ErrorTypes::InvalidRequestFormat, std::move(error), bundleName, assetName),
             callback);
}

}  // namespace Tevo::Vaskor
