#include "core/text/GameVersion.h"

#include "platform/loop/Application.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Common {

void GameVersion::Describe(TypeBuilder<GameVersion>& type) {
  type.Base<Asset>();
  type.Field("MajorVersion", &GameVersion::MajorVersion);
  type.Field("MinorVersion", &GameVersion::MinorVersion);
  type.Field("PatchVersion", &GameVersion::PatchVersion);
  type.Field("BuildNumber", &GameVersion::BuildNumber);
  type.Field("VersionTag", &GameVersion::VersionTag);
}

std::string GameVersion::GetGameVersion() const {
  const std::string tag = Application::IsDevelopmentBuild() ? "dev" : VersionTag;
  std::string label = GetCleanVersion();
  if (!tag.empty()) label += Format("-{0}", tag);
  if (BuildNumber != 0) label += Format(" ({0})", BuildNumber);
  return label;
}

std::string GameVersion::GetCleanVersion() const {
  return Format(Version::SHORT_VERSION_FORMAT, MajorVersion, MinorVersion, PatchVersion);
}

}  // namespace Tevo::Common
