/*
 * Connects the configuration loaders to the one asset-bundle system. The calls go straight to its
 * instance, apart from the checks that unloading and loading need first.
 */
#include "assets/configs/AssetBundleSubSystem.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void AssetBundleSubSystem::Describe(TypeBuilder<AssetBundleSubSystem>& type) {
  type.Base<Asset>();
  type.Field("_assetBundleRequestedEvent", &AssetBundleSubSystem::_assetBundleRequestedEvent);
}

bool AssetBundleSubSystem::WillTriggerDownload(const std::string& bundle) {
  return AssetBundleSystem::Instance()->WillTriggerDownload(bundle);
}

void AssetBundleSubSystem::UnloadBundle(const std::string& bundle, bool force) {
  if (!AssetBundleSystem::IsShuttingDown()) AssetBundleSystem::Instance()->UnloadAssetBundle(bundle, force, false);
}

AssetBundleSystem* AssetBundleSubSystem::InitializedSystem() {
  // Asked before the instance is used: null makes LoadAsset answer with an error at once instead
  // of waiting.
  if (!AssetBundleSystem::IsInstantiated()) return nullptr;
  AssetBundleSystem* system = AssetBundleSystem::Instance();
  return system->IsInitialized() ? system : nullptr;
}

}  // namespace Tevo::Vaskor
