#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "backend/Endpoints.h"

namespace Backend {

/// Plays the three hosts of the game data (client manifests, sets, references) and the list of the sets.
class GameDataHost {
 public:
  /// By file name; "manifest.json" is among them.
  using Files = std::map<std::string, std::string>;

  /// The reference that names the newest set.
  static constexpr std::string_view Branch = "master";

  /// From now on client manifests name this set. Gives its key, the SHA-1 of its manifest.
  std::string Publish(Files files);
  /// The text at a path below "/v1.0/yelko/", given as its steps.
  std::optional<std::string> Find(const std::vector<std::string>& steps, const std::string& backendUrl) const;

 private:
  struct Set {
    std::string Key;
    Files Texts;
    DateTime Published;
  };

  std::string ListSets() const;

  /// Oldest first.
  std::vector<Set> _sets;
};

}  // namespace Backend
