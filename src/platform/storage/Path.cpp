/*
 * Takes paths apart and joins them as text, with '/' as the separator. Name and Parent first drop
 * closing separators, so "a/b/" and "a/b" give the same answers. Full is the one that depends on
 * the process, since it starts relative paths at the working folder. StaysInside judges names for
 * JoinInside, and MatchesPattern filters names without regard to folders.
 */
#include "platform/storage/Path.h"

#include <filesystem>

#include "platform/crypto/Cipher.h"
#include "platform/crypto/Encoding.h"

namespace Platform::Path {
namespace {

// The last character always stays, so the root "/" does not become empty.
std::string_view WithoutClosingSeparators(std::string_view path) {
  while (path.size() > 1 && path.back() == Separator) path.remove_suffix(1);
  return path;
}

// Skips UTF-8 continuation bytes, which have the form 10xxxxxx, so a two-byte "é" at index 0 leads
// to index 2.
std::size_t NextCharacter(std::string_view text, std::size_t index) {
  do ++index;
  while (index < text.size() && (text[index] & 0xC0) == 0x80);
  return index;
}

}  // namespace

bool IsRooted(std::string_view path) { return path.starts_with(Separator); }

std::string Join(std::string_view first, std::string_view second) {
  if (first.empty() || IsRooted(second)) return std::string(second);
  std::string joined(first);
  if (!second.empty() && joined.back() != Separator) joined += Separator;
  return joined += second;
}

bool StaysInside(std::string_view relativePath) {
  constexpr std::string_view Separators = "/\\";
  if (relativePath.find_first_of(Separators) == 0 || relativePath.find('\0') != std::string_view::npos) return false;
  for (std::size_t start = 0; start < relativePath.size();) {
    const std::size_t end = std::min(relativePath.find_first_of(Separators, start), relativePath.size());
    // Only a whole step of ".." is refused: "a/../b" fails, while "a..b" passes.
    if (relativePath.substr(start, end - start) == "..") return false;
    start = end + 1;
  }
  return true;
}

std::string JoinInside(std::string_view root, std::string_view relativePath) {
  if (!StaysInside(relativePath))
    throw ArgumentError("The path '" + std::string(relativePath) + "' leaves its folder.");
  return Join(root, relativePath);
}

std::string Name(std::string_view path) {
  path = WithoutClosingSeparators(path);
  // Without a separator rfind gives npos, and adding 1 wraps it to 0, so the whole path is the
  // name.
  return std::string(path.substr(path.rfind(Separator) + 1));
}

std::string Extension(std::string_view path) {
  const std::string name = Name(path);
  const std::size_t dot = name.rfind('.');
  // A closing dot gives no extension, so "a." has none, while ".json" is all extension.
  return dot == std::string::npos || dot + 1 == name.size() ? std::string() : name.substr(dot);
}

std::string Parent(std::string_view path) {
  path = WithoutClosingSeparators(path);
  const std::size_t last = path.rfind(Separator);
  if (last == std::string_view::npos || path.size() == 1) return {};
  // The separator is kept until the trim, so that "/a" gives "/" while "a/b" gives "a".
  return std::string(WithoutClosingSeparators(path.substr(0, last + 1)));
}

std::string Full(std::string_view path) {
  // The ".." steps are resolved as text, without looking whether the step before is a link.
  const std::string full = std::filesystem::absolute(path.empty() ? "." : path).lexically_normal();
  return std::string(WithoutClosingSeparators(full));
}

bool MatchesPattern(std::string_view name, std::string_view pattern) {
  if (pattern == "*.*") return true;
  // On a mismatch the latest star takes one more character; earlier stars never need to.
  std::size_t afterStar = std::string_view::npos;
  std::size_t starEnd = 0;
  std::size_t inPattern = 0;
  for (std::size_t inName = 0; inName < name.size();) {
    const char wanted = inPattern < pattern.size() ? pattern[inPattern] : '\0';
    if (wanted == '*') {
      afterStar = ++inPattern;
      starEnd = inName;
    } else if (wanted == '?' || wanted == name[inName]) {
      inName = wanted == '?' ? NextCharacter(name, inName) : inName + 1;
      ++inPattern;
    } else if (afterStar != std::string_view::npos) {
      // With "*ab" and "abab", the first "ab" matches but leaves text over. The star then takes
      // "a", fails at "b", takes that too, and the last "ab" fits.
      inPattern = afterStar;
      inName = starEnd = NextCharacter(name, starEnd);
    } else {
      return false;
    }
  }
  // The name is used up, so what is left of the pattern may only be stars, which match nothing at
  // all.
  return pattern.find_first_not_of('*', inPattern) == std::string_view::npos;
}

std::string RandomName() { return ToHex(RandomBytes(8)); }

}  // namespace Platform::Path
