/*
 * Writes and reads dates by a pattern. ToString and TryParseExact both cut the pattern into pieces
 * with TakePiece, so they agree on what each run of letters means. Writing appends one piece after
 * another to the text; reading takes each piece off the front of the text and collects the fields
 * in Parts. The fields are checked together only at the end, by TryCreate.
 */
#include <algorithm>
#include <array>
#include <span>

#include "platform/base/Errors.h"
#include "platform/text/DateTime.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Platform {
namespace {

constexpr std::array<std::string_view, 12> MonthNames = {"January",   "February", "March",    "April",
                                                         "May",       "June",     "July",     "August",
                                                         "September", "October",  "November", "December"};
// In the order of the DayOfWeek enum, whose values serve as indexes.
constexpr std::array<std::string_view, 7> DayNames = {"Sunday",   "Monday", "Tuesday", "Wednesday",
                                                      "Thursday", "Friday", "Saturday"};
// A tick is 100 ns, so seven digits show a fraction exactly.
constexpr std::size_t FractionDigits = 7;
constexpr std::size_t ShortName = 3;

/// A run of one pattern letter, or text to be copied.
struct Piece {
  char Letter = 0;
  std::string_view Text;

  // Three letters stand for the short name and four or more for the full one: "MMM" gives "Jan",
  // "MMMM" gives "January".
  bool IsName() const { return (Letter == 'M' || Letter == 'd') && Text.size() >= ShortName; }
  bool IsFraction() const { return Letter == 'f' || Letter == 'F'; }
  std::string_view Shorten(std::string_view name) const {
    return Text.size() == ShortName ? name.substr(0, ShortName) : name;
  }
};

// Cuts the next piece off the front of the pattern, which must not be empty. A run of any other
// character, such as "--", gets the letter 0 and is copied.
Piece TakePiece(std::string_view& pattern) {
  const char first = pattern.front();
  if (first == '\'') {
    // Without a closing quote, find returns npos and the rest of the pattern is taken as quoted;
    // the min below then keeps remove_prefix within the pattern.
    const std::string_view quoted = pattern.substr(1, pattern.find('\'', 1) - 1);
    pattern.remove_prefix(std::min(quoted.size() + 2, pattern.size()));
    return {0, quoted};
  }
  const std::string_view run = pattern.substr(0, pattern.find_first_not_of(first));
  pattern.remove_prefix(run.size());
  return {Contains("yMdHmsfF", run.substr(0, 1)) ? first : '\0', run};
}

// The defaults stand for fields that a pattern does not mention, so "HH:mm" reads as a time on 1
// January of year 1.
struct Parts {
  int Year = 1, Month = 1, Day = 1, Hour = 0, Minute = 0, Second = 0;
  int Fraction = 0;

  int& For(char letter) {
    switch (letter) {
      case 'y': return Year;
      case 'M': return Month;
      case 'd': return Day;
      case 'H': return Hour;
      case 'm': return Minute;
      case 's': return Second;
      default: return Fraction;
    }
  }
};

// A number with more digits than asked for is kept whole; the min stops the unsigned subtraction
// from wrapping.
std::string Padded(int number, std::size_t digits) {
  const std::string text = std::to_string(number);
  return std::string(digits - std::min(digits, text.size()), '0') + text;
}

// Cuts digits off and does not round. Half a second is 5,000,000 ticks: "fff" writes "500" and
// "FFF" writes "5". With no fraction at all, "F" leaves nothing and takes back the point already
// written.
void AppendFraction(std::string& text, int fraction, const Piece& piece) {
  std::string digits = Padded(fraction, FractionDigits).substr(0, piece.Text.size());
  if (piece.Letter == 'F') digits.erase(digits.find_last_not_of('0') + 1);
  if (digits.empty() && text.ends_with('.')) text.pop_back();
  text += digits;
}

// Leaves the text alone on a mismatch, which lets TakeName try one name after another.
bool TakeText(std::string_view& text, std::string_view expected) {
  if (!text.starts_with(expected)) return false;
  text.remove_prefix(expected.size());
  return true;
}

bool TakeName(std::string_view& text, const Piece& piece, Parts& parts) {
  const auto matches = [&](std::string_view name) { return TakeText(text, piece.Shorten(name)); };
  // A day name is read past but not stored; the date comes from the other pieces.
  if (piece.Letter == 'd') return std::any_of(DayNames.begin(), DayNames.end(), matches);
  // Without a match, find_if returns the end, which makes the month 13 and fails the test below.
  parts.Month = 1 + static_cast<int>(std::find_if(MonthNames.begin(), MonthNames.end(), matches) - MonthNames.begin());
  return parts.Month <= 12;
}

bool TakeNumber(std::string_view& text, const Piece& piece, Parts& parts) {
  // One letter takes one or two digits, "dd" exactly two, "yyyy" exactly four. "F" may find none.
  // Seven digits at most also keep the number within an int.
  const std::size_t least = piece.Letter == 'F' ? 0 : piece.Text.size();
  const std::size_t most = std::clamp<std::size_t>(piece.Text.size(), piece.IsFraction() ? 1 : 2, FractionDigits);
  std::size_t count = 0;
  int number = 0;
  for (; count < std::min(most, text.size()) && IsAsciiDigit(text[count]); ++count)
    number = number * 10 + text[count] - '0';
  text.remove_prefix(count);
  if (piece.IsFraction())
    for (std::size_t digits = count; digits < FractionDigits; ++digits) number *= 10;
  // Two digits mean the years 2000 to 2099.
  if (piece.Text == "yy") number += 2000;
  parts.For(piece.Letter) = number;
  return count >= least;
}

}  // namespace

std::string_view DateTime::MonthName(int month) {
  if (month < 1 || month > 12) throw OutOfRangeError("Months count from 1 to 12.");
  return MonthNames[month - 1];
}

std::string_view DateTime::DayName(Platform::DayOfWeek day) { return DayNames.at(static_cast<std::size_t>(day)); }

std::string DateTime::ToString() const { return ToString("MM/dd/yyyy HH:mm:ss"); }

std::string DateTime::ToString(std::string_view pattern) const {
  Parts parts{Year(), Month(), Day(), Hour(), Minute(), Second(), static_cast<int>(_ticks % TimeSpan::TicksPerSecond)};
  std::string text;
  while (!pattern.empty()) {
    const Piece piece = TakePiece(pattern);
    if (!piece.Letter)
      text += piece.Text;
    else if (piece.IsName())
      text += piece.Shorten(piece.Letter == 'M' ? MonthName(parts.Month) : DayName(DayOfWeek()));
    else if (piece.IsFraction())
      AppendFraction(text, parts.Fraction, piece);
    else
      text += Padded(piece.Text == "yy" ? parts.Year % 100 : parts.For(piece.Letter), piece.Text.size());
  }
  return text;
}

std::optional<DateTime> DateTime::TryParseExact(std::string_view text, std::string_view pattern) {
  Parts parts;
  while (!pattern.empty()) {
    const Piece piece = TakePiece(pattern);
    // ToString drops the point when "F" writes nothing, so "ss.FFF" must also accept "07". The
    // point and the run of "F" after it are then skipped together.
    const bool isPointLeftOut = piece.Text == "." && pattern.starts_with('F') && !text.starts_with('.');
    if (isPointLeftOut) {
      TakePiece(pattern);
      continue;
    }
    const bool fits = !piece.Letter    ? TakeText(text, piece.Text)
                      : piece.IsName() ? TakeName(text, piece, parts)
                                       : TakeNumber(text, piece, parts);
    if (!fits) return std::nullopt;
  }
  const std::optional<DateTime> time =
      TryCreate(parts.Year, parts.Month, parts.Day, parts.Hour, parts.Minute, parts.Second);
  // Impossible dates such as 30 February fail here, and so does text left over after the pattern.
  if (!time || !text.empty()) return std::nullopt;
  return time->AddTicks(parts.Fraction);
}

}  // namespace Platform
