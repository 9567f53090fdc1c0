/*
 * Builds the keys of the game's texts from ids and enum values and looks them up in Localization
 * at each call, so a result does not follow a later change of language. Plain lookups join three
 * parts in Text, texts with a count go through GetCountedText, and personal notifications through
 * Reminder. Whether a key exists is asked in GetLoadingTip and GetStringWithFallback; elsewhere a
 * missing key is left to the localizer.
 */
#include "ui/texts/LocalizationHelper.h"

#include "json/settings/StaticSettings.h"
#include "log/Log.h"
#include "meta/GameDataManager.h"
#include "meta/data/LootData.h"
#include "meta/data/RewardItemData.h"
#include "platform/text/Text.h"
#include "ui/texts/Localization.h"

namespace Tevo::Vaskor::LocalizationHelper {
namespace {

// The parts "cities", "paris" and "name" become the key "cities.paris.name".
std::string Text(std::string_view family, std::string_view entry, std::string_view field) {
  return Localization::Instance().GetString(family, entry, field);
}

std::string NameWithOutfit(std::string_view characterId, std::string_view outfitId) {
  if (outfitId.empty()) return GetCharacterName(characterId);
  return Format(GetCharacterOutfitFormat(), GetCharacterName(characterId), GetOutfitName(characterId, outfitId));
}

// The list starts with Sunday as 0 and ends with Saturday as 6, so both weekend days share one
// entry, and Thursday, 4, gives "characterThursday". Any other value gives an empty entry, not a
// read past the end.
std::string_view WeekdayEntry(DayOfWeek weekday) {
  constexpr std::string_view Entries[] = {"wordyWeekend",      "mysteryMonday",  "terrificTuesday", "wildWednesday",
                                          "characterThursday", "fabulousFriday", "wordyWeekend"};
  const auto index = static_cast<std::size_t>(weekday);
  return index < std::size(Entries) ? Entries[index] : std::string_view();
}

/// The name, where there is one, is the first of the values.
std::string Reminder(std::string_view entry, std::string_view userName, const auto&... values) {
  // Without a name the values begin at {0}, with one at {1}, so the two translations number the
  // same reward differently.
  if (userName.empty()) return Format(Text("notifications", entry, "anonymous"), values...);
  return Format(Text("notifications", entry, "name"), userName, values...);
}

}  // namespace

// The number picks the plural form, and shownNumber, if given, is what the player reads: 1000 with
// "1K" takes the form for 1000 and prints "1K".
std::string GetCountedText(std::string_view key, int number, std::string_view shownNumber) {
  const Localization& texts = Localization::Instance();
  const std::string text = texts.GetString(key);
  // A text without a delimiter skips GetPluralForm, which would log a wrong amount of forms
  // wherever the rule expects several.
  const bool hasForms = Contains(text, Components::Settings::StaticSettings::Localization().PluralizationDelimiter);
  // No form at all, as before a language is loaded, ends as an empty text. The to_string temporary
  // lives until Format returns, so it may be passed as a view.
  return Format(hasForms ? texts.GetPluralForm(key, number).value_or("") : text,
                shownNumber.empty() ? std::to_string(number) : shownNumber);
}

std::string GetCityName(std::string_view cityId) { return Text("cities", cityId, "name"); }

std::string GetCityFlavourText(std::string_view cityId) { return Text("cities", cityId, "flavorText"); }

std::string GetCityFlavourSubText(std::string_view cityId) { return Text("cities", cityId, "flavorSubText"); }

std::string GetCountryName(std::string_view countryId) { return Text("countries", countryId, "name"); }

std::string GetCommonText(std::string_view id) { return Text("ui", "common", id); }

std::string GetUIFlowText(std::string_view id) { return Text("ui", "flow", id); }

std::string GetShortText(std::string_view id) { return Text("ui", "shortTexts", id); }

std::string GetLanguage(std::string_view id) { return Text("ui", "languages", id); }

std::string GetStoreText(std::string_view id) { return Text("ui", "store", id); }

std::string GetNotEnoughOtherCurrencyText(std::string_view id) { return Text("ui", "noCurrency", id); }

std::string GetUIDropdownText(std::string_view id) { return Text("ui", "dropdown", id); }

std::string GetAchievementTierName(std::string_view id) { return Text("ui", "achievements", id); }

std::string GetPurchaseFailedDropdownText() { return Text("ui", "dropdown", "purchaseFailed"); }

std::string GetTryAgainLaterDropdownText() { return Text("ui", "dropdown", "tryAgainLater"); }

std::string GetNumberOfCoinsButtonText() { return Text("ui", "endRun", "getNumCoins"); }

// A month named "March" gives "ui.months.march".
std::string GetMonthText(int month) { return Text("ui", "months", ToLower(DateTime::MonthName(month))); }

std::string GetFtueText(std::string_view entry, std::string_view id) { return Text("ftuePopups", entry, id); }

std::string GetCharacterName(std::string_view characterId) { return Text("characters", characterId, "name"); }

// The outfit id is itself the field, beside the character's own "name", so no outfit may have the
// id "name".
std::string GetOutfitName(std::string_view characterId, std::string_view outfitId) {
  return Text("characters", characterId, outfitId);
}

std::string GetCharacterOutfitFormat() { return Text("ui", "rewardDetails", "characterOutfitFormat"); }

std::string GetCharacterOutfitUnlockedText(std::string_view characterId, std::string_view outfitId) {
  return Format(Text("ui", "rewardDetails", "unlockCharacter"), NameWithOutfit(characterId, outfitId));
}

std::string GetBoardName(std::string_view boardId) { return Text("boards", boardId, "name"); }

std::string GetBoardDescription(std::string_view boardId) { return Text("boards", boardId, "description"); }

// The enum's text is part of the key; renaming a value needs the same change in the translations.
std::string GetBoardPowerName(HoverboardPowerType power) { return Text("boards", "defaultPowers", TextOf(power)); }

std::string GetBoardPowerEffect(HoverboardPowerType power) { return Text("boards", "powerEffects", TextOf(power)); }

std::string GetCurrencyRewardText(CurrencyType type, int amount) {
  return GetCountedText(Format("currencies.{0}.rewardText", type), amount);
}

std::string GetCurrencyRewardSubtitle(CurrencyType type) { return Text("currencies", TextOf(type), "rewardSubtitle"); }

// The subtitle serves as a format here: {0} is the number of missing tokens, {1} the character,
// with the outfit if there is one.
std::string GetTokenCollectToUnlockText(CurrencyType type, int missingTokens, std::string_view characterId,
                                        std::string_view outfitId) {
  return Format(GetCurrencyRewardSubtitle(type), missingTokens, NameWithOutfit(characterId, outfitId));
}

// Target and condition make one entry, joined by an underscore. The plural form follows goal even
// when shownGoal is printed instead.
std::string GetMissionDescription(MissionTarget target, MissionCondition condition, int goal,
                                  std::string_view shownGoal) {
  return GetCountedText(Format("missions.{0}_{1}.description", target, condition), goal, shownGoal);
}

std::string GetAchievementTitle(AchievementType type) { return Text("achievements", TextOf(type), "title"); }

std::string GetAchievementDescription(AchievementType type, int goal, std::string_view shownGoal) {
  return GetCountedText(Format("achievements.{0}.description", type), goal, shownGoal);
}

// A dot separates the parts of a key, so "a.b" must become "a_b" to stay one entry.
std::string GetTrophyName(std::string_view trophyId) { return Text("trophies", Replace(trophyId, ".", "_"), "name"); }

std::string GetTopRunBracketName(TopRunBracket bracket) {
  // A bracket whose text is "Gold" gives "goldMedal"; None has an entry of its own.
  return Text("ui", "toprun", bracket == TopRunBracket::None ? "topRunUnranked" : ToLower(TextOf(bracket)) + "Medal");
}

// Reads "descriptiveName"; the field called "headline" belongs to GetDailyEventDescriptionTopText.
std::string GetDailyEventHeadlineText(DayOfWeek weekday) {
  return Text("dailyEvents", WeekdayEntry(weekday), "descriptiveName");
}

std::string GetDailyEventDayText(DayOfWeek weekday) { return Text("dailyEvents", WeekdayEntry(weekday), "dayName"); }

std::string GetDailyEventDescriptionTopText(DayOfWeek weekday) {
  return Text("dailyEvents", WeekdayEntry(weekday), "headline");
}

std::string GetDailyEventDescriptionBottomText(DayOfWeek weekday) {
  return Text("dailyEvents", WeekdayEntry(weekday), "description");
}

std::string GetDailyEventButtonText(DayOfWeek weekday) {
  return Text("dailyEvents", WeekdayEntry(weekday), "buttonText");
}

std::string GetNotificationTitle() { return Text("notifications", "common", "title"); }

std::string GetNotificationBodyInactivity() { return Text("notifications", "common", "inactivity"); }

std::string GetNotificationBodySeasonHuntStart() { return Text("notifications", "seasonHunt", "start"); }

std::string GetNotificationBodySeasonHuntEnd(int tokensLeft) {
  return Format(Text("notifications", "seasonHunt", "end"), tokensLeft);
}

std::string GetNotificationFallBackString() { return Text("notifications", "characterFallback", "name"); }

std::string GetNotificationBodyTopRun(std::string_view userName) { return Reminder("toprun", userName); }

std::string GetNotificationBodyDailyGift(std::string_view userName) { return Reminder("dailyGift", userName); }

std::string GetNotificationBodyDailyVideo(std::string_view userName) { return Reminder("dailyVideo", userName); }

std::string GetNotificationBodyWordHunt(std::string_view userName, const Meta::Data::RewardItemData& reward) {
  return Reminder("wordHunt", userName, GetNotificationRewardDescription(reward));
}

// Handles currencies, with their amount, and loot boxes, whose data holds a full key in Name.
// Other types, and a box that is not found, give an empty text.
std::string GetNotificationRewardDescription(const Meta::Data::RewardItemData& reward) {
  using Meta::Data::RewardType;
  if (reward.Type == RewardType::Currency) return GetCurrencyRewardText(reward.GetCurrencyType(), reward.Value);
  if (reward.Type != RewardType::LootBox) return {};
  const auto box = Meta::GameDataManager::Instance().LootBoxes()->GetLootBoxData(reward.ID);
  return box ? Localization::Instance().GetString(box->Name) : std::string();
}

std::string GetCurrencyName(CurrencyType type) {
  constexpr std::string_view Products[] = {"coins", "keys", "hoverboards", "headStarts", "scoreBoosters"};
  // Counts from Coins, so Products must keep the order of the enum: the value after Coins is 1,
  // "keys". A value before Coins wraps to a huge unsigned number and fails the range test too.
  const auto index = static_cast<std::size_t>(type) - static_cast<std::size_t>(CurrencyType::Coins);
  if (index < std::size(Products)) return Text("products", Products[index], "name");
  Log::Localization.LogWarningFormat("Could not find a localization entry for currency type {0}", type);
  return {};
}

// The key "loadingTips.tip_03.tip" passes and "loadingTips.tip_03.user" does not, so a tip with
// both keys counts once.
bool IsLoadingTip(std::string_view key) { return key.starts_with("loadingTips") && key.ends_with("tip"); }

LoadingTip GetLoadingTip(int tipNumber) {
  const auto key = [tipNumber](const char* field) {
    // The number is padded to two digits: 3 gives "loadingTips.tip_03.tip".
    return Format("{0}.tip_{1:00}.{2}", "loadingTips", tipNumber, field);
  };
  // A number without a tip gives a default LoadingTip; a missing "user" only leaves that part
  // empty.
  if (!Localization::Instance().HasKey(key("tip"))) return {};
  return {GetStringWithFallback(key("tip"), ""), GetStringWithFallback(key("user"), "")};
}

// The fallback is returned as given, not looked up as a key.
std::string GetStringWithFallback(std::string_view key, std::string fallback) {
  const Localization& texts = Localization::Instance();
  return texts.HasKey(key) ? texts.GetString(key) : fallback;
}

}  // namespace Tevo::Vaskor::LocalizationHelper
