/*
 * Holds the placement texts as compile-time constants, so that code asking for an advert and code
 * looking up a capping rule can share one spelling. PlacementConditionalEntry names are compared
 * as exact text, so a text changed here no longer meets an entry that keeps the old one.
 */
#pragma once

/// The names under which the game asks for adverts. The capping rules go by the same texts.
namespace Tevo::Vaskor::YelkoAdPlacements {

// The text lacks the final s of the constant's name. Entries must carry the text, since the
// constant's name is not seen at run time.
inline constexpr const char* ReviveWithAds = "ReviveWithAd";
inline constexpr const char* GachaBoxDuplication = "GachaBoxDuplication";
inline constexpr const char* WorldMapTryCity = "WorldMapTryCity";
inline constexpr const char* DailyVideoFirst = "DailyVideoFirst";
inline constexpr const char* DailyVideoSecond = "DailyVideoSecond";
inline constexpr const char* DailyVideoThirdPlus = "DailyVideoThirdPlus";
inline constexpr const char* NeedHoverBoards = "NeedHoverBoards";
inline constexpr const char* NeedScoreBooster = "NeedScoreBooster";
inline constexpr const char* NeedHeadStart = "NeedHeadStart";
inline constexpr const char* RewardDoubler = "RewardDoubler";
inline constexpr const char* RewardTripler = "RewardTripler";
inline constexpr const char* RewardQuadrupler = "RewardQuadrupler";
inline constexpr const char* FreeCoins = "FreeCoins";
inline constexpr const char* CoinKing = "CoinKing";
inline constexpr const char* SkipCharacter = "SkipCharacter";
inline constexpr const char* SkipMission = "SkipMission";
inline constexpr const char* ReturnToMain = "ReturnToMain";
inline constexpr const char* ReturnFromRun = "ReturnFromRun";
inline constexpr const char* AppOpen = "AppOpen";

}  // namespace Tevo::Vaskor::YelkoAdPlacements
