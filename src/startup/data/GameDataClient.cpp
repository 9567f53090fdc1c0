#include "startup/data/GameDataClient.h"

#include <algorithm>

#include "analytics/AnalyticsWrapper.h"
#include "core/text/GameVersion.h"
#include "device/DebugGameSettings.h"
#include "json/dom/JsonDict.h"
#include "meta/reading/CatalogueReader.h"
#include "net/ServerSettings.h"
#include "net/gamedata/APIProvider.h"
#include "platform/console/Console.h"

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
  const auto isMalformed = [](const auto& section) { return section.second.IsNull(); };
  if (document->empty() || std::any_of(document->begin(), document->end(), isMalformed)) return nullptr;
  try {
    return Meta::Data::ReadCatalogue(document);
  } catch (const Error& error) {
    Console::WriteWarning("The game data cannot be read: {0}", error);
    return nullptr;
  }
}

void ReportVersion(const Quarn::Dataset& dataset) {
  Analytics::AnalyticsWrapper::SetGameDataVersion(dataset.GamedataManifest ? dataset.GamedataManifest->Version
                                                                           : dataset.ClientManifest.Version);
}

}  // namespace Tevo::Vaskor::GameDataClient
