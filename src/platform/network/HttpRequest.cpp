/*
 * Turns text and form fields into bytes that fit in a URL. Form escapes names and values one by
 * one before joining them, so a "&" or "=" inside a field is not taken for a separator.
 */
#include "platform/network/HttpRequest.h"

#include "platform/crypto/Encoding.h"
#include "platform/text/Text.h"

namespace Platform {

HttpBody HttpBody::Form(const Dictionary<std::string, std::string>& fields) {
  const auto pair = [](const auto& field) { return EscapeForUrl(field.first) + '=' + EscapeForUrl(field.second); };
  return {"application/x-www-form-urlencoded", Join("&", fields, pair)};
}

std::string EscapeForUrl(std::string_view text) {
  std::string escaped;
  for (const char& letter : text) {
    // Works on bytes, not characters: "é" in UTF-8 becomes "%C3%A9", and a space becomes "%20",
    // not "+".
    const std::string_view byte(&letter, 1);
    if (IsAsciiLetter(letter) || IsAsciiDigit(letter) || Contains("-._~", byte))
      escaped += letter;
    else
      escaped += '%' + ToUpper(ToHex(byte));
  }
  return escaped;
}

}  // namespace Platform
