/*
 * Writes integers and reals by a pattern. The value becomes a Decimal, the pattern a Layout, and
 * AppendFixed rounds the first and lays it out by the second. Integers handle D and X on their
 * own, reals handle R and the values that are not finite, and all other patterns meet in
 * AppendDecimal. Rounding works on decimal digits, so a half is judged by the digits that
 * ToDecimal produced.
 */
#include <algorithm>
#include <charconv>
#include <cmath>

#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

constexpr int FloatDigits = 7;
constexpr int DoubleDigits = 15;
// The largest 64-bit magnitude, 18446744073709551615, has 20 digits, so `G` without a count never
// rounds an integer.
constexpr int IntegerDigits = 20;
// No caller needs zero significant digits, so zero can ask ToDecimal for the fewest digits that
// read back exactly.
constexpr int Shortest = 0;

/// A number as 0.Digits × 10^Point, without zeros at the end of the digits. Zero has no digits.
struct Decimal {
  // 1234.5 is "12345" with Point 4; 0.05 is "5" with Point -1.
  std::string Digits;
  int Point = 0;
  bool IsNegative = false;

  // Places outside the digits, negative ones too, read as '0'. This supplies leading and trailing
  // zeros without padding the string.
  char DigitAt(int index) const { return index >= 0 && index < std::ssize(Digits) ? Digits[index] : '0'; }
  int DecimalCount() const { return std::max(0, static_cast<int>(Digits.size()) - Point); }

  void DropEndingZeros() {
    Digits.erase(Digits.find_last_not_of('0') + 1);
    // Resets the sign and the point too, so what rounds to zero has no minus: -0.001 with `F2`
    // gives "0.00".
    if (Digits.empty()) *this = {};
  }

  // Keeps the first `count` digits; the next one decides. A carry removes the nines: 9.96 is "996"
  // with Point 1, and two digits leave "99", then nothing, so it becomes "1" with Point 2, which
  // is 10. A count of 0 can still round up, as 0.6 to 1, while a negative count always gives zero.
  void RoundToDigits(int count) {
    const bool roundsUp = DigitAt(count) >= '5';
    Digits.resize(std::clamp(count, 0, static_cast<int>(Digits.size())));
    if (roundsUp) {
      Digits.erase(Digits.find_last_not_of('9') + 1);
      if (Digits.empty()) {
        Digits = "0";
        ++Point;
      }
      ++Digits.back();
    }
    DropEndingZeros();
  }
};

Decimal ToDecimal(Integer value) {
  Decimal number{std::to_string(value.Magnitude), 0, value.IsNegative};
  // Must be taken before the zeros go: 1200 is "12" with Point 4.
  number.Point = static_cast<int>(number.Digits.size());
  number.DropEndingZeros();
  return number;
}

template <std::floating_point T>
Decimal ToDecimal(T value, int significantDigits) {
  char buffer[128];
  const auto format = std::chars_format::scientific;
  const char* end = significantDigits == Shortest
                        ? std::to_chars(buffer, std::end(buffer), std::abs(value), format).ptr
                        : std::to_chars(buffer, std::end(buffer), std::abs(value), format, significantDigits - 1).ptr;
  const std::string_view written(buffer, end);
  const std::size_t exponent = written.find('e');
  // Scientific form has one digit before the point and a Decimal none, hence the 1 added to the
  // exponent: 123.4 is written as "1.234e+02" and becomes "1234" with Point 3.
  Decimal number{std::string(written.substr(0, exponent)), ParseNumber<int>(written.substr(exponent + 1)) + 1,
                 value < 0};
  std::erase(number.Digits, '.');
  number.DropEndingZeros();
  return number;
}

struct Layout {
  int LeastWholeDigits = 1;
  int LeastDecimals = 0;
  int MostDecimals = 0;
  bool IsGrouped = false;
  bool IsPercent = false;
  std::string Prefix;
  std::string Suffix;
};

void AppendFixed(std::string& text, Decimal number, const Layout& layout, const NumberSymbols& symbols) {
  // Moving the point multiplies by 100 exactly. It must precede the rounding, which counts
  // decimals of the percentage and also resets the point of a zero.
  if (layout.IsPercent) number.Point += 2;
  number.RoundToDigits(number.Point + layout.MostDecimals);
  if (number.IsNegative) text += symbols.Minus;
  text += layout.Prefix;
  // `left` counts the whole digits still to come, this one included. With 1234 and six digits at
  // least, it starts at 6 and the first two places read as '0'. A group separator follows the
  // digit at which 4, 7 and so on are left: "1,234".
  for (int left = std::max(number.Point, layout.LeastWholeDigits); left > 0; --left) {
    text += number.DigitAt(number.Point - left);
    if (layout.IsGrouped && left > 1 && left % 3 == 1) text += symbols.Group;
  }
  // Rounding has already limited the decimals to MostDecimals, so only the lower bound is applied
  // here.
  const int decimals = std::max(number.DecimalCount(), layout.LeastDecimals);
  if (decimals > 0) text += symbols.Decimal;
  for (int index = 0; index < decimals; ++index) text += number.DigitAt(number.Point + index);
  text += layout.Suffix;
}

/// Plain digits, or digits with an exponent for what is tiny or has more than `plainDigits` before the point.
void AppendGeneral(std::string& text, Decimal number, int plainDigits, const NumberSymbols& symbols) {
  // The exponent for one digit before the point. 0.0001 has -4 and stays plain; 0.00001 has -5, so
  // its point moves to 1 and it becomes "1E-05". Zero has -1 and is plain.
  const int exponent = number.Point - 1;
  const bool isPlain = exponent >= -4 && exponent < plainDigits;
  if (!isPlain) number.Point = 1;
  AppendFixed(text, number, {.MostDecimals = number.DecimalCount()}, symbols);
  if (isPlain) return;
  text += exponent < 0 ? "E-" : "E+";
  AppendFixed(text, ToDecimal(std::abs(exponent)), {.LeastWholeDigits = 2}, symbols);
}

// Splits a picture into prefix, digit places and suffix: "#,##0.0 km" has no prefix, the places
// "#,##0.0" and the suffix " km". Without any digit place the whole picture is prefix.
Layout ReadPicture(std::string_view picture) {
  const std::size_t first = std::min(picture.find_first_of("0#."), picture.size());
  const std::size_t end = std::min(picture.find_first_not_of("0#.,", first), picture.size());
  const std::string_view digits = picture.substr(first, end - first);
  const std::string_view whole = digits.substr(0, digits.find('.'));
  const std::string_view fraction = digits.substr(std::min(whole.size() + 1, digits.size()));
  // From the first `0` on, each whole place is forced, even a `#`; commas are not counted. "0##"
  // asks for three digits.
  const std::string_view forced = whole.substr(std::min(whole.find('0'), whole.size()));
  return {.LeastWholeDigits = static_cast<int>(forced.size() - std::count(forced.begin(), forced.end(), ',')),
          .LeastDecimals = static_cast<int>(fraction.rfind('0') + 1),
          .MostDecimals = static_cast<int>(fraction.size()),
          .IsGrouped = Contains(whole, ","),
          .IsPercent = Contains(picture, "%"),
          .Prefix = Replace(picture.substr(0, first), "'", ""),
          .Suffix = Replace(picture.substr(end), "'", "")};
}

/// A letter with up to two digits behind it. The empty pattern is `G`; a picture has no letter.
struct Standard {
  char Letter = 0;
  std::optional<int> Count;
};

Standard ReadStandard(std::string_view pattern) {
  if (pattern.empty()) return {'G'};
  const std::string_view count = pattern.substr(1);
  if (!IsAsciiLetter(pattern[0]) || count.size() > 2 || !std::all_of(count.begin(), count.end(), IsAsciiDigit))
    return {};
  // With no digits behind the letter Count stays empty, which keeps `N` (two decimals) apart from
  // `N0`.
  return {ToUpperAscii(pattern[0]), TryParseNumber<int>(count)};
}

/// The patterns that suit every kind of number.
bool AppendDecimal(std::string& text, Decimal number, int digits, std::string_view pattern,
                   const NumberSymbols& symbols) {
  const Standard standard = ReadStandard(pattern);
  const int decimals = standard.Count.value_or(2);
  Layout layout{.LeastDecimals = decimals, .MostDecimals = decimals};
  switch (standard.Letter) {
    case 'G':
      // An empty Count compares as less than 0, so `G` and `G0` both keep the digits of the type.
      if (standard.Count > 0) digits = *standard.Count;
      // The count also limits plain writing: 1234 with `G2` becomes 1.2E+03.
      number.RoundToDigits(digits);
      AppendGeneral(text, std::move(number), digits, symbols);
      return true;
    case 'P':
      layout.IsPercent = true;
      layout.Suffix = " %";
      [[fallthrough]];
    case 'N': layout.IsGrouped = true; break;
    case 'F': break;
    case 0: layout = ReadPicture(pattern); break;
    default: return false;
  }
  AppendFixed(text, std::move(number), layout, symbols);
  return true;
}

template <std::floating_point T>
bool AppendReal(std::string& text, T value, int digits, std::string_view pattern, const NumberSymbols& symbols) {
  // Comes before the pattern is read, so these values accept every pattern. ToDecimal needs a
  // finite value.
  if (!std::isfinite(value)) {
    text += std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity";
    return true;
  }
  const Standard standard = ReadStandard(pattern);
  if (standard.Letter == 'R') {
    const Decimal number = ToDecimal(value, Shortest);
    // The shortest form can need more digits than the type's usual count. The float 16777216 has
    // 8, and the larger limit keeps it plain.
    AppendGeneral(text, number, std::max(digits, static_cast<int>(number.Digits.size())), symbols);
    return true;
  }
  // Extra digits must be requested from the conversion itself; AppendDecimal can only shorten what
  // it gets.
  if (standard.Letter == 'G' && standard.Count > digits) digits = *standard.Count;
  return AppendDecimal(text, ToDecimal(value, digits), digits, pattern, symbols);
}

void AppendHex(std::string& text, std::uint64_t bits, int leastDigits, bool isUpperCase) {
  // 64 bits fill at most 16 hexadecimal digits.
  char buffer[16];
  const std::string_view digits(buffer, std::to_chars(buffer, std::end(buffer), bits, 16).ptr);
  text.append(std::max(0, leastDigits - static_cast<int>(digits.size())), '0');
  for (char digit : digits) text += isUpperCase ? ToUpperAscii(digit) : digit;
}

}  // namespace

const NumberSymbols& InvariantNumbers() {
  static const NumberSymbols invariant;
  return invariant;
}

bool AppendNumber(std::string& text, Integer value, std::string_view pattern, const NumberSymbols& symbols) {
  if (pattern.empty()) {
    if (value.IsNegative) text += symbols.Minus;
    text += std::to_string(value.Magnitude);
    return true;
  }
  const Standard standard = ReadStandard(pattern);
  // `D0` still asks for one digit, or zero would show as nothing.
  const int leastDigits = std::max(1, standard.Count.value_or(1));
  switch (standard.Letter) {
    // ReadStandard returns the letter in upper case, so the case of the digits comes from the
    // pattern itself.
    case 'X': AppendHex(text, value.Bits(), leastDigits, pattern[0] == 'X'); return true;
    case 'D': AppendFixed(text, ToDecimal(value), {.LeastWholeDigits = leastDigits}, symbols); return true;
    default: return AppendDecimal(text, ToDecimal(value), IntegerDigits, pattern, symbols);
  }
}

bool AppendNumber(std::string& text, float value, std::string_view pattern, const NumberSymbols& symbols) {
  return AppendReal(text, value, FloatDigits, pattern, symbols);
}

bool AppendNumber(std::string& text, double value, std::string_view pattern, const NumberSymbols& symbols) {
  return AppendReal(text, value, DoubleDigits, pattern, symbols);
}

std::string ShortestText(float value) {
  std::string text;
  AppendNumber(text, value, "R", InvariantNumbers());
  return text;
}

std::string ShortestText(double value) {
  std::string text;
  AppendNumber(text, value, "R", InvariantNumbers());
  return text;
}

}  // namespace Platform
