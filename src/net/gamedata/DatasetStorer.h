#pragma once

#include <memory>
#include <mutex>

#include "net/records/NullLogger.h"
#include "net/records/Result.h"

namespace Tevo::Components::Quarn {

enum class StoreDatasetError { None, Unavailable, Unknown };
using StoreDatasetResult = Result<std::monostate, StoreDatasetError>;

class IDatasetStorer {
 public:
  virtual ~IDatasetStorer() = default;
  /// Blocks until all is written: call it on a worker.
  virtual StoreDatasetResult StoreDataset(const Dataset& dataset) = 0;
};

class NullDatasetStorer final : public IDatasetStorer {
 public:
  StoreDatasetResult StoreDataset(const Dataset&) override {
    return {StoreDatasetError::Unavailable, "NullDatasetStorer cannot store data"};
  }
};

/// Writes the objects, then the manifest that lists them, then the client manifest that names it, and only then deletes
/// what is no longer used. So wherever it is stopped, the stored client manifest names a set that is whole.
class DatasetStorer final : public IDatasetStorer {
 public:
  DatasetStorer(std::shared_ptr<IStorage> clientManifestStorage, std::shared_ptr<IStorage> gamedataManifestStorage,
                std::shared_ptr<IStorage> gamedataObjectStorage, IWriteLog* logger = nullptr)
      : _logger(NullLogger::Unless(logger)),
        _clientManifestStorage(std::move(clientManifestStorage)),
        _gamedataManifestStorage(std::move(gamedataManifestStorage)),
        _gamedataObjectStorage(std::move(gamedataObjectStorage)) {}

  StoreDatasetResult StoreDataset(const Dataset& dataset) override;

 private:
  StoreDatasetResult StoreGamedata(const Dataset& dataset);
  void PruneGamedata(const Dataset& dataset);

  IWriteLog& _logger;
  const std::shared_ptr<IStorage> _clientManifestStorage, _gamedataManifestStorage, _gamedataObjectStorage;
  /// One store at a time, or one would prune what another has just written.
  std::mutex _storing;
};

}  // namespace Tevo::Components::Quarn
