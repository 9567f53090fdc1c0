#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "platform/text/FormatArgument.h"

namespace Platform {

/// Fills the placeholders `{index[,width][:pattern]}` of a format; braces that are meant as text are doubled.
/// Gives nothing when the format is malformed, names a missing argument or has a pattern that its argument refuses.
/// Numbers.h lists the patterns of numbers, DateTime.h those of dates.
std::optional<std::string> TryFormatList(std::string_view format, std::span<const FormatArgument> arguments,
                                         const NumberSymbols& symbols = InvariantNumbers());

/// As TryFormatList, but a format that cannot be filled comes back as it is.
std::string FormatList(std::string_view format, std::span<const FormatArgument> arguments,
                       const NumberSymbols& symbols = InvariantNumbers());

/// The arguments as a list. It refers to them, so it must not outlive them.
template <class... Args>
std::array<FormatArgument, sizeof...(Args)> FormatArguments(const Args&... args) {
  return {FormatArgument(args)...};
}

template <class... Args>
std::string Format(std::string_view format, const Args&... args) {
  return FormatList(format, FormatArguments(args...));
}

template <class... Args>
std::optional<std::string> TryFormat(std::string_view format, const Args&... args) {
  return TryFormatList(format, FormatArguments(args...));
}

/// What the placeholder `{0}` would show.
template <class T>
std::string TextOf(const T& value) {
  return FormatArgument(value).Text();
}

}  // namespace Platform
