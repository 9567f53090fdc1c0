/*
 * Checks that values are written into numbered placeholders and that numbers are read back.
 * Arguments keep their type, which decides how a pattern applies: an int and a double, or a float
 * and a double, can give different text. A bad format yields nothing from the Try functions, while
 * Format hands back the raw string.
 */
#include <gtest/gtest.h>

#include <limits>

#include "platform/base/Errors.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

enum class Lamps { None, Front, Rear };

struct Train {
  std::string ToString() const { return "the night express"; }
};

TEST(Format, FillsPlaceholdersWithEveryKindOfValue) {
  EXPECT_EQ(Format("{1} {0} {{{0}}}", 7, "seven"), "seven 7 {7}");
  EXPECT_EQ(Format("{0}{1}{2}", true, '/', false), "True/False");
  EXPECT_EQ(Format("[{0}|{1}|{2}]", std::optional<int>(), std::optional<std::string>("x"), nullptr), "[|x|]");
  EXPECT_EQ(Format("{0}, [{1}]", std::make_shared<Train>(), std::shared_ptr<Train>()), "the night express, []");
  EXPECT_EQ(Format("{0}", IoError("disk full")), "disk full");
  // Width counts characters, not bytes: äö takes four bytes but is padded by two. A negative width
  // pads on the right.
  EXPECT_EQ(Format("[{0,4}][{0, -4}][{1,3:00}]", "äö", 5), "[  äö][äö  ][ 05]");
}

TEST(Format, NamesRegisteredEnumerations) {
  RegisterEnum<Lamps>({{"None", Lamps::None}, {"Front", Lamps::Front}, {"Rear", Lamps::Rear}}, EnumKind::Flags);
  // As flags, 3 is Front and Rear together. 5 contains the bit 4, which has no name, so the number
  // is written instead.
  EXPECT_EQ(Format("{0}|{1}|{2}|{0:D}", Lamps::Rear, Lamps(3), Lamps(5)), "Rear|Front, Rear|5|2");
}

TEST(Format, WritesNumbersByPattern) {
  // Halves round away from zero, as 2.5 to 3 and 12.5 % to 13 %. Rounding follows the short
  // decimal form, so 1.005f gives 1.01 although the stored float is slightly less. A result that
  // rounds to zero loses its minus sign. Without a pattern, a float turns to an exponent when it
  // needs more than seven digits.
  const struct {
    const char* Pattern;
    FormatArgument Value;
    const char* Expected;
  } rows[] = {
      {"", std::numeric_limits<std::int64_t>::min(), "-9223372036854775808"},
      {"D5", -42, "-00042"},
      {"x2", std::uint8_t(10), "0a"},
      {"X", -1, "FFFFFFFF"},
      {"N0", 1234567, "1,234,567"},
      {"N", -999.995, "-1,000.00"},
      {"F0", 2.5, "3"},
      {"F1", 0.04f, "0.0"},
      {"P0", 0.125, "13 %"},
      {"0.##", 1.005f, "1.01"},
      {"0.##", 3, "3"},
      {"0.##", -0.001, "0"},
      {"00", 7, "07"},
      {"00", 123, "123"},
      {"#", 0, ""},
      {"#,##0.0 km", 12345.67, "12,345.7 km"},
      {"0%", 0, "0%"},
      {"", 0.1f + 0.2f, "0.3"},
      {"", 0.1 + 0.2, "0.3"},
      {"R", 0.1 + 0.2, "0.30000000000000004"},
      {"", 1234567.f, "1234567"},
      {"", 12345678.f, "1.234568E+07"},
      {"", 0.0001, "0.0001"},
      {"", 0.00001, "1E-05"},
      {"", 0.0, "0"},
      {"F2", -std::numeric_limits<double>::infinity(), "-Infinity"},
  };
  for (const auto& row : rows)
    EXPECT_EQ(TryFormatList(std::string("{0:") + row.Pattern + "}", {&row.Value, 1}), row.Expected) << row.Pattern;
}

TEST(Format, UsesTheSymbolsOfACulture) {
  // The decimal sign comes first, then the group separator.
  EXPECT_EQ(FormatList("{0:N1} {1}", FormatArguments(1234.5, 0.25f), {",", "."}), "1.234,5 0,25");
}

TEST(Format, AMalformedFormatIsReportedOrComesBackRaw) {
  // There is a single argument, a double, so {1} has no value and D, meant for integers, is
  // refused. Huge widths and indices fail as well, instead of padding or overflowing.
  for (const char* format : {"{", "}", "a}b", "{}", "{1}", "{-1}", "{0", "{x}", "{0,}", "{0:D}", "{0:Q}", "{0:{0}}",
                             "{0,999999999}", "{99999999999999999999}"}) {
    EXPECT_EQ(TryFormat(format, 1.5), std::nullopt) << format;
    EXPECT_EQ(Format(format, 1.5), format);
  }
}

TEST(Numbers, OnlyWholeInvariantNumbersAreRead) {
  EXPECT_EQ(TryParseNumber<int>(" +12\n"), 12);
  EXPECT_EQ(TryParseNumber<double>("-1.5E+3"), -1500);
  // 2147483648 is one more than an int holds. The Try form gives nothing for it, just as for bad
  // text, while ParseNumber tells the two apart by exception type.
  for (const char* text : {"", "+-1", "1.0", "1 2", "0x10", "2147483648"})
    EXPECT_EQ(TryParseNumber<int>(text), std::nullopt) << text;
  for (const char* text : {"1,5", "inf", "1e999"}) EXPECT_EQ(TryParseNumber<double>(text), std::nullopt) << text;
  EXPECT_THROW(ParseNumber<int>("2147483648"), OverflowError);
  EXPECT_THROW(ParseNumber<int>("many"), FormatError);
  // The shortest text must still read back as the very same float, up to the edge of the range.
  for (float value : {0.1f, 16777216.f, 1e-30f, -3.4028235e38f})
    EXPECT_EQ(ParseNumber<float>(ShortestText(value)), value);
}

}  // namespace
}  // namespace Platform
