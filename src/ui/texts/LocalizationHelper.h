#pragma once

#include <string>
#include <string_view>

#include "meta/AchievementType.h"
#include "meta/HoverboardPowerType.h"
#include "meta/MissionKinds.h"
#include "meta/TopRunBracket.h"
#include "meta/wallet/Currency.h"
#include "platform/text/DateTime.h"
#include "ui/fwd.h"

/// The texts of the game's things in the current language, so that nobody else spells their keys.
namespace Tevo::Vaskor::LocalizationHelper {

/// A text with a number in its place: `shownNumber`, or else the number itself. Where the text has plural forms, it is
/// the form for that number, which need not show it: "a day", "two days".
std::string GetCountedText(std::string_view key, int number, std::string_view shownNumber = {});

// Cities.
std::string GetCityName(std::string_view cityId);
std::string GetCityFlavourText(std::string_view cityId);
std::string GetCityFlavourSubText(std::string_view cityId);
std::string GetCountryName(std::string_view countryId);

// Screens.
std::string GetCommonText(std::string_view id);
std::string GetUIFlowText(std::string_view id);
std::string GetShortText(std::string_view id);
std::string GetLanguage(std::string_view id);
std::string GetStoreText(std::string_view id);
std::string GetNotEnoughOtherCurrencyText(std::string_view id);
std::string GetUIDropdownText(std::string_view id);
std::string GetAchievementTierName(std::string_view id);
std::string GetPurchaseFailedDropdownText();
std::string GetTryAgainLaterDropdownText();
std::string GetNumberOfCoinsButtonText();
std::string GetMonthText(int month);
std::string GetFtueText(std::string_view entry, std::string_view id);

// Characters and boards.
std::string GetCharacterName(std::string_view characterId);
std::string GetOutfitName(std::string_view characterId, std::string_view outfitId);
std::string GetCharacterOutfitFormat();
std::string GetCharacterOutfitUnlockedText(std::string_view characterId, std::string_view outfitId);
std::string GetBoardName(std::string_view boardId);
std::string GetBoardDescription(std::string_view boardId);
std::string GetBoardPowerName(HoverboardPowerType power);
std::string GetBoardPowerEffect(HoverboardPowerType power);

// Currencies.
std::string GetCurrencyName(CurrencyType type);
std::string GetCurrencyRewardText(CurrencyType type, int amount);
std::string GetCurrencyRewardSubtitle(CurrencyType type);
std::string GetTokenCollectToUnlockText(CurrencyType type, int missingTokens, std::string_view characterId,
                                        std::string_view outfitId);

// Goals.
std::string GetMissionDescription(MissionTarget target, MissionCondition condition, int goal,
                                  std::string_view shownGoal = {});
std::string GetAchievementTitle(AchievementType type);
std::string GetAchievementDescription(AchievementType type, int goal, std::string_view shownGoal = {});
std::string GetTrophyName(std::string_view trophyId);
std::string GetTopRunBracketName(TopRunBracket bracket);

// Daily events.
std::string GetDailyEventHeadlineText(DayOfWeek weekday);
std::string GetDailyEventDayText(DayOfWeek weekday);
std::string GetDailyEventDescriptionTopText(DayOfWeek weekday);
std::string GetDailyEventDescriptionBottomText(DayOfWeek weekday);
std::string GetDailyEventButtonText(DayOfWeek weekday);

// Reminders; an empty name is a player without one.
std::string GetNotificationTitle();
std::string GetNotificationBodyInactivity();
std::string GetNotificationBodySeasonHuntStart();
std::string GetNotificationBodySeasonHuntEnd(int tokensLeft);
std::string GetNotificationFallBackString();
std::string GetNotificationBodyTopRun(std::string_view userName);
std::string GetNotificationBodyDailyGift(std::string_view userName);
std::string GetNotificationBodyDailyVideo(std::string_view userName);
std::string GetNotificationBodyWordHunt(std::string_view userName, const Meta::Data::RewardItemData& reward);
std::string GetNotificationRewardDescription(const Meta::Data::RewardItemData& reward);

struct LoadingTip {
  std::string Tip, User;
};

bool IsLoadingTip(std::string_view key);
/// Both are empty when there is no such tip.
LoadingTip GetLoadingTip(int tipNumber);
std::string GetStringWithFallback(std::string_view key, std::string fallback);

}  // namespace Tevo::Vaskor::LocalizationHelper
