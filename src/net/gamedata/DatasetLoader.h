#pragma once

#include <memory>
#include <vector>

#include "net/providers/Provider.h"
#include "net/records/Dataset.h"

namespace Tevo::Components::Quarn {

class IGamedataIdentifierResolver;

enum class LoadDatasetError { None, ClientManifest, GamedataManifest, GamedataObject, Unavailable, Unknown };
using LoadManifestResult = Result<std::shared_ptr<const ClientManifest>, LoadDatasetError>;
using LoadDatasetResult = Result<SharedDataset, LoadDatasetError>;

class IDatasetLoader {
 public:
  virtual ~IDatasetLoader() = default;
  /// The client manifest alone, without any override.
  virtual Task<LoadManifestResult> LoadManifest(ClientIdentifier client) = 0;
  /// The whole set, or nothing of it.
  virtual Task<LoadDatasetResult> LoadDataset(ClientIdentifier client) = 0;
};

class NullDatasetLoader final : public IDatasetLoader {
 public:
  Task<LoadManifestResult> LoadManifest(ClientIdentifier client) override;
  Task<LoadDatasetResult> LoadDataset(ClientIdentifier client) override;
};

/// Asks its providers for the client manifest, for the set that this names, and for the objects of that set.
/// Its providers decide whether that means the device or the service.
class DatasetLoader final : public IDatasetLoader {
 public:
  struct Parts {
    std::shared_ptr<IClientManifestProvider> ClientManifests;
    std::shared_ptr<IGamedataManifestProvider> GamedataManifests;
    std::shared_ptr<IGamedataObjectProvider> Objects;
    // Both may be null.
    std::shared_ptr<IClientManifestOverrider> Overrider;
    std::shared_ptr<IGamedataIdentifierResolver> Resolver;
    /// Objects that load at once.
    int MaxConcurrentDownloads = 5;
  };

  explicit DatasetLoader(Parts parts, IWriteLog* logger = nullptr)
      : _parts(std::move(parts)), _logger(NullLogger::Unless(logger)) {}

  Task<LoadManifestResult> LoadManifest(ClientIdentifier client) override;
  Task<LoadDatasetResult> LoadDataset(ClientIdentifier client) override;

  /// Starts the operations in order, with at most `limit` under way, and gives their results in that order.
  /// One that throws fails the call, but only when all that were started have ended.
  template <class T>
  static Task<std::vector<T>> ExecuteParallelAsync(std::vector<Task<T>> operations, int limit);

 private:
  /// Runs one operation at a time, always the next that nobody has begun.
  template <class T>
  static Task<> ExecuteNext(std::vector<Task<T>>& operations, std::size_t& next, std::vector<T>& results);
  Task<Result<ProvidedClientManifest, LoadDatasetError>> ProvideClientManifest(ClientIdentifier client);
  Task<LoadDatasetResult> LoadGamedata(std::shared_ptr<Dataset> dataset);

  const Parts _parts;
  IWriteLog& _logger;
};

template <class T>
Task<std::vector<T>> DatasetLoader::ExecuteParallelAsync(std::vector<Task<T>> operations, int limit) {
  if (limit < 1) throw ArgumentError("Must be a positive number (limit)");
  std::vector<T> results(operations.size());
  std::size_t next = 0;
  std::vector<Task<>> lanes;
  for (int lane = 0; lane < limit; ++lane) lanes.push_back(ExecuteNext(operations, next, results));
  Task<> all = WaitAll(std::move(lanes));
  co_await all;
  co_return results;
}

template <class T>
Task<> DatasetLoader::ExecuteNext(std::vector<Task<T>>& operations, std::size_t& next, std::vector<T>& results) {
  while (next < operations.size()) {
    const std::size_t index = next++;
    Task<T> operation = std::move(operations[index]);
    T result = co_await operation;
    results[index] = std::move(result);
  }
}

}  // namespace Tevo::Components::Quarn
