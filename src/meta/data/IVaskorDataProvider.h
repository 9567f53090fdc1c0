/*
 * Holds the sections of a game catalogue as shared pointers and offers one way to read them. A
 * provider supplies the whole set through Sections(), and the accessors each pick one pointer out
 * of it. They call Sections() anew each time and add no null check, so a gap in the set reaches
 * the caller unless FillGaps was run on it first. The header itself needs just the names of the
 * section types; code that looks inside a section has to include that section's own header.
 */
#pragma once

#include <memory>

#include "meta/fwd.h"

namespace Tevo::Vaskor::Meta::Data {

/// The sections of a catalogue; null where it has none.
struct GameDataSections {
  /// Puts an empty record in place of each that is null.
  void FillGaps();

  std::shared_ptr<GeneralData> GeneralSection;
  std::shared_ptr<HuntData> HuntsSection;
  std::shared_ptr<MissionsData> MissionsSection;
  std::shared_ptr<LootBoxDataCollection> LootBoxesSection;
  // The collection's destructor clears the overrides of its tables. A single table kept after the
  // last pointer to the collection is gone therefore has no overrides left, so hold the collection
  // for as long as they matter.
  std::shared_ptr<LootTableDataCollection> LootTablesSection;
  std::shared_ptr<CharacterDataCollection> CharactersSection;
  std::shared_ptr<BoardDataCollection> BoardsSection;
  std::shared_ptr<ReviveCostsData> ReviveCostsSection;
  std::shared_ptr<ProductDataCollection> ProductsSection;
  std::shared_ptr<ShopData> ShopSection;
  std::shared_ptr<SpawnChanceData> SpawnChancesSection;
  std::shared_ptr<CityDataCollection> CitiesSection;
  std::shared_ptr<AchievementDataCollection> AchievementsSection;
  std::shared_ptr<TrophyDataCollection> TrophySetsSection;
  // Events keep the ids of loot tables and character sets as plain strings, so an id renamed in
  // those sections has to be renamed here as well.
  std::shared_ptr<LiveEventDataCollection> LiveEventsSection;
  std::shared_ptr<TopRunData> TopRunSection;
  std::shared_ptr<LeaderboardsData> LeaderboardsSection;
  std::shared_ptr<SchedulerData> SchedulerSection;
  std::shared_ptr<SalesDataCollection> SalesSection;
  std::shared_ptr<PromotionDataCollection> PromotionsSection;
  std::shared_ptr<UserSegmentDataCollection> UserSegmentsSection;
  std::shared_ptr<NotificationsData> NotificationsSection;
  std::shared_ptr<AgeGroupsData> AgeGroupsSection;
  std::shared_ptr<LocalizationDataCollection> LocalizationSection;
};

/// A catalogue. Its records are shared with whoever asks. Only products ever change: by sales, events and promotions.
class IVaskorDataProvider {
 public:
  // Lets a provider be destroyed through a pointer to this interface.
  virtual ~IVaskorDataProvider() = default;
  // Returns a reference, so an implementation has to keep the set in storage that outlives the
  // call and must not build it as a local.
  virtual const GameDataSections& Sections() const = 0;

  // Like the accessors below, this copies the pointer, so the caller keeps the record alive even
  // if the provider later swaps its sections. The record is not const, and a write through the
  // pointer is seen by all who share it.
  std::shared_ptr<GeneralData> General() const { return Sections().GeneralSection; }
  std::shared_ptr<HuntData> Hunts() const { return Sections().HuntsSection; }
  std::shared_ptr<MissionsData> Missions() const { return Sections().MissionsSection; }
  std::shared_ptr<LootBoxDataCollection> LootBoxes() const { return Sections().LootBoxesSection; }
  std::shared_ptr<LootTableDataCollection> LootTables() const { return Sections().LootTablesSection; }
  std::shared_ptr<CharacterDataCollection> Characters() const { return Sections().CharactersSection; }
  std::shared_ptr<BoardDataCollection> Boards() const { return Sections().BoardsSection; }
  std::shared_ptr<ReviveCostsData> ReviveCosts() const { return Sections().ReviveCostsSection; }
  // A product already in hand can take on another price or other items, because
  // OverwriteProductContent works in place. Read the cost when it is needed and do not keep an old
  // copy of it.
  std::shared_ptr<ProductDataCollection> Products() const { return Sections().ProductsSection; }
  std::shared_ptr<ShopData> Shop() const { return Sections().ShopSection; }
  std::shared_ptr<SpawnChanceData> SpawnChances() const { return Sections().SpawnChancesSection; }
  std::shared_ptr<CityDataCollection> Cities() const { return Sections().CitiesSection; }
  std::shared_ptr<AchievementDataCollection> Achievements() const { return Sections().AchievementsSection; }
  std::shared_ptr<TrophyDataCollection> TrophySets() const { return Sections().TrophySetsSection; }
  std::shared_ptr<LiveEventDataCollection> LiveEvents() const { return Sections().LiveEventsSection; }
  std::shared_ptr<TopRunData> TopRun() const { return Sections().TopRunSection; }
  std::shared_ptr<LeaderboardsData> Leaderboards() const { return Sections().LeaderboardsSection; }
  std::shared_ptr<SchedulerData> Scheduler() const { return Sections().SchedulerSection; }
  std::shared_ptr<SalesDataCollection> Sales() const { return Sections().SalesSection; }
  std::shared_ptr<PromotionDataCollection> Promotions() const { return Sections().PromotionsSection; }
  std::shared_ptr<UserSegmentDataCollection> UserSegments() const { return Sections().UserSegmentsSection; }
  std::shared_ptr<NotificationsData> Notifications() const { return Sections().NotificationsSection; }
  std::shared_ptr<AgeGroupsData> AgeGroups() const { return Sections().AgeGroupsSection; }
  std::shared_ptr<LocalizationDataCollection> Localization() const { return Sections().LocalizationSection; }
};

}  // namespace Tevo::Vaskor::Meta::Data
