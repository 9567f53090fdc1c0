/*
 * Checks how a key becomes the text on screen: plain lookup, formatting, the choice of a plural
 * form, and the helpers and components built on these. Most tests hand a small table to the shared
 * Localization through Speak and compare what comes back; a failed lookup comes back as a readable
 * message, so the tests compare that too. The first test needs a Localization without a provider,
 * and the last two read the game's own content after opening it.
 */
#include "TextsTest.h"
#include "harness/Content.h"
#include "harness/Fields.h"
#include "meta/data/RewardItemData.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Sprite.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"
#include "platform/ui/graphics/Label.h"
#include "ui/panels/ChangeLanguagePopupSlice.h"
#include "ui/texts/LatestTranslationLoader.h"
#include "ui/texts/LocalizationHelper.h"
#include "ui/texts/UIHelper.h"
#include "ui/texts/UILocalized.h"
#include "ui/widgets/UITimeIndicator.h"

namespace Tevo::Components::Localization {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using Lookup = TextsTest;

TEST_F(Lookup, BeforeALanguageIsLoadedThereAreOnlyWarnings) {
  EXPECT_EQ(Texts().GetString("ui.common.ok"), "");
  EXPECT_THAT(Lines.TakeWarnings(),
              ElementsAre(HasSubstr("Tried to fetch key 'ui.common.ok' before translations were loaded.")));
  EXPECT_FALSE(Texts().HasKey("ui.common.ok"));
  EXPECT_FALSE(Texts().GetPluralForm("ui.common.ok", 1));
  EXPECT_FALSE(Texts().GetRawTranslations());
}

TEST_F(Lookup, WhatCannotBeShownSaysWhy) {
  Speak("en", {{"a.b.c", "{0} of {1}"}, {"one", "apple"}});
  EXPECT_EQ(Texts().GetString("a", "b", "c"), "{0} of {1}");
  EXPECT_EQ(Texts().FormatString("a.b.c", 2, "ten"), "2 of ten");
  // One argument cannot fill {1}, so the result names the pattern and the number of arguments
  // instead of a half-filled text.
  EXPECT_EQ(Texts().FormatString("a.b.c", 2), "Invalid format: {0} of {1} with 1 arguments.");
  EXPECT_EQ(Texts().GetString("A.b.c"), "Missing key: A.b.c");
  // English needs two forms and "one" has a single one, so 5 falls back to that form and an info
  // line tells of the gap.
  EXPECT_EQ(Texts().GetPluralForm("one", 5), "apple");
  EXPECT_THAT(Lines.TakeInfos(), testing::Contains(HasSubstr("Expected 2. Got 1.")));
}

// Each text lists the numbers that belong to its forms, so the form returned must be the very one
// that contains the number asked for. In Russian 22 gives the second form, "2 3 4 22 104", but 12
// the third. The lowest int in the English row has no positive counterpart, so a rule that simply
// negates it would overflow.
TEST_F(Lookup, EachLanguageCountsInItsOwnWay) {
  // The counts of each form, in the order of the forms.
  const std::pair<const char*, const char*> rows[] = {
      {"ja", "0 1 2"},
      {"en", "1 -1;0 2 -2147483648"},
      {"pt-PT", "1;0 2"},
      {"pt-BR", "0 1;2"},
      {"fr-FR", "0 1;2"},
      {"lv", "0 10;1 21;2 11"},
      {"gd", "1 11;2 12;3 10 13 19;0 20"},
      {"ro", "1;0 2 19 101;20 100"},
      {"lt", "1 21;0 10 11 19;2 29"},
      {"ru", "1 21 101;2 3 4 22 104;0 5 11 12 14 111 112"},
      {"cs", "1;2 4;0 5 22"},
      {"pl", "1;2 22;0 12 21"},
      {"sl", "1 101;2 102;3 104;0 5"},
      {"ga", "1;2;3 6;7 10;0 11"},
      {"ar-EG", "1;2;3 110;11 99;100 102;0"},
      {"mt", "1;0 2 110;11 119;20 100"},
      {"is", "1 21;0 11"},
      {"br", "1 1000001;2 22;3 4 9;1000000 3000000;0 5 71 12 99"},
      {"cy", "0;1;2;3;6;4 7"},
      {"hr", "21;22;25"},
  };
  for (const auto& [language, forms] : rows) {
    Speak(language, {{"count", forms}});
    for (const std::string& form : Split(forms, ';'))
      for (const std::string& count : Split(form, ' '))
        EXPECT_EQ(Texts().GetPluralForm("count", std::stoi(count)), form) << language;
  }
}

TEST_F(Lookup, ArabicStaysAsWrittenAndReadsFromTheRightWhateverIsPutIntoIt) {
  Speak("ar", {{"greeting", "{0}، مفاتيحك"}, {"factor", "×{0:0.##}"}});
  // The line would take its direction from the Latin "Anna" at its start, so a right-to-left mark
  // goes in front.
  EXPECT_EQ(Texts().FormatString("greeting", "Anna"), "\u200FAnna، مفاتيحك");
  EXPECT_EQ(Texts().FormatString("factor", 2.5f), "×2.5");
  EXPECT_EQ(Texts().GetRawTranslations()->At("greeting"), "{0}، مفاتيحك");
}

TEST_F(Lookup, ACountedTextTakesTheFormForItsNumber) {
  using Vaskor::LocalizationHelper::GetCountedText;
  // Arabic orders its forms as one, two, few, many, other and zero. The second has no placeholder,
  // so 2 is told by the word alone.
  Speak("ar", {{"days", "يوم;يومان;{0} أيام;{0} يومًا;{0} يوم;لا أيام"}});
  EXPECT_EQ(GetCountedText("days", 2), "يومان");
  // The number 7 chooses the third form, while the given text is shown in its place.
  EXPECT_EQ(GetCountedText("days", 7, "<7>"), "<7> أيام");
  Speak("en", {{"days", "{0} day;{0} days"}, {"jumps", "Jump {0} times"}});
  EXPECT_EQ(GetCountedText("days", 1), "1 day");
  EXPECT_EQ(GetCountedText("jumps", 1), "Jump 1 times");
}

TEST_F(Lookup, ABoundLabelFollowsTheLanguageWhileItIsEnabled) {
  SceneObject* object = SceneObject::Create("Label");
  const Label* label = object->AddComponent<Label>();
  auto* binding = object->AddComponent<UIIntegration::UILocalized>();
  Speak("en", {{"week", "Week {0}"}});
  binding->SetKey("week");
  binding->SetFormatArguments({7});
  EXPECT_EQ(label->Text(), "Week 7");
  Speak("de", {{"week", "Woche {0}"}});
  EXPECT_EQ(label->Text(), "Woche 7");

  // While the object is inactive a change of language passes the label by; the new text shows once
  // it is active again, here with the placeholder open because the arguments were cleared.
  object->SetActive(false);
  Speak("pt", {{"week", "Semana {0}"}});
  EXPECT_EQ(label->Text(), "Woche 7");
  object->SetActive(true);
  binding->SetFormatArguments({});
  EXPECT_EQ(label->Text(), "Semana {0}");
  Destroy(object);
  Step();
  Speak("en", {});
}

TEST_F(Lookup, KeysAreBuiltFromTheGamesThings) {
  using namespace Vaskor;
  using namespace LocalizationHelper;
  // With an empty table a lookup answers with its missing key, which lays open the key that a
  // helper builds.
  Speak("en", {});
  // Dots in a trophy's name become underscores, since a dot parts the key, and a day outside the
  // enum leaves its part empty.
  const std::pair<std::string, const char*> rows[] = {
      {GetTrophyName("set.one.cup"), "trophies.set_one_cup.name"},
      {GetTopRunBracketName(TopRunBracket::Gold), "ui.toprun.goldMedal"},
      {GetTopRunBracketName(TopRunBracket::None), "ui.toprun.topRunUnranked"},
      {GetCurrencyName(static_cast<CurrencyType>(4)), "products.headStarts.name"},
      {GetDailyEventDayText(DayOfWeek::Saturday), "dailyEvents.wordyWeekend.dayName"},
      {GetDailyEventDayText(static_cast<DayOfWeek>(7)), "dailyEvents..dayName"},
      {GetMonthText(3), "ui.months.march"},
      {GetNotificationBodyTopRun(""), "notifications.toprun.anonymous"},
  };
  for (const auto& [text, key] : rows) EXPECT_EQ(text, std::string("Missing key: ") + key);
  EXPECT_EQ(GetCurrencyName(static_cast<CurrencyType>(6)), "");

  Speak("en", {{"ui.rewardDetails.unlockCharacter", "Unlocked {0}"},
               {"ui.rewardDetails.characterOutfitFormat", "{0} ({1})"},
               {"characters.ada.name", "Ada"},
               {"characters.ada.pilot", "Pilot"},
               {"loadingTips.tip_03.tip", "Roll!"},
               {"notifications.wordHunt.name", "{0}, win {1}"},
               {"currencies.Coins.rewardText", "{0} coins"}});
  EXPECT_EQ(GetCharacterOutfitUnlockedText("ada", ""), "Unlocked Ada");
  EXPECT_EQ(GetCharacterOutfitUnlockedText("ada", "pilot"), "Unlocked Ada (Pilot)");
  EXPECT_EQ(GetNotificationBodyWordHunt("Bo", {Meta::Data::RewardType::Currency, "Coins", 50}), "Bo, win 50 coins");
  // Tip 3 is looked up as tip_03. A missing user or tip adds nothing to the sum, not even a
  // missing-key message.
  EXPECT_EQ(GetLoadingTip(3).Tip + GetLoadingTip(3).User + GetLoadingTip(4).Tip, "Roll!");
}

TEST_F(Lookup, ACountdownShowsItsTwoLargestUnitsAndChangesOnlyWithThem) {
  using namespace Vaskor::UIHelper;
  Speak("en", {{"ui.time.daysHours", "{0}d {1}h/{2}"},
               {"ui.time.hoursMinutes", "{1}h {2}m"},
               {"ui.time.daysHoursMinutes", "{0}d {1}h {2}m"},
               {"left", "Left: "}});
  const TimeSpan hours = TimeSpan::FromSeconds(5 * 3600 + 30 * 60 + 10), days = hours + TimeSpan::FromDays(2);
  // The first argument is the time shown last, the second the new one. The 30 minutes below the
  // two largest units are passed as 0, which {2} makes visible.
  EXPECT_EQ(TryFormatTimeFourDigits(TimeSpan::Max(), days), "2d 5h/0");
  EXPECT_EQ(TryFormatTimeFourDigits(days, hours), "5h 30m");
  // 5:30:19 and 5:30:10 share hour and minute, so there is nothing to rewrite.
  EXPECT_EQ(TryFormatTimeFourDigits(hours, hours + TimeSpan::FromSeconds(9)), std::nullopt);
  EXPECT_EQ(FormatTime(59.2f), "0h 1m");
  EXPECT_EQ(FormatTime(TimeSpan::FromDays(1)), "1d 0h 0m");
  EXPECT_EQ(ColorText("Hot", {1, 0, 0, 1}), "<color=#FF0000FF>Hot</color>");

  ManualClock clock(DateTime(2027, 1, 4, 12, 0, 0, DateTimeKind::Utc));
  SceneObject* object = SceneObject::Create("Countdown");
  const Handle<Label> label = object->AddComponent<Label>();
  auto* countdown = object->AddComponent<Vaskor::UITimeIndicator>();
  Harness::SetField(countdown, "_text", label);
  Harness::SetField(countdown, "_prefixKey", std::string("left"));
  countdown->StartAutoUpdate(Clock::Now() + hours);
  EXPECT_EQ(label->Text(), "Left: 5h 30m");
  // 5:30:10 less 31 minutes leaves 4:59:10.
  clock.Advance(TimeSpan::FromMinutes(31));
  Step();
  EXPECT_EQ(label->Text(), "Left: 4h 59m");
  // A new language rewrites the label without a step, although the time shown is the same.
  Speak("de", {{"ui.time.hoursMinutes", "{1} Std. {2} Min."}, {"left", "Noch "}});
  EXPECT_EQ(label->Text(), "Noch 4 Std. 59 Min.");
}

TEST_F(Lookup, TheBuiltInTranslationsAreTheGamesTexts) {
  Harness::OpenGameContent();
  LatestTranslationLoader loader(Texts());
  EXPECT_EQ(Join(" ", loader.SupportedLanguages(), [](const Culture* culture) { return culture->Name(); }),
            "en de pt-BR");
  loader.LoadIetfLanguage("de");
  EXPECT_EQ(Texts().GetString("ui.common.yes"), "Ja");
}

TEST_F(Lookup, EveryLanguageOfTheGameHasAPictureOfItsName) {
  Harness::OpenGameContent();
  const auto names = Resources::Load<Vaskor::LanguageNameSpritesCache>("interface/LanguageNameSprites");
  const LatestTranslationLoader loader(Texts());
  for (const auto& [code, hash] : loader.CacheManifest()->LanguageCodeToHash) {
    const Pixels& picture = names->GetLanguageSprite(Culture::Get(code))->Texture()->Data();
    const auto inked = std::ranges::count(picture.Bytes, 255);
    // Bytes at full value must outnumber a twentieth of the pixels, so a blank picture fails: 200
    // by 50 pixels would need more than 500.
    EXPECT_GT(inked, picture.Width * picture.Height / 20) << code;
  }
  EXPECT_FALSE(names->GetLanguageSprite(Culture::Get("fi")));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Language image not baked for language: fi")));
}

}  // namespace
}  // namespace Tevo::Components::Localization
