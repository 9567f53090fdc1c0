/*
 * Lets headers name these types in pointers, references and function signatures without including
 * their definitions. Code that creates one, reads its members or needs its size must include the
 * defining header.
 */
#pragma once

#include "platform/fwd.h"

namespace Tevo::Vaskor {

struct BoardUpgradeIdentifier;
struct CharacterOutfitIdentifier;
struct Currency;
class IGameState;
struct ProfileState;
class Wallet;
class YelkoLocalStorage;

namespace Meta {
class GameDataManager;
}

namespace Meta::Data {

// These two lines do not show that VaskorGameData derives from IVaskorDataProvider, so a pointer
// to the one converts to a pointer to the other only where VaskorGameData.h is included.
class IVaskorDataProvider;
class VaskorGameData;

// The sections of the catalogue.
struct AchievementDataCollection;
struct AgeGroupsData;
struct BoardDataCollection;
struct CharacterDataCollection;
struct CityDataCollection;
struct GeneralData;
struct HuntData;
struct LeaderboardsData;
struct LiveEventDataCollection;
struct LocalizationDataCollection;
struct LootBoxDataCollection;
struct LootTableDataCollection;
struct MissionsData;
struct NotificationsData;
struct ProductDataCollection;
struct PromotionDataCollection;
struct ReviveCostsData;
struct SalesDataCollection;
struct SchedulerData;
struct ShopData;
struct SpawnChanceData;
struct TopRunData;
struct TrophyDataCollection;
struct UserSegmentDataCollection;

// Records that are handed around.
struct BoardData;
struct CharacterData;
struct CityData;
struct LootBoxData;
struct LootTableData;
struct OutfitData;
struct ProductData;
struct ProductGroupData;
struct ProductItemData;
struct RewardItemData;
struct SpawnSetData;
struct TimeSlotData;

}  // namespace Meta::Data
}  // namespace Tevo::Vaskor
