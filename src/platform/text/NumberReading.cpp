/*
 * Reads numbers and bools by fixed rules. Both number functions rely on Read, which trims the
 * text, converts it and gives an error code; TryParseNumber turns an error into nothing,
 * ParseNumber into an exception. The templates are defined here, so other sources can link only
 * the types instantiated below.
 */
#include <charconv>
#include <cmath>

#include "platform/base/Errors.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

template <class T>
std::errc Read(std::string_view text, T& number) {
  text = Trim(text);
  // std::from_chars accepts a minus but no plus. "+-5" keeps its plus and so fails, instead of
  // being read as -5.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // Comes before the range error: for 32 bits "99999999999" is out of range, but "99999999999x" is
  // not a number.
  if (end != text.data() + text.size()) return std::errc::invalid_argument;
  if constexpr (std::is_floating_point_v<T>) {
    // std::from_chars also takes "inf" or "nan" in any case; only the spellings that AppendReal
    // writes may pass.
    const bool isSpelledOut = text == "NaN" || text == "Infinity" || text == "-Infinity";
    if (!std::isfinite(number) && !isSpelledOut) return std::errc::invalid_argument;
  }
  return error;
}

}  // namespace

template <class T>
std::optional<T> TryParseNumber(std::string_view text) {
  T number = 0;
  return Read(text, number) == std::errc() ? std::optional(number) : std::nullopt;
}

template <class T>
T ParseNumber(std::string_view text) {
  T number = 0;
  const std::errc error = Read(text, number);
  if (error == std::errc::result_out_of_range) throw OverflowError("'" + std::string(text) + "' is out of range.");
  if (error != std::errc()) throw FormatError("'" + std::string(text) + "' is not a number.");
  return number;
}

template std::optional<std::int32_t> TryParseNumber(std::string_view);
template std::optional<std::uint32_t> TryParseNumber(std::string_view);
template std::optional<std::int64_t> TryParseNumber(std::string_view);
template std::optional<std::uint64_t> TryParseNumber(std::string_view);
template std::optional<float> TryParseNumber(std::string_view);
template std::optional<double> TryParseNumber(std::string_view);
template std::int32_t ParseNumber(std::string_view);
template std::uint32_t ParseNumber(std::string_view);
template std::int64_t ParseNumber(std::string_view);
template std::uint64_t ParseNumber(std::string_view);
template float ParseNumber(std::string_view);
template double ParseNumber(std::string_view);

std::optional<bool> TryParseBool(std::string_view text) {
  text = Trim(text);
  if (EqualsIgnoringCase(text, "true")) return true;
  if (EqualsIgnoringCase(text, "false")) return false;
  return std::nullopt;
}

}  // namespace Platform
