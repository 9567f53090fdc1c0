#pragma once

#include <string>

#include "core/text/Version.h"
#include "platform/objects/Asset.h"

namespace Tevo::Common {

class GameVersion : public Asset {
 public:
  static void Describe(TypeBuilder<GameVersion>& type);

  /// For players: "2.3.1-beta (77)". A development build shows the tag "dev" instead.
  std::string GetGameVersion() const;
  /// For services: "2.3.1".
  std::string GetCleanVersion() const;
  Version GetVersion() const { return {MajorVersion, MinorVersion, PatchVersion, VersionTag, BuildNumber}; }

  int MajorVersion = 0;
  int MinorVersion = 0;
  int PatchVersion = 0;
  int BuildNumber = 0;
  std::string VersionTag;
};

}  // namespace Tevo::Common
