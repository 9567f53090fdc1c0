#pragma once

#include <memory>

#include "net/gamedata/DatasetLoader.h"
#include "net/gamedata/DatasetStorer.h"

namespace Tevo::Components::Quarn {

/// The front of the game-data client. It must outlive the loads that it has begun. A part that is not given refuses
/// every call.
class API {
 public:
  explicit API(std::shared_ptr<IDatasetStorer> localDataStorer = nullptr,
               std::shared_ptr<IDatasetLoader> remoteDataLoader = nullptr,
               std::shared_ptr<IDatasetLoader> localDataLoader = nullptr,
               std::shared_ptr<IDatasetLoader> shippedDataLoader = nullptr);

  // From the device, else from the package; never from the network.
  Task<LoadManifestResult> LoadLocalManifest(ClientIdentifier client) { return _localDataLoader->LoadManifest(client); }
  Task<LoadDatasetResult> LoadLocalDataset(ClientIdentifier client) { return _localDataLoader->LoadDataset(client); }
  /// From the package alone, for when the device's set is damaged.
  Task<LoadDatasetResult> LoadShippedDataset(ClientIdentifier client) {
    return _shippedDataLoader->LoadDataset(client);
  }
  // The client manifest comes from the service; of the rest, only what is neither shipped nor stored.
  Task<LoadManifestResult> LoadRemoteManifest(ClientIdentifier client) {
    return _remoteDataLoader->LoadManifest(client);
  }
  Task<LoadDatasetResult> LoadRemoteDataset(ClientIdentifier client) { return _remoteDataLoader->LoadDataset(client); }
  /// On a worker, which goes on when nobody waits for it.
  Future<StoreDatasetResult> StoreDatasetLocally(SharedDataset dataset);

 private:
  const std::shared_ptr<IDatasetStorer> _localDataStorer;
  const std::shared_ptr<IDatasetLoader> _remoteDataLoader, _localDataLoader, _shippedDataLoader;
};

}  // namespace Tevo::Components::Quarn
