#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "net/fwd.h"

namespace Tevo::Vaskor {

/// A client manifest's reference to its game data, as the branch and version that the debug screens show.
class GamedataReferenceIdentifier {
 public:
  static constexpr const char* DefaultBranch = "master";
  static constexpr const char* DevelopBranch = "develop";

  /// The reference is a SHA-1 or "branch/version". Any other is an error line, and has no branch.
  GamedataReferenceIdentifier(const std::string& reference, const std::string& version);

  static GamedataReferenceIdentifier Empty() { return {"", ""}; }
  static bool IsValidSHA1(std::string_view text);
  static bool Equals(const GamedataReferenceIdentifier& a, const GamedataReferenceIdentifier& b) {
    return a._branch == b._branch && a._version == b._version;
  }

  const std::optional<std::string>& Branch() const { return _branch; }
  const std::optional<std::string>& Version() const { return _version; }
  /// Only when it is a SHA-1.
  const std::optional<std::string>& Reference() const { return _reference; }
  std::string ToString() const { return _branch.value_or("") + '/' + _version.value_or(""); }

 private:
  std::optional<std::string> _branch, _version, _reference;
};

}  // namespace Tevo::Vaskor
