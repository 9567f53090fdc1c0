#pragma once

#include "assets/bundles/AbsConfig.h"
#include "assets/bundles/AbsRequest.h"
#include "assets/bundles/AssetBundleReference.h"
#include "core/singletons/SingletonComponent.h"
#include "platform/content/Scenes.h"

namespace Tevo::Vaskor {

/// The one way to content in bundles. Failed loads are reported through their request, never thrown; one that can be
/// decided at once completes, callback included, before the call returns.
/// Using it before it has been initialised throws InvalidOperationError.
class AssetBundleSystem : public Components::Utilities::SingletonComponent<AssetBundleSystem> {
 public:
  using Request = std::shared_ptr<AbsRequest>;
  using Callback = AbsRequest::OnCompletedCallback;

  static constexpr const char* ClassName = "AssetBundleSystem";
  static constexpr std::string_view PreDownloadBundlesListFilename = "BundlesToPreDownload.dat";
  static void Describe(TypeBuilder<AssetBundleSystem>& type);

  AssetBundleSystem();
  ~AssetBundleSystem() override;

  /// `Simulation` until the system has been initialised.
  static Vaskor::BundlesDeliveryMode BundlesDeliveryMode();
  const Handle<AbsConfig>& Config() const { return _config; }
  bool LoadDependenciesFirst() const { return _config && _config->LoadDependenciesFirst; }
  bool IsInitialized() const override { return SingletonComponent::IsInitialized() && _isSystemInitialized; }

  /// A given config replaces the template's. Throws when there is no config or no manifest; it may be tried again.
  void Initialize(AbsConfig* config = nullptr, const std::string& serverUrl = {});
  /// The callback hears whether it has succeeded. It is not called when the system is initialised already.
  void InitializeAsync(const Action<bool>& callback, AbsConfig* config = nullptr, const std::string& serverUrl = {});
  Task<> UpdateToLatestManifestAsync(std::string sha1);
  void SetServerUrl(const std::string& serverUrl);

  /// A component type loads the template, and `GetAsset` gives the component on its root.
  Request LoadAssetAsync(const std::string& bundleName, const std::string& assetName, const TypeInfo* type,
                         const Callback& callback = {});
  Request LoadAssetAsync(const std::string& bundleName, const std::string& variant, const std::string& assetName,
                         const TypeInfo* type, const Callback& callback = {});
  Request LoadAssetAsync(const AssetBundleReference& reference, const Callback& callback = {});
  template <class T>
  Request LoadAssetAsync(const std::string& bundleName, const std::string& assetName, const Callback& callback = {}) {
    return LoadAssetAsync(bundleName, assetName, &TypeOf<T>(), callback);
  }
  template <class T>
  Request LoadAssetAsync(const std::string& bundleName, const std::string& variant, const std::string& assetName,
                         const Callback& callback = {}) {
    return LoadAssetAsync(bundleName, variant, assetName, &TypeOf<T>(), callback);
  }

  /// Opens the bundle and its dependencies.
  Request LoadAssetBundleAsync(const std::string& bundleName, const std::string& variant = {},
                               const Callback& callback = {});

  Request LoadSceneAsync(const std::string& bundleName, const std::string& sceneName, LoadSceneMode mode,
                         const Callback& callback = {});
  Request LoadSceneAsync(const std::string& bundleName, const std::string& variant, const std::string& sceneName,
                         LoadSceneMode mode, const Callback& callback = {});
  Request LoadSceneAsync(const SceneAssetBundleReference& reference, LoadSceneMode mode, const Callback& callback = {});

  /// The atlas also goes to all sprites that wait for `tag`; an empty tag stands for the asset's name.
  Request LoadSpriteAtlasAsync(const std::string& bundleName, const std::string& assetName, const std::string& tag,
                               const Callback& callback = {});
  Request LoadSpriteAtlasAsync(const std::string& bundleName, const std::string& variant, const std::string& assetName,
                               const std::string& tag, const Callback& callback = {});
  Request LoadSpriteAtlasAsync(const SpriteAtlasAssetBundleReference& reference, const std::string& tag,
                               const Callback& callback = {});

  // With nothing to download these succeed at once.
  Request PreDownloadMarkedBundlesAsync(const Callback& callback = {});
  Request UpdateAllBundlesAsync(const Callback& callback = {});
  bool WillTriggerDownload(const std::string& bundleName);
  void CleanAssetBundlesCache();

  /// Releases the bundle's hold on its dependencies, then unloads what nothing refers to. Force also unloads what is
  /// still referred to, and destroys its assets. True when the bundle itself was unloaded.
  bool UnloadAssetBundle(const std::string& bundleName, bool forceUnloadBundle, bool forceUnloadDependencies);
  bool UnloadAssetBundle(const std::string& bundleName, const std::string& variant, bool forceUnloadBundle,
                         bool forceUnloadDependencies);

  /// Drops the reference that one successful load has added.
  void DereferenceBundledAsset(const std::string& bundleName, const std::string& assetName);
  /// The same in every bundle.
  void DereferenceBundledAsset(const std::string& assetName) { DereferenceBundledAsset("", assetName); }
  void DereferenceBundledAsset(const AssetBundleReference& reference);
  template <class T>
  void DereferenceBundledAsset(const BundledAsset<T>& asset) {
    DereferenceBundledAsset(BundleNameWithVariant(asset.AssetBundleName, asset.AssetBundleVariant), asset.AssetName);
  }

  /// The folder of the current set of bundles on the server.
  std::string QuarnHash;

 protected:
  void SubclassInitialize() override;
  void ReleaseOnDestroy() override;

 private:
  void InitializeInternal(AbsConfig* config, const std::string& serverUrl);
  Task<> InitializeRoutine(Handle<AbsConfig> config, std::string serverUrl);
  Task<> PrepareWorker(Handle<AbsConfig> config, std::string serverUrl);
  bool HasManifest() const;
  AbsConfig& RequireConfig() const;
  AbsWorker& RequireWorker() const;

  Request Run(std::shared_ptr<LoaderRunner> runner, const Callback& callback);
  Request Refuse(std::string error, const std::string& bundleName, const std::string& assetName,
                 const Callback& callback);

  Handle<AbsConfig> _config;
  std::unique_ptr<AbsWorker> _worker;
  bool _initializing = false;
  bool _isSystemInitialized = false;
  std::unique_ptr<BundledSpriteAtlasesHelper> _spriteAtlasHelper;
  Event<bool> _initCallback;
};

}  // namespace Tevo::Vaskor
