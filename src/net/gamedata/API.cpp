#include "net/gamedata/API.h"

#include "platform/tasks/Workers.h"

namespace Tevo::Components::Quarn {
namespace {

std::shared_ptr<IDatasetLoader> OrNullLoader(std::shared_ptr<IDatasetLoader> loader) {
  return loader ? loader : std::make_shared<NullDatasetLoader>();
}

}  // namespace

API::API(std::shared_ptr<IDatasetStorer> localDataStorer, std::shared_ptr<IDatasetLoader> remoteDataLoader,
         std::shared_ptr<IDatasetLoader> localDataLoader, std::shared_ptr<IDatasetLoader> shippedDataLoader)
    : _localDataStorer(localDataStorer ? localDataStorer : std::make_shared<NullDatasetStorer>()),
      _remoteDataLoader(OrNullLoader(remoteDataLoader)),
      _localDataLoader(OrNullLoader(localDataLoader)),
      _shippedDataLoader(OrNullLoader(shippedDataLoader)) {}

Future<StoreDatasetResult> API::StoreDatasetLocally(SharedDataset dataset) {
  return RunOnWorker([storer = _localDataStorer, dataset] { return storer->StoreDataset(*dataset); });
}

}  // namespace Tevo::Components::Quarn
