/*
 * Checks how names resolve to cultures, how a culture writes and orders text, and how
 * right-to-left lines are laid out for drawing. Cultures are compared by address where sharing one
 * record matters. Locales set by hand stand in for the device while they are in scope.
 */
#include <gmock/gmock.h>

#include "platform/text/Culture.h"
#include "platform/text/DeviceLocale.h"
#include "platform/text/RightToLeft.h"
#include "platform/text/Unicode.h"

namespace Platform {
namespace {

TEST(Culture, EverySpellingOfANameIsOneRecord) {
  const Culture& brazil = Culture::Get("pt_br");
  EXPECT_EQ(&brazil, Culture::Find("pt-BR"));
  EXPECT_EQ(brazil.Name(), "pt-BR");
  EXPECT_EQ(brazil.ThreeLetterCode(), "por");
  EXPECT_EQ(brazil.EnglishName(), "Portuguese (Brazil)");
  EXPECT_EQ(Culture::Get("jrb").ThreeLetterCode(), "jrb");
  for (const char* name : {"", "xx", "klingon", "en-QQ", "en US", "../en", "en-x-pirate"})
    EXPECT_EQ(Culture::Find(name), nullptr) << name;
}

TEST(Culture, WritesAndSortsAsItsSpeakersDo) {
  EXPECT_EQ(Culture::Get("de").Format("{0:N1}", 1234.5), "1.234,5");
  EXPECT_EQ(Culture::Get("ar").Format("{0:N1}", 1234.5), "1,234.5");
  EXPECT_EQ(Culture::Invariant().Format("{0:N1}", 1234.5), "1,234.5");
  EXPECT_EQ(Culture::Get("de").DateAndTimeText(DateTime(2026, 3, 4, 15, 6, 7)), "04.03.26, 15:06:07");
  EXPECT_THAT(Culture::Get("ar-EG").DateAndTimeText(DateTime(2026, 3, 4, 15, 6, 7)), testing::HasSubstr("2026"));
  // German sorts ä with a, before Z; Swedish puts it after z.
  EXPECT_LT(Culture::Get("de").Compare("ärger", "Zug"), 0);
  EXPECT_GT(Culture::Get("sv").Compare("ärger", "Zug"), 0);
}

TEST(Culture, TheCurrentOneFollowsTheDevice) {
  const ManualLocale chinese("zh_CN");
  EXPECT_EQ(Culture::Current().Name(), "zh-CN");
  EXPECT_EQ(DeviceLocale::LanguageCode(), "zh");
  // Hides the Chinese locale above; with no locale to follow, the current culture is the invariant
  // one.
  const ManualLocale silent(std::nullopt);
  EXPECT_EQ(&Culture::Current(), &Culture::Invariant());
}

// Returns the characters from left to right as they appear on screen, with the line's direction
// taken from its own text.
std::string Drawn(std::string_view line) {
  const std::u32string characters = ToUtf32(line);
  std::string drawn;
  for (const DrawnCharacter& character : InDisplayOrder(characters, ReadsFromRight(characters)))
    AppendCodePoint(drawn, character.Character);
  return drawn;
}

TEST(RightToLeft, LettersAreJoinedAndALineIsDrawnAsItsReadersExpect) {
  const std::string mark = "\u200F", beh = "\u0628";
  const std::string behAlone = "\uFE8F", behFirst = "\uFE91", behLast = "\uFE90";
  // The first letter read stands rightmost, so two joined letters come out as last form, then
  // first form. A vowel mark does not break the join and stays behind its letter, 120 keeps its
  // digit order, and brackets are mirrored. A leading direction mark turns a line that would
  // otherwise run from the left.
  const std::pair<std::string, std::string> rows[] = {
      {"Run 3!", "Run 3!"},
      {beh + beh, behLast + behFirst},
      {"\u0644\u0627", "\uFEFB"},
      {beh + "\u064E" + beh, behLast + behFirst + "\u064E"},
      {beh + "! 120 (" + beh + ")", "(" + behAlone + ") 120 !" + behAlone},
      {"Anna: " + beh, "Anna: " + behAlone},
      {mark + "Anna: " + beh, behAlone + " :Anna"},
      {beh + beh + " sent you a gift.", behLast + behFirst + " sent you a gift."},
  };
  for (const auto& [text, drawn] : rows) EXPECT_EQ(Drawn(text), drawn);
  EXPECT_EQ(MarkRightToLeft("{0} " + beh), mark + "{0} " + beh);
  // No right-to-left letter here, so no mark is added.
  EXPECT_EQ(MarkRightToLeft("×{0}"), "×{0}");
}

}  // namespace
}  // namespace Platform
