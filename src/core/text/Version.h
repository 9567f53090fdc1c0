#pragma once

#include <string>
#include <string_view>

namespace Tevo::Common {

struct Version {
  static constexpr std::string_view SHORT_VERSION_FORMAT = "{0}.{1}.{2}";
  static constexpr std::string_view LONG_VERSION_FORMAT = "{0}.{1}.{2}-{3}";

  Version(int major, int minor, int patch, int build);
  Version(int major, int minor, int patch, std::string tag, int build);
  /// Reads a label such as "1.2.3-beta (45)". Any other text gives a version that is not `Valid`, except that
  /// one beginning with "(" is an OutOfRangeError.
  explicit Version(std::string_view versionString);

  /// Never shows the build number.
  const std::string& ToString() const { return VersionString; }

  int Major = 0;
  int Minor = 0;
  int Patch = 0;
  int Build = 0;
  bool Valid = false;
  std::string Tag;
  std::string VersionString;
};

}  // namespace Tevo::Common
