/*
 * Joins path segments onto an address, once the address has passed a check of its form.
 */
#include "core/text/UriExtensions.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/fwd.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Utilities::UriExtensions {
namespace {

bool IsSchemeCharacter(char character) {
  return IsAsciiLetter(character) || IsAsciiDigit(character) || character == '+' || character == '-' ||
         character == '.';
}

bool IsAbsolute(std::string_view uri) {
  const std::size_t schemeEnd = uri.find("://");
  return schemeEnd != uri.npos && IsAsciiLetter(uri[0]) &&
         std::all_of(uri.begin(), uri.begin() + schemeEnd, IsSchemeCharacter) &&
         uri.find_first_not_of('/', schemeEnd + 1) != uri.npos;
}

}  // namespace

std::string Append(std::string_view uri, std::initializer_list<std::string_view> paths) {
  if (!IsAbsolute(uri)) throw FormatError(Format("'{0}' is not an absolute address.", uri));
  std::string joined(uri);
  for (const std::string_view path : paths) joined = Format("{0}/{1}", TrimEnd(joined, "/"), TrimStart(path, "/"));
  return joined;
}

}  // namespace Tevo::Components::Utilities::UriExtensions
