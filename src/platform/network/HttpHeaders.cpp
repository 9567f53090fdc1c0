/*
 * Keeps headers as a plain list that is searched from the front, with names compared regardless of
 * case. Parse reads received lines leniently, while IsWellFormed is the strict check for headers
 * to be sent; neither calls the other.
 */
#include "platform/network/HttpHeaders.h"

#include <algorithm>

#include "platform/text/Text.h"

namespace Platform {
namespace {

bool FitsName(char letter) {
  return IsAsciiLetter(letter) || IsAsciiDigit(letter) || Contains("!#$%&'*+-.^_`|~", {&letter, 1});
}

// A line break would end the header's line early, and a NUL would cut the C string that libcurl is
// given.
bool FitsValue(char letter) { return letter != '\r' && letter != '\n' && letter != '\0'; }

bool DescribesBody(const HttpHeader& header) {
  return StartsWithIgnoringCase(header.Name, "Content-") || EqualsIgnoringCase(header.Name, "Allow") ||
         EqualsIgnoringCase(header.Name, "Expires") || EqualsIgnoringCase(header.Name, "Last-Modified");
}

}  // namespace

std::optional<HttpHeader> HttpHeader::Parse(std::string_view line) {
  const std::size_t colon = line.find(':');
  // The first colon splits the line: "A: b:c" gives "A" and "b:c", while ":b" gives nothing.
  if (colon == 0 || colon == line.npos) return std::nullopt;
  return HttpHeader{std::string(line.substr(0, colon)), std::string(Trim(line.substr(colon + 1), " \t\r\n"))};
}

bool HttpHeader::IsWellFormed() const {
  return !Name.empty() && std::all_of(Name.begin(), Name.end(), FitsName) &&
         std::all_of(Value.begin(), Value.end(), FitsValue);
}

std::optional<std::string> HttpHeaders::Find(std::string_view name) const {
  for (const HttpHeader& header : _headers)
    if (EqualsIgnoringCase(header.Name, name)) return header.Value;
  return std::nullopt;
}

void HttpHeaders::Replace(std::string name, std::string value) {
  // Remove needs the name, so it must run before the name is moved away. The new header goes to
  // the end, not to the old one's place.
  Remove(name);
  Add(std::move(name), std::move(value));
}

void HttpHeaders::Remove(std::string_view name) {
  std::erase_if(_headers, [&](const HttpHeader& header) { return EqualsIgnoringCase(header.Name, name); });
}

HttpHeaders HttpHeaders::WithoutContentHeaders() const {
  HttpHeaders rest = *this;
  std::erase_if(rest._headers, DescribesBody);
  return rest;
}

}  // namespace Platform
