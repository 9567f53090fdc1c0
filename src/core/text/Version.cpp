/*
 * Builds versions from numbers or from a label. The constructors that take numbers compose the
 * text from them, while the one that takes a label first cuts off the build number and then splits
 * the rest at dots and dashes.
 */
#include "core/text/Version.h"

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Common {
namespace {

bool TryRead(std::string_view text, int& number) {
  const std::optional<int> parsed = TryParseNumber<int>(text);
  number = parsed.value_or(0);
  return parsed.has_value();
}

/// Cuts " (45)" off the label and returns the 45.
int TakeBuildNumber(std::string_view& label) {
  const std::size_t bracket = label.find('(');
  if (bracket == std::string_view::npos) return 0;
  // At 0 the `bracket - 1` below would wrap around, and substr would keep the whole label.
  if (bracket == 0) throw OutOfRangeError("A version cannot begin with its build number.");
  const int build = TryParseNumber<int>(SplitAtAny(label, "()")[1]).value_or(0);
  // In "1.2.3 (45)" the bracket is at 6, so 5 characters stay and the space goes too.
  label = label.substr(0, bracket - 1);
  return build;
}

}  // namespace

Version::Version(int major, int minor, int patch, int build)
    : Major(major),
      Minor(minor),
      Patch(patch),
      Build(build),
      Valid(true),
      VersionString(Format(SHORT_VERSION_FORMAT, major, minor, patch)) {}

Version::Version(int major, int minor, int patch, std::string tag, int build) : Version(major, minor, patch, build) {
  Tag = std::move(tag);
  VersionString = Format(LONG_VERSION_FORMAT, major, minor, patch, Tag);
}

Version::Version(std::string_view versionString) {
  Build = TakeBuildNumber(versionString);
  const std::vector<std::string> pieces = SplitAtAny(versionString, ".-");
  if (pieces.size() >= 3) {
    // All three are read before they are judged: "1.x.3" is not valid, yet has Major 1 and Patch
    // 3.
    const bool hasMajor = TryRead(pieces[0], Major);
    const bool hasMinor = TryRead(pieces[1], Minor);
    const bool hasPatch = TryRead(pieces[2], Patch);
    Valid = hasMajor && hasMinor && hasPatch;
    if (pieces.size() > 3) Tag = pieces[3];
  }
  // The label has lost its build number by now, so "1.2.3-beta (45)" is shown as "1.2.3-beta".
  VersionString = Valid ? versionString : "0.0.0-invalid (0)";
}

}  // namespace Tevo::Common
