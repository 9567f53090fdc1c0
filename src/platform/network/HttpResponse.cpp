/*
 * Builds the head of a response line by line, and turns its body into text. A status line replaces
 * status, reason and headers, and later lines add to them, so lines must come in the order of
 * arrival.
 */
#include "platform/network/HttpResponse.h"

#include "platform/text/CharacterSets.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

/// "iso-8859-1" of "text/plain; charset=iso-8859-1".
std::string CharacterSetOf(std::string_view contentType) {
  constexpr std::string_view Parameter = "charset=";
  // Lower case serves the comparison alone; the name is returned as it was written, without
  // quotes.
  for (const std::string& part : Split(contentType, ';'))
    if (const std::string_view parameter = Trim(part); ToLower(parameter).starts_with(Parameter))
      return std::string(Trim(parameter.substr(Parameter.size()), "\" "));
  return {};
}

/// Takes the text up to the next space, and that space, off a line.
std::string_view TakeWord(std::string_view& line) {
  // Without a space, find gives npos, so the whole line is the word and nothing remains.
  const std::string_view word = line.substr(0, line.find(' '));
  line = TrimStart(line.substr(word.size()), " ");
  return word;
}

}  // namespace

std::string HttpResponse::Text() const {
  return DecodeText(Bytes, CharacterSetOf(Headers.Find("Content-Type").value_or("")));
}

void HttpResponse::ReadHeadLine(std::string_view line) {
  line = TrimEnd(line, "\r\n");
  if (line.starts_with("HTTP/")) {
    // Of "HTTP/1.1 404 Not Found", the first word is dropped, 404 becomes the status and "Not
    // Found" the reason.
    TakeWord(line);
    Status = TryParseNumber<int>(TakeWord(line)).value_or(0);
    Reason = line;
    Headers = {};
  } else if (std::optional<HttpHeader> header = HttpHeader::Parse(line)) {
    Headers.Add(std::move(header->Name), std::move(header->Value));
  }
}

}  // namespace Platform
