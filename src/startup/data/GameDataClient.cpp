#include "startup/data/GameDataClient.h"

#include "analytics/AnalyticsWrapper.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "json/dom/JsonDict.h"
#include "meta/reading/CatalogueReader.h"
#include "net/ServerSettings.h"
#include "net/gamedata/APIProvider.h"
#include "platform/console/Console.h"
#include "platform/tasks/Task.h"
#include "platform/tasks/Workers.h"

namespace Tevo::Vaskor::GameDataClient {

Quarn::ClientIdentifier Identity(const Common::GameVersion& version, const ServerSettings& settings) {
  return {Game, version.GetCleanVersion(), ClientPlatform, settings.ClientSecret};
}

std::string MetaServiceUrl(const DebugGameSettings& settings, const Quarn::ClientManifest* manifest) {
  if (settings.UseLocalMetaServer()) return settings.LocalMetaServerUrl;
  return manifest ? manifest->Services.ValueOr(Quarn::APIProvider::ProductionService) : "";
}

std::shared_ptr<Meta::Data::VaskorGameData> Parse(const Quarn::Dataset& dataset) {
  if (!dataset.GamedataObjects) return nullptr;
  const auto document = dataset.GamedataObjects->Json();
  for (const auto& [name, section] : *document) {
    if (!section.IsNull()) continue;
    Console::WriteWarning("The section {0} of the game data is no JSON.", name);
    return nullptr;
  }
  try {
    const auto catalogue = Meta::Data::ReadCatalogue(document);
    const std::string lack = Meta::Data::FindLack(*catalogue);
    if (lack.empty()) return catalogue;
    Console::WriteWarning("The game cannot run without {0}, which the game data lacks.", lack);
    return nullptr;
  } catch (const Error& error) {
    Console::WriteWarning("The game data cannot be read: {0}", error);
    return nullptr;
  }
}

Task<bool> IsPlayable(Quarn::SharedDataset dataset) {
  if (!dataset->GamedataObjects) co_return true;
  const auto parsing = RunOnWorker([dataset] { return Parse(*dataset) != nullptr; });
  const bool isPlayable = co_await parsing;
  co_return isPlayable;
}

void ReportVersion(const Quarn::Dataset& dataset) {
  Analytics::AnalyticsWrapper::SetGameDataVersion(dataset.GamedataManifest ? dataset.GamedataManifest->Version
                                                                           : dataset.ClientManifest.Version);
}

}  // namespace Tevo::Vaskor::GameDataClient
