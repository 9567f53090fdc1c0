#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Platform {

/// How a culture writes numbers. Data is always written with the invariant symbols.
struct NumberSymbols {
  std::string Decimal = ".";
  std::string Group = ",";
  std::string Minus = "-";
};

const NumberSymbols& InvariantNumbers();

/// A value of any integer type, which remembers how wide that was.
struct Integer {
  Integer() = default;
  template <std::integral T>
  Integer(T value) : Magnitude(static_cast<std::uint64_t>(value)), Bytes(sizeof(T)) {
    if constexpr (std::is_signed_v<T>) IsNegative = value < 0;
    if (IsNegative) Magnitude = 0 - Magnitude;
  }

  /// Two's complement in the original width.
  std::uint64_t Bits() const {
    return (IsNegative ? 0 - Magnitude : Magnitude) & (~std::uint64_t() >> (64 - 8 * Bytes));
  }

  std::uint64_t Magnitude = 0;
  std::uint8_t Bytes = 8;
  bool IsNegative = false;
};

/// Writes a number by a pattern; false, with nothing written, when the pattern does not suit it.
///  - none or `G`: all digits of an integer, 7 significant ones of a float, 15 of a double; `R`: as ShortestText
///  - `D5`, `X2`, `x2`: at least so many decimal or hexadecimal digits, integers only
///  - `F1`, `N0`, `P0`: so many decimals (2 if not said); plain, in groups of three, in percent
///  - a picture such as `00`, `0.##` or `#,##0.0 km`: `0` is a digit, `#` a digit that shows only when it counts
/// Halves round away from zero.
bool AppendNumber(std::string& text, Integer value, std::string_view pattern, const NumberSymbols& symbols);
bool AppendNumber(std::string& text, float value, std::string_view pattern, const NumberSymbols& symbols);
bool AppendNumber(std::string& text, double value, std::string_view pattern, const NumberSymbols& symbols);

/// The shortest text that reads back as exactly this value: "0.1", "1E+21", "NaN", "-Infinity".
std::string ShortestText(float value);
std::string ShortestText(double value);

/// Reads a whole text as an invariant number, with an optional sign and white space around it. Gives nothing for
/// any other text and for a number that does not fit T. T is an integer of 32 or 64 bits, float or double.
template <class T>
std::optional<T> TryParseNumber(std::string_view text);

/// As TryParseNumber; throws FormatError, or OverflowError when the number does not fit.
template <class T>
T ParseNumber(std::string_view text);

/// "true" or "false" in any case, with white space around it.
std::optional<bool> TryParseBool(std::string_view text);

}  // namespace Platform
