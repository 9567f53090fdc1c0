#include "net/gamedata/DatasetLoader.h"

#include "net/providers/ReferenceGamedataIdentifierResolver.h"

namespace Tevo::Components::Quarn {

Task<LoadManifestResult> NullDatasetLoader::LoadManifest(ClientIdentifier) {
  co_return LoadManifestResult(LoadDatasetError::Unavailable, "NullDatasetLoader cannot load manifests");
}

Task<LoadDatasetResult> NullDatasetLoader::LoadDataset(ClientIdentifier) {
  co_return LoadDatasetResult(LoadDatasetError::Unavailable, "NullDatasetLoader cannot load data");
}

Task<LoadManifestResult> DatasetLoader::LoadManifest(ClientIdentifier client) {
  const auto provided = co_await ProvideClientManifest(client);
  if (provided.Rejected()) co_return LoadManifestResult(provided.Error(), provided.Message());
  co_return std::make_shared<const ClientManifest>(provided.Value().Manifest);
}

Task<LoadDatasetResult> DatasetLoader::LoadDataset(ClientIdentifier client) {
  const auto provided = co_await ProvideClientManifest(client);
  if (provided.Rejected()) co_return LoadDatasetResult(provided.Error(), provided.Message());
  const auto dataset = std::make_shared<Dataset>();
  dataset->ClientIdentifier = client;
  dataset->ClientManifestAge = provided.Value().Age;
  dataset->ClientManifestRaw = provided.Value().Raw;
  dataset->ClientManifest = provided.Value().Manifest;
  if (_parts.Overrider) dataset->ClientManifest = _parts.Overrider->OverrideManifest(dataset->ClientManifest);
  if (dataset->ClientManifest.Gamedata.empty()) co_return LoadDatasetResult(dataset);
  const LoadDatasetResult whole = co_await LoadGamedata(dataset);
  co_return whole;
}

Task<Result<ProvidedClientManifest, LoadDatasetError>> DatasetLoader::ProvideClientManifest(ClientIdentifier client) {
  _logger.LogFormat(1, "Loading client manifest");
  _logger.LogFormat(1, "-- Client identifier is: {0}", client);
  const ProvideClientManifestResult provided = co_await _parts.ClientManifests->ProvideClientManifest(client);
  if (provided.Resolved()) co_return provided.Value();
  co_return Result<ProvidedClientManifest, LoadDatasetError>(LoadDatasetError::ClientManifest,
                                                             "Could not provide client manifest: {0} ({1})",
                                                             provided.Error(), provided.Message());
}

Task<LoadDatasetResult> DatasetLoader::LoadGamedata(std::shared_ptr<Dataset> dataset) {
  GamedataIdentifier set{dataset->ClientManifest.Game, dataset->ClientManifest.Gamedata};
  if (_parts.Resolver) {
    _logger.LogFormat(1, "Resolving gamedata identifier");
    const ResolveGamedataIdentifierResult resolved = co_await _parts.Resolver->ResolveGamedataIdentifier(set);
    if (resolved.Rejected())
      co_return LoadDatasetResult(LoadDatasetError::GamedataManifest, "Could not resolve gamedata reference: {0} ({1})",
                                  resolved.Error(), resolved.Message());
    set = resolved.Value();
    _logger.LogFormat(1, "-- Gamedata identifier is: {0}", set);
  }

  _logger.LogFormat(1, "Loading gamedata manifest");
  _logger.LogFormat(1, "-- Gamedata identifier is: {0}", set);
  const ProvideGamedataManifestResult manifest = co_await _parts.GamedataManifests->ProvideGamedataManifest(set);
  if (manifest.Rejected())
    co_return LoadDatasetResult(LoadDatasetError::GamedataManifest, "Could not provide gamedata manifest: {0} ({1})",
                                manifest.Error(), manifest.Message());

  _logger.LogFormat(1, "Loading gamedata objects:");
  const auto identifiers = GamedataObjectIdentifier::FromManifest(set, manifest.Value().Manifest);
  std::vector<Task<ProvideGamedataObjectResult>> loads;
  for (const GamedataObjectIdentifier& object : identifiers)
    loads.push_back(_parts.Objects->ProvideGamedataObject(object));
  auto loading = ExecuteParallelAsync(std::move(loads), _parts.MaxConcurrentDownloads);
  const std::vector<ProvideGamedataObjectResult> texts = co_await loading;
  std::vector<GamedataObjects::Entry> objects;
  for (std::size_t index = 0; index < texts.size(); ++index) {
    if (texts[index].Rejected())
      co_return LoadDatasetResult(LoadDatasetError::GamedataObject, "Failed loading object: {0} {1} ({2})",
                                  identifiers[index], texts[index].Error(), texts[index].Message());
    objects.emplace_back(identifiers[index], texts[index].Value());
  }

  dataset->GamedataIdentifier = set;
  dataset->GamedataManifestRaw = manifest.Value().Raw;
  dataset->GamedataManifest = manifest.Value().Manifest;
  dataset->GamedataObjects.emplace(std::move(objects));
  co_return LoadDatasetResult(dataset);
}

}  // namespace Tevo::Components::Quarn
