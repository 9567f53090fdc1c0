/*
 * Gives a catalogue an empty record for each section that it lacks; make_shared needs the complete
 * types, hence the include of all sections.
 */
#include "meta/data/IVaskorDataProvider.h"

#include "meta/data/AllSections.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

// Takes the pointers by reference and assigns them from left to right; a section that is present
// keeps its record.
template <class... Section>
void FillEach(std::shared_ptr<Section>&... sections) {
  ((sections = sections ? sections : std::make_shared<Section>()), ...);
}

}  // namespace

// A new section has to be named in this list too, or it stays null.
void GameDataSections::FillGaps() {
  FillEach(GeneralSection, HuntsSection, MissionsSection, LootBoxesSection, LootTablesSection, CharactersSection,
           BoardsSection, ReviveCostsSection, ProductsSection, ShopSection, SpawnChancesSection, CitiesSection,
           AchievementsSection, TrophySetsSection, LiveEventsSection, TopRunSection, LeaderboardsSection,
           SchedulerSection, SalesSection, PromotionsSection, UserSegmentsSection, NotificationsSection,
           AgeGroupsSection, LocalizationSection);
}

}  // namespace Tevo::Vaskor::Meta::Data
