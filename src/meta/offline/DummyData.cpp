/*
 * Fills the sections of a catalogue from literal values: the Make functions build the larger ones,
 * and the constructor stores them in the inherited section pointers. MakeLiveEvents is the one
 * builder that reads other sections back, which fixes part of the constructor's order. The time
 * slots are worked out from the clock during construction, so two instances made at different
 * moments differ. Shared ids, such as those of the two loot boxes, tie rewards, boxes and loot
 * tables together.
 */
#include "meta/offline/DummyData.h"

#include "meta/data/AllSections.h"
#include "platform/text/Clock.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor::Meta::Data {
namespace {

constexpr const char* FirstExtraCharacter = "odalie";
constexpr const char* SecondExtraCharacter = "bram";
// The same id makes up the filler set of the character hunt and is the character reward in both
// seasons.
constexpr const char* FillerCharacter = "suri";

// A braced list gives the template nothing to deduce its type from, so such calls name the record,
// as in Share<ShopData>({...}). A call such as Share(MakeShop()) can leave it out.
template <class Record>
std::shared_ptr<Record> Share(Record record) {
  return std::make_shared<Record>(std::move(record));
}

RewardItemData Amount(const char* currency, int value) { return {RewardType::Currency, currency, value}; }
// The value stays 0 unless the caller gives one, as the reward for the second daily video does.
RewardItemData Box(const char* id, int value = 0) { return {RewardType::LootBox, id, value}; }

// The amount goes into two neighbouring fields, so both hold the same number: Loot(20, "Coins", 5)
// becomes {Currency, "Coins", 5, 20, 20, 1}.
LootTableEntryData Loot(int amount, const char* currency, float weight) {
  return {LootTableEntryType::Currency, currency, weight, amount, amount, 1};
}

// Of the slots made here, only those of the promotions are given an id.
std::shared_ptr<TimeSlotData> Slot(DateTime start, int seconds, std::string id = "") {
  return Share<TimeSlotData>({.ID = std::move(id), .StartTime = start, .DurationInSeconds = seconds});
}

// Each pair gives the tokens first and the reward second, and the rewards keep the order of the
// list. SeasonPart(7, 30, {{20, character}}) ends on day 7, has 30 tokens in total and gives the
// character at 20. The thresholds are not checked against the total.
std::shared_ptr<SeasonPartData> SeasonPart(int endDay, int totalTokens,
                                           std::initializer_list<std::pair<int, RewardItemData>> rewards) {
  const auto part = Share<SeasonPartData>({endDay, totalTokens});
  for (const auto& [tokens, reward] : rewards)
    part->Rewards.push_back(Share<SeasonHuntRewardData>({.Reward = reward, .TokensRequired = tokens}));
  return part;
}

std::vector<std::shared_ptr<SeasonHuntData>> MakeSeasons() {
  // Three weeks are 1,814,400 seconds, or 21 days. A season that began 21 days less one minute ago
  // is therefore in its last minute now, and the next one, which starts at start.AddDays(21),
  // takes over without a gap.
  const DateTime start = Clock::Now().AddDays(-21).AddMinutes(1);
  const RewardItemData character{RewardType::Character, FillerCharacter, 1000};
  return {
      Share<SeasonHuntData>({Slot(start, DummyData::ThreeWeeksInSeconds),
                             "Seoul",
                             {SeasonPart(7, 30, {{20, character}, {30, {RewardType::City, "seoul", 1000}}}),
                              SeasonPart(14, 70, {{50, Amount("Coins", 1000)}, {70, Amount("Coins", 1003)}}),
                              SeasonPart(21, 100, {{100, Amount("Coins", 1000)}})}}),
      Share<SeasonHuntData>(
          {Slot(start.AddDays(21), DummyData::ThreeWeeksInSeconds), "Seoul", {SeasonPart(7, 30, {{20, character}})}})};
}

// The word hunt lasts 60 seconds from GetDummyNow(), not from Clock::Now(). In a zone two hours
// ahead of UTC it thus opens two hours later than a slot begun at Clock::Now() would.
HuntData MakeHunts() {
  const RewardItemData box = Box(DummyData::DummyLootBoxId);
  return {
      .WordHunt = {Slot(DummyData::GetDummyNow(), 60),
                   {"word", "dummy", "fake"},
                   {box, Amount("Coins", 1000), Amount("Coins", 2000), Amount("Coins", 3000), box}},
      .CharacterHunt = {.Sets = {Share<CharacterSetData>({"normal1", {"Dexlin", "", "Raptorio", FirstExtraCharacter}}),
                                 Share<CharacterSetData>(
                                     {"special1", {"Dexlin", SecondExtraCharacter, FirstExtraCharacter, "Raptorio"}}),
                                 Share<CharacterSetData>(
                                     {"special3", {"Dexlin", FirstExtraCharacter, SecondExtraCharacter}})},
                        .FillerSet = Share<CharacterSetData>({"fillers", {FillerCharacter}}),
                        .Reward = box,
                        .SkipCost = {CurrencyType::Keys, 7}},
      .SeasonHunts = MakeSeasons()};
}

MissionsData MakeMissions() {
  // The story set names no reward, so that field keeps its default, while the repeatable set below
  // ends with a super mystery box.
  const MissionSetData story{{{MissionTarget::PickupCoins, MissionCondition::None, 500},
                              {MissionTarget::CollectScore, MissionCondition::SingleRun, 1000},
                              {MissionTarget::PickupPowerups, MissionCondition::None, 2}}};
  const MissionSetData repeatable{{{MissionTarget::CollectCoins, MissionCondition::None, 50'000},
                                   {MissionTarget::PickupJetpacks, MissionCondition::SingleRun, 3},
                                   {MissionTarget::PickupCoins, MissionCondition::WithMagnet, 1200}},
                                  Box(DummyData::DummySuperMysteryBoxId)};
  return {.StorySets = {story},
          .RepeatableSets = {repeatable},
          .SkipPriceMin = 1500,
          .SkipPriceMax = 4400,
          .SkipInflation = 100};
}

// The key in the map and the id in the record are the same string and must stay so. The table
// inside each box is left at its defaults; the filled table with the box's id comes from
// MakeLootTables, so both loops have to run over the same ids.
LootBoxDataCollection MakeLootBoxes() {
  LootBoxDataCollection boxes;
  for (const char* id : {DummyData::DummyLootBoxId, DummyData::DummySuperMysteryBoxId})
    boxes.LootBoxes[id] =
        Share<LootBoxData>({id, "ui.rewards.mysteryBox", "mystery_box_visuals", Share<LootTableData>({})});
  return boxes;
}

// It returns a shared pointer already, which is why the constructor stores the result without
// Share.
std::shared_ptr<LootTableDataCollection> MakeLootTables() {
  const auto tables = std::make_shared<LootTableDataCollection>();
  // The id "freeCoins" turns up again in the shop's free stuff and in the loot table override of
  // the live event, so a rename has to cover all three.
  tables->LootTables.push_back(Share<LootTableData>({"freeCoins", {Loot(20, "Coins", 5), Loot(100, "Coins", 1)}}));
  for (const char* id : {DummyData::DummyLootBoxId, DummyData::DummySuperMysteryBoxId})
    tables->LootTables.push_back(Share<LootTableData>({id, {Loot(200, "Coins", 5), Loot(1, "Keys", 1)}}));
  return tables;
}

// The order of the rows matters, because MakeCities treats the first two differently from the
// rest. The ids "seoul", "marrakesh" and "newYork" are also named outside the table, as featured
// or fallback cities, and need their rows here.
constexpr struct {
  const char* ID;
  AngleCoordinatesData Place;
} Cities[] = {{"marrakesh", {72, 34.5}},
              {"seoul", {-62.5, 57.5}},
              {"amsterdam", {41.5, 27}},
              {"barcelona", {49, -2}},
              {"berlin", {37, -13}},
              {"copenhagen", {32, -13}},
              {"london", {38, 0}},
              {"monaco", {46, -8}},
              {"prague", {41, -17}},
              {"venice", {45, -14}},
              {"zurich", {42, -8}},
              {"rome", {50, -13}},
              {"miami", {64, 80}},
              {"moscow", {34, -38}},
              {"mumbai", {82.5, -66.5}},
              {"newYork", {57, 100.5}},
              {"paris", {42, -2}},
              {"rio", {113, 43}},
              {"sanFrancisco", {52, 122}},
              {"shanghai", {59, -121}},
              {"sydney", {124, -151}},
              {"theNorthPole", {0, 0}},
              {"tokyo", {54, -140}},
              {"bali", {98, -115}},
              {"arabia", {66, -45}},
              {"bangkok", {76, -100}},
              {"buenosAires", {125, 58}},
              {"cairo", {60, -31}},
              {"chicago", {48, 88}},
              {"hawaii", {69, 158}},
              {"hongKong", {68, -117}},
              {"iceland", {25, 19}},
              {"madagascar", {109, -47}},
              {"mexico", {71, 99}},
              {"peru", {102, 77}},
              {"veniceBeach", {57, 118}},
              {"atlanta", {56, 84}},
              {"beijing", {50, -116}},
              {"chengdu", {59, -104}},
              {"dubai", {65, -55}},
              {"gansu", {52, -102}},
              {"guangzhou", {65, -113}},
              {"guilin", {62, -110}},
              {"hangzhou", {62, -119}},
              {"harbin", {44, -127}},
              {"havana", {68, 82}},
              {"houston", {61, 95}},
              {"lasVegas", {53, 114}},
              {"macau", {69, -112}},
              {"newOrleans", {60, 90}},
              {"sanya", {73, -109}},
              {"singapore", {89, -104}},
              {"saintPetersburg", {30, -30}},
              {"transylvania", {44, -25}},
              {"washingtonDC", {51, 77}},
              {"xian", {66.5, -106.5}}};

CityDataCollection MakeCities() {
  // The time is read once so that the two featured slots meet exactly: seoul has the first 280
  // seconds, and marrakesh follows for 999,999,999 seconds, which is more than 31 years.
  const DateTime now = Clock::Now();
  CityDataCollection cities{
      .FeaturedCityData = {{"seoul", Slot(now, 280)}, {"marrakesh", Slot(now.AddSeconds(280), 999'999'999)}},
      .FallbackBundledCityID = "newYork",
      .TemporaryOwnedDurationSeconds = 3600};
  // All cities point to this one ticket of 70 keys, so a change made through one city would show
  // in every other.
  const auto ticket = Share<ProductData>({.ProductType = ProductType::City, .Cost = {CurrencyType::Keys, 70}});
  for (const auto& [id, place] : Cities) {
    // The size is read before the city is added, so it equals the row's index. Rows 0 and 1,
    // marrakesh and seoul, have a theme; amsterdam at index 2 is the first to become
    // "amsterdam_Placeholder".
    const bool hasTheme = cities.CityData.size() < 2;
    cities.CityData.push_back(
        Share<CityData>({id, true, place, Join("", {id, hasTheme ? "" : "_Placeholder"}), ticket}));
  }
  return cities;
}

// MakeLiveEvents looks up the group "boards" made here. The two loot tables carry just an id; the
// entries for "freeCoins" are in MakeLootTables.
ShopData MakeShop() {
  return {
      .Groups = {Share<ProductGroupData>({"boards"}), Share<ProductGroupData>({"characters"})},
      .FreeStuff = {.DailyVideoFirstReward = Amount("Keys", 3),
                    .DailyVideoSecond = Box(DummyData::DummySuperMysteryBoxId, 1),
                    .DailyVideoThirdPlusLootTable = Share<LootTableData>({"freeCoins_loottable"}),
                    .FreeCoinsLootTable = Share<LootTableData>({"freeCoins"}),
                    .FreeCoinsMaxDailyUses = 100,
                    .MiniOffers = {
                        {Amount("ScoreBoosters", 1), 3}, {Amount("HeadStarts", 1), 4}, {Amount("Hoverboards", 3), 5}}}};
}

// Goals and key rewards are matched by position: for the goals {2, 12, 30, 60}, reaching 12 is
// tier 1 and gives 5 keys. Both arrays must keep four elements. A shorter list of goals would
// still compile, with the missing ones set to 0.
AchievementData Achievement(AchievementType type, std::array<int, 4> goals) {
  constexpr int Keys[] = {3, 5, 8, 10};
  AchievementData achievement{type};
  for (std::size_t tier = 0; tier < goals.size(); ++tier)
    achievement.Tiers.push_back({goals[tier], Amount("Keys", Keys[tier])});
  return achievement;
}

AchievementDataCollection MakeAchievements() {
  using enum AchievementType;
  return {{Achievement(TrophySet1, {1, 1, 1, 1}), Achievement(TrophySet2, {1, 1, 1, 1}),
           Achievement(OwnCharacters, {2, 12, 30, 60}), Achievement(CompleteMissions, {7, 50, 210, 300})}};
}

// The products, shop and characters sections must be set before this is called, since it looks
// records up in them through the provider.
LiveEventDataCollection MakeLiveEvents(const IVaskorDataProvider& data) {
  const Dictionary<std::string, int> chances{{"spawnId_LetterHuntDaily", 666},
                                             {"spawnIdSet_Selector_MysteryPowerup", 111}};
  // The lookups happen once, here, so the occurrence keeps the results of this moment even if a
  // section is replaced later.
  const RecurringLiveEventData occurrence{
      .ProductToGroups = {{data.Products()->GetProduct("windglider_default"), data.Shop()->GetProductGroup("boards")}},
      .CharacterMultiplier = CharacterMultiplierData{data.Characters()->GetCharacter("Dexlin"), 5}};
  LiveEventDataCollection events;
  // The slot starts at Clock::Today() instead of the current moment and runs for 604,800 seconds,
  // which is seven days. The override gives two separate entry lists for "freeCoins", one with 20
  // coins and one with 25.
  events.Events["test"] =
      Share<LiveEventData>({.TimeSlot = Slot(Clock::Today(), DummyData::WeekInSeconds),
                            .SpawnSetOverrides = {{"spawnIdSet_Root_EasySpawnIdSet", 42, chances}},
                            .LootTableOverrides = {{"freeCoins", {Loot(20, "Coins", 5)}, {Loot(25, "Coins", 5)}}},
                            .RecurringData = {occurrence}});
  return events;
}

PromotionDataCollection MakePromotions() {
  // This is 1000 hours, or 41 days and 16 hours.
  constexpr int Seconds = 3'600'000;
  constexpr const char* Text = "ui.common.enabled";
  const auto coinPack = Share<ProductData>({.Icon = "coinPack_1",
                                            .Cost = {CurrencyType::Coins, 100},
                                            .Items = {{"testProductItem", ProductType::CurrencyPack, 100}}});
  const auto toMissions =
      Share<PromotionDisplayData>({.CallToActionType = CallToActionType::GoToSlice, .UIDestination = "500_Missions"});
  // The button says that it opens a popup but not which one. The popup display is listed right
  // after it in the same promotion, so the two belong together.
  const auto toPopup = Share<PromotionDisplayData>({DisplayInfoType::HomeButton, CallToActionType::OpenPopup});
  const auto popup = Share<PromotionDisplayData>({.DisplayInfoType = DisplayInfoType::Popup,
                                                  .CallToActionType = CallToActionType::PurchaseDirectly,
                                                  .PopupType = "singleProduct",
                                                  .HeadlineTextKey = Text,
                                                  .BodyTextKey = Text,
                                                  .AdditionalTextKey = Text,
                                                  .Products = {coinPack}});
  // These slots start from UtcNow, whereas the seasons and cities use Now. The last argument of
  // Slot is the id of the slot, not of the promotion: the first promotion's slot is called
  // "testData", which is also the second promotion's own id.
  return {{Share<PromotionData>({.ID = "testPromotion",
                                 .TimeSlot = Slot(Clock::UtcNow(), Seconds, "testData"),
                                 .PromotionDisplays = {toMissions}}),
           Share<PromotionData>({.ID = "testData",
                                 .TimeSlot = Slot(Clock::UtcNow(), Seconds, "test"),
                                 .PromotionDisplays = {toPopup, popup}})}};
}

NotificationsData MakeNotifications() {
  // A time of day is kept as a DateTime that many hours after DateTime::Min(), so at(11) stands
  // for eleven o'clock and its date means nothing. The reminder times below, from 11 to 21, all
  // lie within the earliest and latest limits of 9 and 21.
  const auto at = [](int hour) { return DateTime::Min().AddHours(hour); };
  return {.DailyEventReminderTime = at(11),
          .WordHuntReminderTime = at(19),
          .DailyGiftReminderTime = at(20),
          .DailyVideoReminderTime = at(21),
          .TopRunReminderHours = 8,
          .InactivityReminderDays = 7,
          .SeasonHuntStartReminderTime = at(17),
          .SeasonHuntEndReminderHours = 8,
          .EarliestReminderTime = at(9),
          .LatestReminderTime = at(21)};
}

// The checks run in order and the first failure wins: a board that lacks both the default
// variation and the template reports only the variation. The id is checked first, as the last two
// messages end with it.
std::string FirstFaultOf(const BoardContent& content, const BoardData& board) {
  if (board.ID.empty()) return "Invalid board id";
  if (board.GetUpgrade("")) return "Invalid upgrade id : ";
  if (!content.HasDefaultVariation) return "No default variation found " + board.ID;
  if (!content.HasDefaultTemplate) return "Invalid templates in the default variation " + board.ID;
  return "";
}

}  // namespace

// ProductsSection, CharactersSection and ShopSection have to be set before MakeLiveEvents(*this),
// which reads them. Handing out *this this early works because the VaskorGameData base is fully
// built before this body runs.
DummyData::DummyData() {
  GeneralSection = Share<GeneralData>({{Amount("Hoverboards", 3)}});
  ProductsSection = Share<ProductDataCollection>({});
  // This collection and the next set their starting ids, "Dexlin" and "default", in their own
  // constructors.
  CharactersSection = std::make_shared<DummyCharacterDataCollection>();
  BoardsSection = std::make_shared<DummyBoardDataCollection>();
  HuntsSection = Share(MakeHunts());
  MissionsSection = Share(MakeMissions());
  LootBoxesSection = Share(MakeLootBoxes());
  // The cap is the base cost doubled eleven times: 1, 2, 4 and so on up to 2048.
  ReviveCostsSection = Share<ReviveCostsData>({.BaseKeyCost = 1, .KeyCostMultiplier = 2, .KeyCostCap = 2048});
  SpawnChancesSection = Share<SpawnChanceData>({});
  CitiesSection = Share(MakeCities());
  LootTablesSection = MakeLootTables();
  ShopSection = Share(MakeShop());
  AchievementsSection = Share(MakeAchievements());
  LiveEventsSection = Share(MakeLiveEvents(*this));
  TopRunSection = Share<TopRunData>({.Countries = {"dk", "us"}});
  LeaderboardsSection =
      Share<LeaderboardsData>({25, {{"Dummy1", 1000}, {"Dummy2", 2000}, {"Dummy3", 3000}, {"Dummy4", 4000}}});
  SalesSection = Share<SalesDataCollection>({});
  PromotionsSection = Share(MakePromotions());
  NotificationsSection = Share(MakeNotifications());
  UserSegmentsSection = Share<UserSegmentDataCollection>({{{"master", 1}}});
}

// Only the hours part of the offset is used, so a zone at +5:30 moves the time by 5 hours. An
// offset behind UTC moves it back.
DateTime DummyData::GetDummyNow() { return Clock::Now().AddHours(Clock::Zone().BaseUtcOffset().Hours()); }

// The old content of `error` is overwritten on every call, also on success. As an empty text means
// a valid board, each fault must have a message that is not empty.
bool DummyBoardDataCollection::ValidateBoard(const BoardContent& content, const BoardData& board, std::string& error) {
  error = FirstFaultOf(content, board);
  return error.empty();
}

}  // namespace Tevo::Vaskor::Meta::Data
