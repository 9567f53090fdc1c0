/*
 * Reads and writes time stamps in the RFC 3339 and RFC 822 forms. A reader splits the text into
 * pieces and takes them strictly from left to right, so the order of its calls is the expected
 * order of the fields. Readers report bad input by throwing, and TryRead turns that into false and
 * a fallback value for the public TryParse functions.
 */
#include "core/dates/DateTimeUtils.h"

#include <cmath>

#include "platform/base/Errors.h"
#include "platform/text/Clock.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"

namespace Tevo::Components::Utilities::DateTimeUtilities::DateTimeUtils {
namespace {

constexpr std::string_view RFC3339SplitSymbols = "-T:.Z+";
constexpr std::string_view RFC822SplitSymbols = " ,:";

/// The fields of a time stamp, handed out from left to right.
class Pieces {
 public:
  // Neighbouring separators, such as the comma and space after a weekday, would give an empty
  // piece, so those are dropped.
  Pieces(std::string_view text, std::string_view separators)
      : _pieces(SplitAtAny(text, separators, EmptyPieces::Drop)) {}

  const std::string& Take() {
    if (_next == _pieces.size()) throw FormatError("The time stamp ends too early.");
    return _pieces[_next++];
  }
  int TakeNumber() { return ParseNumber<int>(Take()); }

 private:
  std::vector<std::string> _pieces;
  std::size_t _next = 0;
};

TimeSpan ReadFraction(const std::string& digits) {
  // Dividing last keeps exact halves exact, so that they go to the even tick.
  const double ticks = ParseNumber<int>(digits) * double(TicksPerSecond) / std::pow(10.0, digits.size());
  return TimeSpan::FromTicks(std::llrint(ticks));
}

DateTime ReadRFC3339(std::string_view timestamp) {
  // Upper case lets a small t or z match the separators and the test for Z below.
  const std::string text = ToUpper(timestamp);
  Pieces pieces(text, RFC3339SplitSymbols);
  std::array<int, 6> numbers;
  for (int& number : numbers) number = pieces.TakeNumber();
  const auto [year, month, day, hour, minute, second] = numbers;

  // A second of 60 is built as 59 and the missing second is added afterwards, so 23:59:60 becomes
  // midnight of the next day.
  const int leapSecond = second == 60 ? 1 : 0;
  const DateTime start(year, month, day, hour, minute, second - leapSecond, DateTimeKind::Utc);
  TimeSpan shift = TimeSpan::FromSeconds(leapSecond);
  // The fraction stands before the offset, so it must be taken first.
  if (Contains(text, ".")) shift += ReadFraction(pieces.Take());
  if (!Contains(text, "Z")) {
    // Splitting has removed the sign, so it is looked up in the text. Going to UTC reverses it:
    // 10:00+02:00 is 08:00, and 10:00-05:00 is 15:00. A stamp with neither Z nor offset runs out
    // of pieces and is refused.
    const double sign = Contains(text, "+") ? -1 : 1;
    shift += TimeSpan::FromHours(sign * pieces.TakeNumber());
    shift += TimeSpan::FromMinutes(sign * pieces.TakeNumber());
  }
  // If taking the start away again does not give the shift back, the sum did not fit the calendar.
  if ((start + shift) - start != shift) throw OutOfRangeError("The time lies outside the calendar.");
  return start + shift;
}

int ReadMonth(std::string_view name) {
  for (int month = 1; month <= 12; ++month)
    if (DateTime::MonthName(month).substr(0, 3) == name) return month;
  // Reached when no English-style short name matches exactly, case included; a month given as a
  // number is accepted here.
  return ParseNumber<int>(name);
}

DateTime ReadRFC822(std::string_view timestamp) {
  Pieces pieces(timestamp, RFC822SplitSymbols);
  // Dropped without a check, but it has to be there, or the day would be lost in its place.
  pieces.Take();  // The weekday.
  const int day = pieces.TakeNumber();
  const int month = ReadMonth(pieces.Take());
  std::array<int, 4> numbers;
  for (int& number : numbers) number = pieces.TakeNumber();
  const auto [year, hour, minute, second] = numbers;
  return DateTime(year, month, day, hour, minute, second, DateTimeKind::Utc);
}

bool TryRead(DateTime (*read)(std::string_view), std::string_view timestamp, DateTime& result) {
  try {
    result = read(timestamp);
    return true;
  } catch (const Error&) {
    // The result is written on failure too, so a caller's earlier value does not survive.
    result = FallbackDateTime;
    return false;
  }
}

}  // namespace

std::string ToStringRFC3339(DateTime time) {
  const DateTime utc = time.ToUniversalTime();
  // The remainder is the part within the second. Nine padded digits keep its place value: 50
  // milliseconds print as 050000000.
  const std::int64_t nanoseconds = utc.Ticks() % TicksPerSecond * NanosecondsPerTicks;
  return Format("{0}-{1:MM-dd'T'HH:mm:ss}.{2:D9}Z", utc.Year(), utc, nanoseconds);
}

bool TryParseRFC3339(std::string_view timestamp, DateTime& parsedDateTime) {
  return TryRead(ReadRFC3339, timestamp, parsedDateTime);
}

bool TryParseRFC822(std::string_view timestamp, DateTime& parsedDateTime) {
  return TryRead(ReadRFC822, timestamp, parsedDateTime);
}

double TotalSecondsSinceEpoch() { return (Clock::Now() - DateTime::UnixEpoch()).TotalSeconds(); }

}  // namespace Tevo::Components::Utilities::DateTimeUtilities::DateTimeUtils
