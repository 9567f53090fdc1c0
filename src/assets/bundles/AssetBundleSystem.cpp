// Setting the system up. Its loads are in AssetBundleSystemLoads.cpp.
#include "assets/bundles/AssetBundleSystem.h"

#include "assets/bundles/AbsLog.h"
#include "assets/bundles/AbsStreamingAssetsMode.h"
#include "assets/bundles/BundledSpriteAtlasesHelper.h"
#include "assets/bundles/server/AbsServerMode.h"
#include "core/singletons/ResourcePathAttribute.h"
#include "platform/base/ScopeExit.h"
#include "platform/loop/Module.h"
#include "platform/tasks/Task.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {
namespace {

constexpr const char* NoManifest = "No AssetBundleManifest is available !!";

// Kept per module and not in the system object, so that the static getter can answer without an
// instance.
struct Delivery : Module {
  BundlesDeliveryMode Mode = BundlesDeliveryMode::Simulation;
};

void ReportManifest(const Handle<BundleManifest>& manifest, std::string_view place, std::string_view failureMark) {
  const std::string subject = Format("<color=white>AssetBundleManifest</color> in <color=white>{0}</color>", place);
  if (manifest)
    Abs::Log.LogFormat(Abs::LogLevels::Echo, "{0} <color=green>successfully loaded</color>.", subject);
  else
    Abs::Log.LogWarningFormat("It looks like the request for the {0} <color=red>failed</color>{1}", subject,
                              failureMark);
}

}  // namespace

void AssetBundleSystem::Describe(TypeBuilder<AssetBundleSystem>& type) {
  type.Base<SingletonComponent>();
  type.Attributes(Components::Utilities::ResourcePathAttribute(ClassName));
  type.Field("_config", &AssetBundleSystem::_config);
}

// Defined here, where the includes supply the full types that the unique_ptr members need for
// destruction.
AssetBundleSystem::AssetBundleSystem() = default;
AssetBundleSystem::~AssetBundleSystem() = default;

BundlesDeliveryMode AssetBundleSystem::BundlesDeliveryMode() { return ModuleOf<Delivery>().Mode; }

void AssetBundleSystem::SubclassInitialize() { _initializing = _isSystemInitialized = false; }

void AssetBundleSystem::ReleaseOnDestroy() {
  SingletonComponent::ReleaseOnDestroy();
  _spriteAtlasHelper = nullptr;
}

// Never downloads: a manifest must be in the package or the cache, unless the mode is Simulation.
// A call made while another attempt is running returns silently, before the system is ready. The
// scope guard clears the flag on a throw too, which is what makes a second try possible.
void AssetBundleSystem::Initialize(AbsConfig* config, const std::string& serverUrl) {
  if (IsInitialized() || _initializing) return;
  _initializing = true;
  const ScopeExit finish([this] { _initializing = false; });
  InitializeInternal(config, serverUrl);
  if (!HasManifest()) throw InvalidOperationError(NoManifest);
  _isSystemInitialized = true;
}

// Callers that arrive during an attempt only join its callbacks; their config and server URL are
// not used.
void AssetBundleSystem::InitializeAsync(const Action<bool>& callback, AbsConfig* config, const std::string& serverUrl) {
  if (IsInitialized()) return;
  _initCallback.Add(callback);
  if (!_initializing) StartRoutine(InitializeRoutine(config, serverUrl));
}

// Every standard exception from the preparation is logged here and reaches the callbacks as false.
Task<> AssetBundleSystem::InitializeRoutine(Handle<AbsConfig> config, std::string serverUrl) {
  _initializing = true;
  try {
    co_await PrepareWorker(config, serverUrl);
    _isSystemInitialized = true;
  } catch (const std::exception& error) {
    Console::WriteException(error, this);
  }
  // Must be cleared before the callbacks run: a callback that calls InitializeAsync again would
  // otherwise only be queued, with no routine started to answer it.
  _initializing = false;
  const Event<bool> callbacks = std::move(_initCallback);  // One of them may try again.
  const bool hasSucceeded = _isSystemInitialized;
  callbacks.Raise(hasSucceeded);
}

// Differs from the blocking path in that it may download the manifest when neither package nor
// cache has one. A failed download throws, which InitializeRoutine turns into a failed attempt.
Task<> AssetBundleSystem::PrepareWorker(Handle<AbsConfig> config, std::string serverUrl) {
  InitializeInternal(config, serverUrl);
  if (!HasManifest()) {
    Abs::Log.LogWarningFormat(
        "No <color=white>AssetBundleManifest</color> has been found in the StreamingAssets folder neither in the "
        "cache. "
        "Proceeding in downloading it from the Internet.");
    const std::string anyVersion;
    co_await UpdateToLatestManifestAsync(anyVersion);
    if (!HasManifest()) {
      Abs::Log.LogErrorFormat(
          "It looks like the request for the <color=white>AssetBunleManifest</color> <color=red>download "
          "failed</color> !!");
      throw InvalidOperationError(NoManifest);
    }
    Abs::Log.LogFormat("<color=white>AssetBundleManifest</color> <color=green>successfully downloaded</color>.");
  }
  if (!_config->AutoPreDownloadMarkedAssetBundles) co_return;
  Abs::Log.LogFormat(Abs::LogLevels::Echo, "<color=white>Pre-downloading AssetBundles</color> as per config.");
  const std::shared_ptr<LoaderRunner> runner = _worker ? _worker->PreDownloadMarkedBundlesAsync() : nullptr;
  // The runner arrives unstepped, so this loop drives it, one step per frame until MoveNext gives
  // false. With a null runner, as in StreamingAssets mode, the loop ends after a single frame.
  do {
    co_await NextFrame();
  } while (runner && runner->MoveNext());
}

// The order matters: the given config is stored first, then required, and only then does the
// server URL go into it. The delivery mode is read from that same config and decides which worker
// is made.
void AssetBundleSystem::InitializeInternal(AbsConfig* config, const std::string& serverUrl) {
  if (config) _config = config;
  RequireConfig();
  if (!serverUrl.empty()) SetServerUrl(serverUrl);
  if (!_spriteAtlasHelper) _spriteAtlasHelper = std::make_unique<BundledSpriteAtlasesHelper>();

  // Recorded before the early return below, so the static getter reports the configured mode in
  // every case.
  const auto mode = ModuleOf<Delivery>().Mode = _config->DeliveryMode;
  // Simulation makes no worker, and HasManifest counts the absence of one as success.
  if (mode == BundlesDeliveryMode::Simulation) return;
  if (mode == BundlesDeliveryMode::StreamingAssets)
    _worker = std::make_unique<AbsStreamingAssetsMode>(*this);
  else
    _worker = std::make_unique<AbsServerMode>(*this, mode == BundlesDeliveryMode::LocalServer);
  _worker->LoadManifestFromStreamingAssets();
  ReportManifest(_worker->StreamingAssetsManifest(), "StreamingAssets", " !!");
  // Only the server modes have a cached manifest to look for; here the call would merely log a
  // warning.
  if (mode == BundlesDeliveryMode::StreamingAssets) return;
  _worker->LoadCachedManifest();
  ReportManifest(_worker->LatestManifest(), "Cache", ".");
}

// Not a coroutine itself, so a missing worker throws at the call and not when the task is awaited.
Task<> AssetBundleSystem::UpdateToLatestManifestAsync(std::string sha1) {
  return RequireWorker().UpdateToLatestManifestAsync(std::move(sha1));
}

// Writes into the config object itself, so the new URL is visible to whoever reads that config.
void AssetBundleSystem::SetServerUrl(const std::string& serverUrl) { RequireConfig().ServerUrl = serverUrl; }

bool AssetBundleSystem::HasManifest() const {
  // The simulation has no worker, and needs no manifest.
  return !_worker || _worker->StreamingAssetsManifest() || _worker->LatestManifest();
}

AbsConfig& AssetBundleSystem::RequireConfig() const {
  if (_config) return *_config;
  throw MissingObjectError(
      Format("The {0} has no config. Check the references on its template, or pass a config when initializing it.",
             ClassName));
}

AbsWorker& AssetBundleSystem::RequireWorker() const {
  if (_worker) return *_worker;
  throw InvalidOperationError(
      "It looks like the AssetBundleSystem has NOT been intialized. Did you call any Initialize method?");
}

}  // namespace Tevo::Vaskor
