#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "json/fwd.h"
#include "net/records/ClientManifest.h"
#include "net/records/GamedataManifest.h"
#include "platform/text/TimeSpan.h"

namespace Tevo::Components::Quarn {

/// The texts of one set's objects. It never changes once it is made, so any thread may read it.
class GamedataObjects {
 public:
  using Entry = std::pair<GamedataObjectIdentifier, std::string>;

  explicit GamedataObjects(std::vector<Entry> objects) : _objects(std::move(objects)) {}

  std::vector<GamedataObjectIdentifier> Identifiers() const;
  /// Null for one that is not of this set.
  const std::string* operator[](const GamedataObjectIdentifier& identifier) const;

  /// Every ".json" object under its name; a malformed one is null. The document is the caller's own, because reading
  /// a catalogue takes wrong records out of it.
  std::shared_ptr<Components::Json::JsonDict> Json() const;
  /// Whoever calls it includes json/JsonApi.h.
  template <class T, class Context = Components::Json::JsonContext>
  T DeserializeJson(Context* context = nullptr) const {
    Context standard;
    return (context ? *context : standard).template Deserialize<T>(Json());
  }

 private:
  std::vector<Entry> _objects;
};

/// A client manifest with the whole set that it names. The last four fields are missing when it names none.
struct Dataset {
  /// Only the two texts count.
  bool operator==(const Dataset& other) const {
    return ClientManifestRaw == other.ClientManifestRaw && GamedataManifestRaw == other.GamedataManifestRaw;
  }

  Quarn::ClientIdentifier ClientIdentifier;
  TimeSpan ClientManifestAge;
  /// Exactly as it was provided, whatever an overrider has made of the record.
  std::string ClientManifestRaw;
  Quarn::ClientManifest ClientManifest;

  std::optional<Quarn::GamedataIdentifier> GamedataIdentifier;
  std::string GamedataManifestRaw;
  std::optional<Quarn::GamedataManifest> GamedataManifest;
  std::optional<Quarn::GamedataObjects> GamedataObjects;
};

using SharedDataset = std::shared_ptr<const Dataset>;

}  // namespace Tevo::Components::Quarn
