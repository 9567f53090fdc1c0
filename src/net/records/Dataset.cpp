/*
 * Looks up the texts of a gamedata set and gathers its JSON objects into one document.
 */
#include "net/records/Dataset.h"

#include "json/JsonApi.h"

namespace Tevo::Components::Quarn {

std::vector<GamedataObjectIdentifier> GamedataObjects::Identifiers() const {
  std::vector<GamedataObjectIdentifier> identifiers;
  for (const Entry& object : _objects) identifiers.push_back(object.first);
  return identifiers;
}

// A linear search in which the first match wins. The pointer leads into this object and is valid
// only as long as it lives.
const std::string* GamedataObjects::operator[](const GamedataObjectIdentifier& identifier) const {
  for (const auto& [known, text] : _objects)
    if (known == identifier) return &text;
  return nullptr;
}

// Parses again on each call, so every caller gets a separate tree. The filter looks at File, but
// the entry is stored under Name.
std::shared_ptr<Components::Json::JsonDict> GamedataObjects::Json() const {
  const auto root = Components::Json::JsonDict::EmptyDict();
  for (const auto& [identifier, text] : _objects)
    if (identifier.File.ends_with(".json")) root->Set(identifier.Name, Components::Json::JsonApi::DeserializeDom(text));
  return root;
}

}  // namespace Tevo::Components::Quarn
