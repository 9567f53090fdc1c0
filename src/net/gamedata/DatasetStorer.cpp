#include "net/gamedata/DatasetStorer.h"

#include "net/records/Dataset.h"
#include "net/storage/PersistentStorage.h"

namespace Tevo::Components::Quarn {
namespace {

/// A start stages the set that is on the device already; writing it again would only wear the disk.
bool StoreUnlessThere(IStorage& storage, const std::string& key, const std::string& text) {
  const std::optional<Stored> stored = storage.Fetch(key);
  return (stored && stored->Data == text) || storage.Store(key, text);
}

}  // namespace

StoreDatasetResult DatasetStorer::StoreDataset(const Dataset& dataset) {
  const std::lock_guard lock(_storing);
  _logger.LogFormat(1, "Storing dataset");
  if (!dataset.ClientManifest.IsValid()) return {StoreDatasetError::Unknown, "Client manifest is invalid!"};
  const bool hasGamedata = !GamedataIdentifier::IsNullOrEmpty(dataset.GamedataIdentifier);
  if (hasGamedata)
    if (StoreDatasetResult result = StoreGamedata(dataset); result.Rejected()) return result;

  _logger.LogFormat(1, "-- Storing client manifest");
  const std::string key = StorageKey::For(dataset.ClientIdentifier);
  if (!_clientManifestStorage->Store(key, dataset.ClientManifestRaw))
    return {StoreDatasetError::Unknown, "Could not store client manifest"};

  _logger.LogFormat(1, "-- Pruning storage");
  _clientManifestStorage->Prune({key});
  if (hasGamedata) PruneGamedata(dataset);
  return {};
}

StoreDatasetResult DatasetStorer::StoreGamedata(const Dataset& dataset) {
  if (!dataset.GamedataManifest || !dataset.GamedataManifest->IsValid() || !dataset.GamedataObjects)
    return {StoreDatasetError::Unknown, "Gamedata manifest is invalid!"};
  _logger.LogFormat(1, "-- Storing gamedata objects");
  const GamedataObjects& objects = *dataset.GamedataObjects;
  for (const GamedataObjectIdentifier& object : objects.Identifiers())
    if (!StoreUnlessThere(*_gamedataObjectStorage, StorageKey::For(object), *objects[object]))
      return {StoreDatasetError::Unknown, "Could not store gamedata object: {0}", object};
  _logger.LogFormat(1, "-- Storing gamedata manifest");
  if (!StoreUnlessThere(*_gamedataManifestStorage, StorageKey::For(*dataset.GamedataIdentifier),
                        dataset.GamedataManifestRaw))
    return {StoreDatasetError::Unknown, "Could not store gamedata manifest"};
  return {};
}

void DatasetStorer::PruneGamedata(const Dataset& dataset) {
  _gamedataManifestStorage->Prune({StorageKey::For(*dataset.GamedataIdentifier)});
  std::vector<std::string> keys;
  for (const GamedataObjectIdentifier& object : dataset.GamedataObjects->Identifiers())
    keys.push_back(StorageKey::For(object));
  _gamedataObjectStorage->Prune(keys);
}

}  // namespace Tevo::Components::Quarn
