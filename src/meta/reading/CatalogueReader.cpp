#include "meta/reading/CatalogueReader.h"

#include "json/JsonApi.h"
#include "meta/data/VaskorGameData.h"
#include "meta/reading/CatalogueMender.h"
#include "platform/console/Console.h"

namespace Tevo::Vaskor::Meta::Data {

using namespace Components::Json;

std::shared_ptr<VaskorGameData> ReadCatalogue(const std::shared_ptr<JsonDict>& document) {
  if (!document) {
    Console::WriteWarning("The game data is no JSON object.");
    return nullptr;
  }
  for (const std::string& fault : MendCatalogue(*document, Strictness::Playable))
    Console::WriteWarning("Left out of the game data: {0}.", fault);
  return JsonApi::ReflectionDeserializeDom<std::shared_ptr<VaskorGameData>>(document);
}

std::shared_ptr<VaskorGameData> ReadCatalogue(std::string_view text) {
  return ReadCatalogue(JsonApi::DeserializeDom(text).ShareDict());
}

}  // namespace Tevo::Vaskor::Meta::Data
