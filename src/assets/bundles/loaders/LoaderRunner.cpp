/*
 * Drives one request from opening its bundles to taking its asset, one step per MoveNext. While
 * the bundle or a dependency is unfinished, a step goes to StepBundles; after that it goes to
 * StepAssetLoader, whose end decides the success. Both phases feed one progress value and log how
 * long each loader took. The dummy runner goes through the same MoveNext but has no loaders, so it
 * overrides the members that would use them.
 */
#include "assets/bundles/loaders/LoaderRunner.h"

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/loaders/AssetBundleLoadersAsync.h"
#include "assets/bundles/loaders/AssetLoadersAsync.h"

namespace Tevo::Vaskor {
namespace {

using Abs::LogLevels;

// The fraction of a millisecond is cut off: 0.0125 seconds gives 12.
std::int64_t MillisecondsSince(double start) { return static_cast<std::int64_t>((Time::RealTime() - start) * 1000); }

std::string ClassNameOf(const IEnumeratorLoader& loader) { return Types::ShortNameOf(typeid(loader)); }

}  // namespace

LoaderRunner::LoaderRunner(BundleLoader bundleLoader, std::shared_ptr<AssetLoaderAsync> assetLoader,
                           std::vector<BundleLoader> dependencyLoaders, bool loadDependenciesFirst)
    : _abLoader(std::move(bundleLoader)),
      _dependencyLoaders(std::move(dependencyLoaders)),
      _assetLoader(std::move(assetLoader)),
      _forceLoadDependenciesFirst(loadDependenciesFirst) {}

std::string LoaderRunner::AssetBundleName() const { return _abLoader ? _abLoader->AssetBundleNameRequested() : ""; }

std::string LoaderRunner::AssetName() const { return _assetLoader ? _assetLoader->Query().AssetName : ""; }

bool LoaderRunner::IsSuccess() const { return _hasSucceeded; }

ErrorTypes LoaderRunner::ErrorType() const {
  // A failure of the bundle comes before that of the asset loader, since the asset depends on the
  // bundle. UnknownError counts as no kind here, so the asset loader is asked next.
  if (_abLoader && _abLoader->ErrorType() != ErrorTypes::UnknownError) return _abLoader->ErrorType();
  return _assetLoader ? _assetLoader->ErrorType() : ErrorTypes::UnknownError;
}

std::string LoaderRunner::Error() const {
  // If the asset loader never finished, the request stopped at the bundle, so the bundle loader
  // has the text that explains it.
  if (IsError() && _abLoader && _assetLoader)
    return _assetLoader->IsDone() ? _assetLoader->Error() : _abLoader->Error();
  return "An internal unknown error occurred !!";
}

Object* LoaderRunner::LoadedAsset() const { return _assetLoader->Asset(); }

void LoaderRunner::NoteMismatch() { _assetLoader->NoteMismatch(); }

bool LoaderRunner::FirstIterationValidation() {
  // Timing begins with the first step, so time spent waiting between construction and that step is
  // not counted.
  _startTime = Time::RealTime();
  if (_abLoader && _assetLoader) return true;
  Abs::Log.LogErrorFormat(_abLoader ? "The AssetLoader cannot be null !!" : "The AssetBundleLoader cannot be null !!");
  return false;
}

// The asset loader waits for the dependencies too, even if the bundle itself is open. The step
// that finishes the last bundle successfully still returns true, so the asset loader starts in the
// next one.
bool LoaderRunner::MoveNextInternal() {
  return _abLoader->IsDone() && AreDependenciesDone() ? StepAssetLoader() : StepBundles();
}

bool LoaderRunner::StepBundles() {
  // Every unfinished dependency gets a step each time, so they load side by side.
  for (const BundleLoader& loader : _dependencyLoaders) StepDependency(*loader);
  // With the flag set, the bundle's own loader is not stepped until the dependencies are done.
  // Without it, they advance together.
  if (_forceLoadDependenciesFirst && !AreDependenciesDone()) return true;

  // The IsDone test keeps the log to a single line, because MoveNext also returns false on a
  // loader that finished earlier.
  if (!_abLoader->IsDone() && !_abLoader->MoveNext()) {
    Abs::Log.LogFormat(LogLevels::Benchmark,
                       "The <color=white>AssetBundleLoader</color>[{0}] took <color=white>{1} ms</color> to load {2}.",
                       ClassNameOf(*_abLoader), MillisecondsSince(_startTime), AssetBundleName());
  }
  // Other requests may be following the dependencies' loaders, so even a failed runner steps those to their end.
  if (_abLoader->IsDone() && _abLoader->IsError()) return !AreDependenciesDone();
  UpdateProgress();
  return true;
}

void LoaderRunner::StepDependency(AssetBundleLoaderAsync& loader) {
  // Goes on only in the step that finishes the loader, so its time and any error are logged once
  // by this runner.
  if (loader.IsDone() || loader.MoveNext()) return;
  const auto& [name, applicant] = loader.Purpose();
  Abs::Log.LogFormat(LogLevels::Benchmark,
                     "The <color=white>AssetBundleLoader</color>[{0}] took <color=white>{1} ms</color> to load the {2} "
                     "<color=white>dependency</color> bundle.\nApplicant={3}.",
                     ClassNameOf(loader), MillisecondsSince(_startTime), name, applicant);
  if (!loader.IsError()) return;
  Abs::Log.LogErrorFormat(
      "The {0} dependency bundle loading operation failed !!\n<color=red>Applicant</color>={1} "
      "<color=red>ErrorType</color>={2} <color=red>Error</color>={3}.",
      name, applicant, loader.ErrorType(), loader.Error());
}

bool LoaderRunner::StepAssetLoader() {
  // Set at the first step of the asset loader, so its logged time leaves out the bundles.
  if (!_assetStartTime) _assetStartTime = Time::RealTime();
  if (_assetLoader->MoveNext()) {
    UpdateProgress();
    return true;
  }
  Abs::Log.LogFormat(LogLevels::Benchmark,
                     "The <color=white>AssetLoader</color>[{0}] took <color=white>{1} ms</color> to load {2}.",
                     ClassNameOf(*_assetLoader), MillisecondsSince(*_assetStartTime), AssetName());
  // Stored before MoveNext marks the runner as done and raises OnCompleted, so listeners read the
  // final outcome.
  _hasSucceeded = _assetLoader->IsSuccess();
  return false;
}

bool LoaderRunner::AreDependenciesDone() const {
  // True for an empty list, so a bundle without dependencies is not held up.
  return std::all_of(_dependencyLoaders.begin(), _dependencyLoaders.end(),
                     [](const BundleLoader& loader) { return loader->IsDone(); });
}

void LoaderRunner::UpdateProgress() {
  float sum = _abLoader->Progress() + _assetLoader->Progress();
  for (const BundleLoader& loader : _dependencyLoaders) sum += loader->Progress();
  // The 2 stands for the bundle loader and the asset loader. With two dependencies at 1 and 0.5,
  // the bundle at 0.5 and the asset at 0, the sum 2 is divided by 4 and gives 0.5.
  _progress = sum / (_dependencyLoaders.size() + 2);
}

LoaderRunnerDummy::LoaderRunnerDummy(std::string bundleName, std::string assetName)
    : _assetBundleName(std::move(bundleName)), _assetName(std::move(assetName)) {
  // Set here because the dummy's steps never call UpdateProgress.
  _progress = 1;
}

// The failure shows only after the first MoveNext, since IsError needs the runner to be done. A
// caller can therefore subscribe to OnCompleted first.
std::shared_ptr<LoaderRunner> LoaderRunnerDummy::Failed(ErrorTypes kind, std::string error, std::string bundleName,
                                                        std::string assetName) {
  const auto runner = std::make_shared<LoaderRunnerDummy>(std::move(bundleName), std::move(assetName));
  runner->_isError = true;
  runner->_errorType = kind;
  runner->_error = std::move(error);
  return runner;
}

std::shared_ptr<LoaderRunner> LoaderRunnerDummy::Succeeded(Object* asset, std::string bundleName,
                                                           std::string assetName) {
  const auto runner = std::make_shared<LoaderRunnerDummy>(std::move(bundleName), std::move(assetName));
  runner->_asset = asset;
  return runner;
}

}  // namespace Tevo::Vaskor
