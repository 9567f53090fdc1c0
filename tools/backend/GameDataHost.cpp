/*
 * Keeps published sets of game data in memory and serves them by path. Publish appends a set; Find
 * answers with the list of the sets, the newest key, a client manifest that points to the newest
 * set, or one file of a set. Older sets stay reachable by their key.
 */
#include "GameDataHost.h"

#include "json/JsonApi.h"
#include "platform/crypto/Digest.h"
#include "platform/text/Clock.h"

namespace Backend {

std::string GameDataHost::Publish(Files files) {
  // Hashed before the move below takes the files away. Without a "manifest.json" at() throws, and
  // no set is added.
  const std::string key = Digest::Sha1Hex(files.at("manifest.json"));
  _sets.push_back({key, std::move(files), Clock::UtcNow()});
  return key;
}

std::optional<std::string> GameDataHost::Find(const std::vector<std::string>& steps,
                                              const std::string& backendUrl) const {
  if (steps.size() == 1 && steps[0] == "latest.json") return ListSets();
  // The branches below call back(), which needs at least one set. The list above works without.
  if (_sets.empty()) return std::nullopt;
  if (steps.size() == 1 && steps[0] == Branch) return _sets.back().Key;
  if (steps.size() == 4 && steps[3] == "manifest.json") {
    const JsonDict services{{"yelko-dev", backendUrl}, {"yelko-staging", backendUrl}, {"yelko-prod", backendUrl}};
    return JsonDict{{"game", "yelko"},     {"version", steps[0]},       {"platform", steps[1]},
                    {"secret", steps[2]},  {"lifecycle", "production"}, {"gamedata", _sets.back().Key},
                    {"services", services}}
        .Serialize();
  }
  // Newest first: of two sets with the same manifest, and so the same key, the later one answers.
  for (auto set = _sets.rbegin(); set != _sets.rend(); ++set)
    if (steps.size() == 2 && set->Key == steps[0] && set->Texts.contains(steps[1])) return set->Texts.at(steps[1]);
  return std::nullopt;
}

std::string GameDataHost::ListSets() const {
  JsonList list;
  for (const Set& set : _sets)
    list.push_back(JsonDict{{"reference", set.Key},
                            {"version", JsonDict::Deserialize(set.Texts.at("manifest.json"))->ValueOr("version")},
                            {"branch", Branch},
                            {"lastModified", DateText(set.Published)}});
  return Tevo::Components::Json::JsonApi::SerializeDom(list);
}

}  // namespace Backend
