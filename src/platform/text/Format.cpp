/*
 * Fills the placeholders of a format text, such as "{0,-8:D3}", with arguments. TryFormatList
 * copies the text between braces, has ParsePlaceholder read each placeholder, lets the argument
 * append itself and then pads the result. Anything malformed makes it return nullopt. FormatList
 * turns that failure into the unchanged format, so its callers get a text either way.
 */
#include "platform/text/Format.h"

#include <charconv>

#include "platform/text/Unicode.h"

namespace Platform {
namespace {

/// Formats come from translations and from the server; none may ask for megabytes of spaces.
constexpr int WidestPlaceholder = 10'000;

struct Placeholder {
  std::size_t Index = 0;
  int Width = 0;  // Negative: aligned left.
  // A view into the format, whose characters must outlive the placeholder.
  std::string_view Pattern;
};

void SkipSpaces(std::string_view& text) {
  while (text.starts_with(' ')) text.remove_prefix(1);
}

template <class T>
bool TakeNumber(std::string_view& text, T& number) {
  // Accepts neither leading spaces nor a plus sign, and no minus for the unsigned index, so "{ 0}"
  // and "{-1}" are refused.
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  text.remove_prefix(end - text.data());
  SkipSpaces(text);
  return error == std::errc();
}

/// Reads what stands between the braces.
std::optional<Placeholder> ParsePlaceholder(std::string_view inside) {
  Placeholder placeholder;
  if (inside.find('{') != inside.npos || !TakeNumber(inside, placeholder.Index)) return std::nullopt;
  if (inside.starts_with(',')) {
    inside.remove_prefix(1);
    SkipSpaces(inside);
    if (!TakeNumber(inside, placeholder.Width)) return std::nullopt;
    // This limit also keeps std::abs in Pad clear of the one int that has no positive counterpart.
    if (placeholder.Width < -WidestPlaceholder || placeholder.Width > WidestPlaceholder) return std::nullopt;
  }
  if (inside.empty()) return placeholder;
  if (inside.front() != ':') return std::nullopt;
  placeholder.Pattern = inside.substr(1);
  return placeholder;
}

/// Pads the end of the text, from `start` on, to the width.
void Pad(std::string& text, std::size_t start, int width) {
  // Measured by Utf16Length and not in bytes. "42" at width 5 gets three spaces in front, at -5
  // three behind; a longer text is not cut.
  const int lacking = std::abs(width) - static_cast<int>(Utf16Length(std::string_view(text).substr(start)));
  if (lacking > 0) text.insert(width < 0 ? text.size() : start, lacking, ' ');
}

}  // namespace

std::optional<std::string> TryFormatList(std::string_view format, std::span<const FormatArgument> arguments,
                                         const NumberSymbols& symbols) {
  std::string text;
  text.reserve(format.size() + 8 * arguments.size());
  for (std::size_t brace; (brace = format.find_first_of("{}")) != format.npos;) {
    text += format.substr(0, brace);
    format.remove_prefix(brace);
    // Doubled braces stand for one, so "{{0}}" comes out as "{0}" and no argument is read.
    if (format.starts_with("{{") || format.starts_with("}}")) {
      text += format.front();
      format.remove_prefix(2);
      continue;
    }
    const std::size_t closing = format.find('}');
    // The format now begins with the brace that was found, so a closing one at 0 has no opening
    // partner.
    if (closing == 0 || closing == format.npos) return std::nullopt;
    const std::optional<Placeholder> placeholder = ParsePlaceholder(format.substr(1, closing - 1));
    if (!placeholder || placeholder->Index >= arguments.size()) return std::nullopt;

    // The argument writes straight into the text, so Pad needs to know where it began.
    const std::size_t start = text.size();
    if (!arguments[placeholder->Index].AppendTo(text, placeholder->Pattern, symbols)) return std::nullopt;
    if (placeholder->Width != 0) Pad(text, start, placeholder->Width);
    format.remove_prefix(closing + 1);
  }
  text += format;
  return text;
}

std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments,
                       const NumberSymbols& symbols) {
  std::optional<std::string> text = TryFormatList(format, arguments, symbols);
  // With a single argument, "{1}" comes back as "{1}".
  return text ? std::move(*text) : std::string(format);
}

}  // namespace Platform
