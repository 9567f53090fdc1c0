/*
 * Binds each key at the root of the game data to the section member that holds its value. The
 * members come from GameDataSections, which VaskorGameData inherits, so Sections() hands out the
 * very object that is described here.
 */
#include "meta/data/VaskorGameData.h"

#include "meta/data/AllSections.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor::Meta::Data {

// The strings are the keys of the data, so changing one cuts the section off from data already
// written with the old key. A member can be renamed freely as long as its line here follows.
void VaskorGameData::Describe(TypeBuilder<VaskorGameData>& type) {
  type.Field("general", &VaskorGameData::GeneralSection);
  type.Field("hunts", &VaskorGameData::HuntsSection);
  type.Field("missions", &VaskorGameData::MissionsSection);
  // This key and the next are lower case throughout, unlike "reviveCosts" or "spawnChances".
  type.Field("lootboxes", &VaskorGameData::LootBoxesSection);
  type.Field("loottables", &VaskorGameData::LootTablesSection);
  type.Field("characters", &VaskorGameData::CharactersSection);
  type.Field("boards", &VaskorGameData::BoardsSection);
  type.Field("reviveCosts", &VaskorGameData::ReviveCostsSection);
  type.Field("products", &VaskorGameData::ProductsSection);
  type.Field("shop", &VaskorGameData::ShopSection);
  type.Field("spawnChances", &VaskorGameData::SpawnChancesSection);
  type.Field("cities", &VaskorGameData::CitiesSection);
  type.Field("achievements", &VaskorGameData::AchievementsSection);
  // Key and member differ here: "trophies" belongs to TrophySetsSection.
  type.Field("trophies", &VaskorGameData::TrophySetsSection);
  type.Field("liveEvents", &VaskorGameData::LiveEventsSection);
  type.Field("topRun", &VaskorGameData::TopRunSection);
  type.Field("leaderboards", &VaskorGameData::LeaderboardsSection);
  type.Field("scheduler", &VaskorGameData::SchedulerSection);
  type.Field("sales", &VaskorGameData::SalesSection);
  type.Field("promotions", &VaskorGameData::PromotionsSection);
  type.Field("userSegments", &VaskorGameData::UserSegmentsSection);
  type.Field("notifications", &VaskorGameData::NotificationsSection);
  type.Field("ageGroups", &VaskorGameData::AgeGroupsSection);
  type.Field("localization", &VaskorGameData::LocalizationSection);
}

}  // namespace Tevo::Vaskor::Meta::Data
