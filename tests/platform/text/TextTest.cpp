/*
 * Checks conversions between encodings and the small string helpers, mostly at their edges:
 * characters of several units, broken bytes, empty pieces and empty search text.
 */
#include <gmock/gmock.h>

#include "platform/text/Text.h"
#include "platform/text/Unicode.h"

namespace Platform {
namespace {

using testing::ElementsAre;

TEST(Unicode, ConvertsBetweenEncodingsAndNeverSplitsAPair) {
  const std::string text = "aä€🚂";
  EXPECT_EQ(ToUtf16(text), u"aä€🚂");
  EXPECT_EQ(ToUtf8(u"aä€🚂"), text);
  EXPECT_EQ(Utf16Length(text), 5u);
  // The first three characters take one unit each and the last takes two, so a limit of 4 would
  // cut its pair and only three characters are kept.
  EXPECT_EQ(Utf16Prefix(text, 4), "aä€");
  EXPECT_EQ(Utf16Prefix(text, 5), text);
  EXPECT_EQ(ToUtf8(std::u16string{0xD83D, 'x'}), "\uFFFDx");
}

TEST(Unicode, RefusesCutOverlongAndSurrogateBytes) {
  for (const char* bytes : {"\xE2\x82", "\x80", "\xC0\xAF", "\xED\xA0\x80", "\xF4\x90\x80\x80", "\xFF"}) {
    EXPECT_FALSE(IsValidUtf8(bytes));
    // Each bad byte becomes one replacement character, so the count equals the byte length.
    EXPECT_EQ(ToUtf32(bytes), std::u32string(std::string_view(bytes).size(), ReplacementCharacter));
  }
}

TEST(Text, CaseAndWhiteSpaceCoverAllScripts) {
  EXPECT_EQ(ToUpper("größe я"), "GRÖßE Я");
  EXPECT_TRUE(EqualsIgnoringCase("ÄB", "äb"));
  EXPECT_FALSE(EqualsIgnoringCase("ab", "a"));
  EXPECT_FALSE(EqualsIgnoringCase("a", "ab"));
  EXPECT_EQ(Trim("\u00A0 a b\u3000\n"), "a b");
  EXPECT_EQ(Trim("//", "/"), "");
}

TEST(Text, SplitsJoinsAndReplaces) {
  EXPECT_THAT(Split(";a;;b", ';'), ElementsAre("", "a", "", "b"));
  EXPECT_THAT(SplitAtAny("1-2::3", "-:", EmptyPieces::Drop), ElementsAre("1", "2", "3"));
  EXPECT_EQ(Join(", ", {"", "b"}), ", b");
  // Replaced text is not searched again: the first two letters become one a, and the third is left
  // over.
  EXPECT_EQ(Replace("aaa", "aa", "a"), "aa");
  EXPECT_EQ(Replace("abc", "", "x"), "abc");
}

}  // namespace
}  // namespace Platform
