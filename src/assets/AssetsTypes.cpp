/*
 * Registers the types of the asset code under their text names. RegisterAssetsTypes is the way in:
 * it registers the device types, then those for bundles, then those for choosing and loading
 * characters and cities, and last the pooling types. The two helpers in the middle are private to
 * this code and pair enum values with names before they register the classes.
 */
#include "assets/AssetsTypes.h"

#include "assets/bundles/AssetBundleSystem.h"
#include "assets/configs/CharacterSelectionSystem.h"
#include "assets/configs/CityIconAssetSystem.h"
#include "assets/pooling/PoolComponents.h"
#include "assets/queues/CharacterLoadingQueues.h"
#include "device/DeviceTypes.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo {
namespace Vaskor {

// Ties each setting to a text name. The name is a separate string, so renaming a member does not
// rename the setting, and data that uses the old name goes on matching.
void AbsConfig::Describe(TypeBuilder<AbsConfig>& type) {
  type.Base<Asset>();
  type.Field("AutoCleanEngineAssetBundlesCache", &AbsConfig::AutoCleanEngineAssetBundlesCache);
  type.Field("AutoPreDownloadMarkedAssetBundles", &AbsConfig::AutoPreDownloadMarkedAssetBundles);
  type.Field("LoadDependenciesFirst", &AbsConfig::LoadDependenciesFirst);
  type.Field("EnableStreamingAssetsCheck", &AbsConfig::EnableStreamingAssetsCheck);
  // AbsCachingWorker builds the paths of packaged bundles from this: first this folder, then the
  // platform, then the bundle's name.
  type.Field("StreamingAssetsSubPath", &AbsConfig::StreamingAssetsSubPath);
  type.Field("WebRequestTimeout", &AbsConfig::WebRequestTimeout);
  type.Field("ServerUrl", &AbsConfig::ServerUrl);
}

namespace {

// Covers where bundles come from and how loading them can fail, then the configuration and the
// system themselves.
void RegisterBundleTypes() {
  RegisterEnum<BundlesDeliveryMode>({{"Simulation", BundlesDeliveryMode::Simulation},
                                     {"LocalServer", BundlesDeliveryMode::LocalServer},
                                     {"RemoteServer", BundlesDeliveryMode::RemoteServer},
                                     {"StreamingAssets", BundlesDeliveryMode::StreamingAssets}});
  // A value added to the enum needs its own pair here to have a name. UnknownError is also what
  // AbsCachingWorker gives for a request that it refuses.
  RegisterEnum<ErrorTypes>(
      {{"UnknownError", ErrorTypes::UnknownError},
       {"InvalidRequestFormat", ErrorTypes::InvalidRequestFormat},
       {"LoadingAssetFromBundleFailure", ErrorTypes::LoadingAssetFromBundleFailure},
       {"LoadingAssetBundleFromFileFailure", ErrorTypes::LoadingAssetBundleFromFileFailure},
       {"LoadingAssetBundleFromEngineCachingFailure", ErrorTypes::LoadingAssetBundleFromEngineCachingFailure},
       {"MismatchAssetType", ErrorTypes::MismatchAssetType},
       {"MissingResourceAtPath", ErrorTypes::MissingResourceAtPath},
       {"MissingResourceAtStreamingAssetsPath", ErrorTypes::MissingResourceAtStreamingAssetsPath},
       {"NoAssetBundleManifestAvailable", ErrorTypes::NoAssetBundleManifestAvailable},
       {"NoBundlesMarkedForPreDownloadFound", ErrorTypes::NoBundlesMarkedForPreDownloadFound},
       {"NoBundlesToUpdateOrDownload", ErrorTypes::NoBundlesToUpdateOrDownload},
       {"ReceivedNullAssetBundle", ErrorTypes::ReceivedNullAssetBundle},
       {"DownloaderHttp403Error", ErrorTypes::DownloaderHttp403Error},
       {"DownloaderHttp404Error", ErrorTypes::DownloaderHttp404Error},
       {"DownloaderHttpError", ErrorTypes::DownloaderHttpError},
       {"DownloaderNetworkError", ErrorTypes::DownloaderNetworkError},
       {"DownloaderSslError", ErrorTypes::DownloaderSslError},
       {"DownloaderTimeout", ErrorTypes::DownloaderTimeout}});
  RegisterAll<AbsConfig, AssetBundleSystem>();
  RegisterAssetBundleReferences();
}

// Covers the looks and places that bundles are requested for, the event channel that carries such
// requests, and the systems and queues that load characters and city icons.
void RegisterConfigLoaderTypes() {
  RegisterEnum<OutfitVisualMode>({{"Run", OutfitVisualMode::Run},
                                  {"Menu", OutfitVisualMode::Menu},
                                  {"Idle", OutfitVisualMode::Idle},
                                  {"Thumbnail", OutfitVisualMode::Thumbnail}});
  // The strings are matched as they are spelled here, SeassonToken included, so changing one also
  // means changing the data that holds it.
  RegisterEnum<AssetBundleRequestedPlacement>({{"None", AssetBundleRequestedPlacement::None},
                                               {"Bootstrap", AssetBundleRequestedPlacement::Bootstrap},
                                               {"SwitchCity", AssetBundleRequestedPlacement::SwitchCity},
                                               {"CityIcon", AssetBundleRequestedPlacement::CityIcon},
                                               {"Character", AssetBundleRequestedPlacement::Character},
                                               {"Hoverboard", AssetBundleRequestedPlacement::Hoverboard},
                                               {"SeassonToken", AssetBundleRequestedPlacement::SeassonToken}});
  // The base is named outright, which ties this channel to the data type of its event.
  RegisterDerived<EventChannelAssetBundleRequested, Common::EventChannelOf<AssetBundleRequestedEventData>>();
  RegisterAll<CharacterSelectionSystem, CityIconAssetSystem, CityIconConfiguration>();
  RegisterAll<CharacterIdlesLoadingQueue, CharacterThumbnailLoadingQueue>();
}

}  // namespace
}  // namespace Vaskor

// Device types go first and pooling types last; keep new groups in a place where the types that
// they build on are already registered.
void RegisterAssetsTypes() {
  RegisterDeviceTypes();
  Vaskor::RegisterBundleTypes();
  Vaskor::RegisterConfigLoaderTypes();
  Components::Pooling::RegisterPoolingTypes();
}

}  // namespace Tevo
