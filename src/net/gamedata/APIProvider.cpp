#include "net/gamedata/APIProvider.h"

#include "net/ServerSettings.h"
#include "net/gamedata/API.h"
#include "net/providers/BuiltinProviders.h"
#include "net/providers/PrioritizedProviders.h"
#include "net/providers/ReferenceGamedataIdentifierResolver.h"
#include "net/providers/StoredProviders.h"
#include "net/storage/PersistentStorage.h"
#include "platform/network/HttpClient.h"
#include "platform/storage/AppFolders.h"

namespace Tevo::Components::Quarn {
namespace {

template <class Chain, class... Provider>
std::shared_ptr<Chain> FirstOf(const std::shared_ptr<Provider>&... providers) {
  return std::make_shared<Chain>(typename Chain::Providers{providers...});
}

}  // namespace

APIProvider::APIProvider(const Vaskor::ServerSettings& settings)
    : BuiltinServices{{"yelko-dev", settings.DevelopmentUrl},
                      {"yelko-staging", settings.StagingUrl},
                      {ProductionService, settings.ProductionUrl}},
      GamedataObjectsEncryptionEnabled(!settings.ObjectEncryptionKey.empty()),
      GamedataObjectsEncryptionKey(settings.ObjectEncryptionKey),
      HostnameManifest(settings.ManifestHost),
      HostnameGamedata(settings.GamedataHost),
      HostnameGamedataReference(settings.ReferenceHost) {}

std::shared_ptr<API> APIProvider::ProvideAPI(IWriteLog* logger, std::shared_ptr<HttpClient> httpClient,
                                             std::shared_ptr<IClientManifestOverrider> overrider,
                                             bool referenceEnable) {
  using std::make_shared;
  using Host = DownloadingProvider::Configuration;
  if (_api) return _api;

  const auto downloader =
      make_shared<HttpClientDownloader>(httpClient ? httpClient : make_shared<HttpClient>(), logger,
                                        HttpClientDownloader::Configuration{TimeSpan::FromSeconds(20)});
  std::shared_ptr<IGamedataIdentifierResolver> resolver;
  if (referenceEnable)
    resolver = make_shared<ReferenceGamedataIdentifierResolver>(downloader, logger, Host{HostnameGamedataReference});

  const auto source = MakeBuiltinSource(logger);
  const auto builtinClient = make_shared<BuiltinClientManifestProvider>(source, logger, BuiltinServices);
  const auto builtinSet = make_shared<BuiltinGamedataManifestProvider>(source, logger);
  const auto builtinObjects = make_shared<BuiltinGamedataObjectProvider>(source, logger);

  const std::string root = AppFolders::Persistent(PersistantStoragePrefix);
  const auto clientStorage = make_shared<PersistentStorage>(root + "/client/manifest", nullptr, logger);
  const auto setStorage = make_shared<PersistentStorage>(root + "/gamedata/manifest", nullptr, logger);
  const auto objectStorage = make_shared<PersistentStorage>(root + "/gamedata/object", MakeEncrypter(logger), logger);
  const auto storedClient = make_shared<StoredClientManifestProvider>(clientStorage, logger);
  const auto storedSet = make_shared<StoredGamedataManifestProvider>(setStorage, logger);
  const auto storedObjects = make_shared<StoredGamedataObjectProvider>(objectStorage, logger);

  const DatasetLoader::Parts shipped{builtinClient, builtinSet, builtinObjects,
                                     nullptr,       nullptr,    ConcurrentTaskOffline};
  const DatasetLoader::Parts local{FirstOf<PrioritizedClientManifestProvider>(storedClient, builtinClient),
                                   FirstOf<PrioritizedGamedataManifestProvider>(storedSet, builtinSet),
                                   FirstOf<PrioritizedGamedataObjectProvider>(storedObjects, builtinObjects),
                                   overrider,
                                   resolver,
                                   ConcurrentTaskOffline};
  const DatasetLoader::Parts remote{
      make_shared<DownloadingClientManifestProvider>(downloader, logger, Host{HostnameManifest}),
      FirstOf<PrioritizedGamedataManifestProvider>(
          builtinSet, storedSet,
          make_shared<DownloadingGamedataManifestProvider>(downloader, logger, Host{HostnameGamedata})),
      FirstOf<PrioritizedGamedataObjectProvider>(
          builtinObjects, storedObjects,
          make_shared<DownloadingGamedataObjectProvider>(downloader, logger, Host{HostnameGamedata})),
      overrider,
      resolver,
      MaxConcurrentDownloads};

  _api = make_shared<API>(make_shared<DatasetStorer>(clientStorage, setStorage, objectStorage, logger),
                          HostnameManifest.empty() ? nullptr : make_shared<DatasetLoader>(remote, logger),
                          make_shared<DatasetLoader>(local, logger), make_shared<DatasetLoader>(shipped, logger));
  return _api;
}

std::shared_ptr<IBuiltinGamedataProvider> APIProvider::MakeBuiltinSource(IWriteLog* logger) const {
  if (BuiltinGamedataKind == BuiltinGamedataKind::StreamingAssets)
    return std::make_shared<StreamingAssetsBuiltinGamedataProvider>(BuiltinGamedataPath, logger);
  if (BuiltinGamedataKind == BuiltinGamedataKind::Resources)
    return std::make_shared<ResourcesBuiltinGamedataProvider>(BuiltinGamedataPath, logger);
  return std::make_shared<NullBuiltinGamedataProvider>();
}

std::shared_ptr<IEncrypter> APIProvider::MakeEncrypter(IWriteLog* logger) const {
  if (!GamedataObjectsEncryptionEnabled) return nullptr;
  if (const auto key = AES256Encrypter::EncryptionKey::Decode(GamedataObjectsEncryptionKey))
    return std::make_shared<AES256Encrypter>(*key, logger);
  // Only the length is logged: a key with a typing mistake still gives most of the right one away.
  NullLogger::Unless(logger).LogErrorFormat("Invalid gamedata object encryption key: {0}",
                                            Format("<{0} characters>", GamedataObjectsEncryptionKey.size()));
  NullLogger::Unless(logger).LogErrorFormat("No encryption will be used");
  return nullptr;
}

}  // namespace Tevo::Components::Quarn
