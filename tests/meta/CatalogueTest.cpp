/*
 * Reads whole catalogues from JSON and checks what is left of them. Small is a correct catalogue,
 * read as it is or with one piece replaced; the tests then follow the references between its
 * records and take the warnings. Later tests build sales and promotions by hand, take
 * GameDataManager through installing and freeing, walk the offline DummyData and read the rules
 * that RewardIDValidator adds to a schema. Taking the warnings also empties them, so the place of
 * each TakeWarnings call decides which step they are charged to.
 */
#include "json/records/JsonFieldInfo.h"
#include "json/schema/JsonSchema.h"
#include "meta/MetaTest.h"
#include "meta/data/RewardIDValidator.h"
#include "meta/offline/DummyData.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

using CatalogueTest = MetaTest;
using Meta::GameDataManager;

/// The shop stands before the products that it refers to.
constexpr std::string_view Small = R"({
  "shop": {"groups": [{"id": "boosts", "products": "box, coins"}]},
  "characters": {"characters": [{"id": "wren", "configuration": "Wren", "outfits": [{"id": "plain", "unlockProduct": "coins"}]}]},
  "products": {"products": {
    "box": {"id": "box", "productType": "lootbox", "cost": {"currencyType": "Keys", "value": 2}, "items": [{"productType": "LootBox", "id": "crate", "value": 3}]},
    "coins": {"id": "coins", "productType": 0, "cost": {"currencyType": "Coins", "value": 250}, "items": [{"productType": "City"}]}}},
  "lootboxes": {"lootboxes": {"crate": {"id": "crate", "name": "n", "visuals": "v", "lootTable": "loot"}}},
  "loottables": {"lootTables": [{"id": "loot", "entries": [{"type": "Token", "weight": 1, "min": 1, "max": 1}], "rewardOverrides": [{"index": 4, "lootTable": "loot"}]}]},
  "scheduler": {"timeSlots": [{"id": "daily", "startTime": "2026-01-01T10:00:00Z", "duration": 60, "repeats": {"frequency": "Daily"}}]},
  "liveEvents": {"liveEvents": {"fair": {"timeSlot": "daily", "recurringData": [{"characterMultiplier": {"character": "wren", "value": 2}}, {}, {}]}}},
  "missions": {"skipPriceMin": 5, "story": [{"missionSet": [{"target": "Jump", "condition": "SingleRun, WithMagnet", "goal": 3}]}]},
  "reviveCosts": {"baseKeyCost": 1},
  "ageGroups": {"dataConsent": {"default": 16, "custom": {"dk": 13}}, "socialProviderUsage": {"default": 13, "custom": {"Google": 18}}}})";

/// Names the records of Small that are gone, and the references that lead nowhere.
std::string LostParts(const VaskorGameData& data) {
  // Both records are fetched first because several parts below hang on them, and either may be
  // null when a test has spoiled it.
  const auto wren = data.Characters()->GetCharacter("wren");
  const auto fair = data.LiveEvents()->GetLiveEventData("fair");
  // The order here is the order of the words in the result. A part that hangs on a lost record is
  // lost with it: without wren, "unlock" is named as well. The group needs both of its products,
  // so the loss of "coins" alone already gives "coins group unlock".
  const std::pair<const char*, bool> parts[] = {
      {"box", data.Products()->GetProduct("box") != nullptr},
      {"coins", data.Products()->GetProduct("coins") != nullptr},
      {"group", data.Shop() && data.Shop()->GetProductGroup("boosts")->Products.size() == 2},
      {"wren", wren != nullptr},
      {"unlock", wren && wren->GetOutfit(0)->UnlockProduct},
      {"crate", data.LootBoxes()->GetLootBoxData("crate") != nullptr},
      {"fair", fair != nullptr},
      {"multiplier", fair && fair->GetRecurringData(0)->CharacterMultiplier},
      {"mission", data.Missions()->StorySets.size() == 1},
      {"skip", data.Missions()->SkipPriceMin == 5}};
  std::vector<std::string_view> lost;
  for (const auto& [name, isThere] : parts)
    if (!isThere) lost.emplace_back(name);
  return Join(" ", lost);
}

TEST_F(CatalogueTest, ReadsRecordsReferencesAndDefaults) {
  // Install also makes the catalogue the current one of GameDataManager, whereas a bare
  // ReadCatalogue leaves the manager as it is.
  const auto data = Install(Small);
  // Besides proving that Small reads without complaint, this leaves nothing behind for the last
  // check of this test, which wants only the warning of GetMainQuantity.
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
  const auto box = data->Products()->GetProduct("box");
  EXPECT_TRUE(data->Shop()->GetProductGroup("boosts")->ContainsProduct(*box));
  // The copy has the same id and cost but is another object, so a group knows its products by
  // identity and not by their values.
  EXPECT_FALSE(data->Shop()->GetProductGroup("boosts")->ContainsProduct(ProductData(*box)));
  // The main quantity is taken from the item whose type is that of the product. One is written
  // "lootbox" and the other "LootBox", so the names of types are read without regard to case.
  EXPECT_EQ(box->GetMainQuantity(), 3);
  // The 4 is the "index" written in the override, not its place in a list that has only one
  // element. The override names the very table it stands in, so a reference has to work even for a
  // table that refers to itself.
  EXPECT_EQ(box->GetAssociatedLootBox()->LootTable->GetRewardOverrideAt(4)->LootTable->ID, "loot");
  // This compares pointers: the outfit shares the product of the catalogue instead of holding a
  // copy, although the characters stand before the products in the text.
  EXPECT_EQ(data->Characters()->GetOutfit("wren", "plain")->UnlockProduct, data->Products()->GetProduct("coins"));
  EXPECT_EQ(data->Characters()->GetOutfit("nobody", "plain"), nullptr);

  const auto fair = data->LiveEvents()->GetLiveEventData("fair");
  // Small has three recurring entries, and only the first has a multiplier. Index 3 must therefore
  // come round to entry 0; stopping at the last entry would give a null multiplier here.
  EXPECT_EQ(fair->GetRecurringData(3)->CharacterMultiplier->Character,
            data->Characters()->GetCharacterByBundle("Wren"));
  // The slot starts at 10:00 and lasts 60 minutes, and the expected end carries one minute more:
  // 11:01 and not 11:00.
  EXPECT_EQ(fair->TimeSlot->EndTime(), DateTime(2026, 1, 1, 11, 1));
  // Small gives the repetition no end, which is read as the latest possible moment.
  EXPECT_EQ(fair->TimeSlot->RepetitionData->RepeatUntil, DateTime::Max());
  // Flags are written as names with commas between them, and all of them are joined into one
  // value.
  EXPECT_EQ(data->Missions()->StorySets[0].Missions[0].Condition,
            MissionCondition::SingleRun | MissionCondition::WithMagnet);
  // Small sets only baseKeyCost in this section, so the 3 is the default of the field. The same
  // goes one level up for ages: "dk" has its own 13, while "de" falls back to the default of 16.
  EXPECT_EQ(data->ReviveCosts()->ReviveWithAdsPerRunCap, 3);
  EXPECT_EQ(data->AgeGroups()->GetDataConsentAge("dk"), 13);
  EXPECT_EQ(data->AgeGroups()->GetDataConsentAge("de"), 16);
  EXPECT_EQ(data->AgeGroups()->GetSocialProviderUsageAge(SocialProviderID::Google), 18);
  // A section that the text does not have is null on the data itself. The manager answers the same
  // question with an empty section, as a later test shows.
  EXPECT_EQ(data->Hunts(), nullptr);

  // The product has the type 0, a CurrencyPack, but its only item is a City, so no item gives the
  // quantity. The answer is 0, and the warning comes from this call and not from the reading.
  EXPECT_EQ(data->Products()->GetProduct("coins")->GetMainQuantity(), 0);
  EXPECT_THAT(Lines.TakeWarnings(),
              ElementsAre("Product coins of type CurrencyPack must have a sub-item of the same type."));
}

TEST_F(CatalogueTest, AWrongRecordCostsItselfAndOneWarning) {
  // Each row puts Wrong in the place of Right in Small, then names the lost parts in the order of
  // LostParts and a piece of the one warning. The loss spreads without further warnings: a bad
  // price removes "coins", and with it the group and the unlock. The character who owns that
  // outfit stays, because there only the reference becomes null. An empty list of outfits does
  // cost the character, and so the multiplier too. Where a slot is put in front, the original
  // moves to index 1, which is the index that the warning names.
  const struct {
    std::string_view Right, Wrong, Lost, Warning;
  } rows[] = {
      {R"("value": 250)", R"("value": "plenty")", "coins group unlock",
       "products/products/coins/cost/value cannot be 'plenty'"},
      {R"("value": 250)", R"("value": 1e12)", "coins group unlock", "cost/value cannot be"},
      {R"("currencyType": "Keys")", R"("currencyType": "Gems")", "box group", "cannot be 'Gems'"},
      {R"("cost": {"currencyType": "Keys", "value": 2},)", "", "box group", "box/cost is missing"},
      {R"("unlockProduct": "coins")", R"("unlockProduct": "gone")", "unlock", "names the ProductData 'gone'"},
      {R"("box, coins")", R"(["box", "gone"])", "group", "shop/groups/0/products/1 names"},
      {R"([{"id": "plain", "unlockProduct": "coins"}])", "[]", "wren unlock multiplier",
       "outfits has too few elements"},
      {R"("id": "wren",)", R"("id": "bram",)", "wren unlock multiplier", "names the CharacterData 'wren'"},
      {R"("2026-01-01T10:00:00Z")", R"("tomorrow")", "fair multiplier", "startTime cannot be 'tomorrow'"},
      {R"("timeSlots": [)", R"("timeSlots": [{"id": "daily", "duration": 1}, )", "",
       "timeSlots/1 repeats the key 'daily'"},
      {R"("timeSlots": [)", R"("timeSlots": [null, )", "", "timeSlots/0 is null"},
      {R"({"id": "loot",)", R"({"id": "loot", "fallbackBehaviours": 7,)", "crate", "fallbackBehaviours is no list"},
      {R"("Jump")", R"("Fly")", "mission", "target cannot be 'Fly'"},
      {R"("skipPriceMin": 5)", R"("skipPriceMin": {})", "skip", "missions/skipPriceMin"},
      {R"("shop": {)", R"("shop": [], "unknown": {)", "group", "shop is no object"},
  };
  for (const auto& row : rows) {
    // The result is dereferenced unchecked, so this also demands that a wrong record never turns
    // the whole catalogue into null.
    EXPECT_EQ(LostParts(*ReadCatalogue(Replace(Small, row.Right, row.Wrong))), row.Lost) << row.Wrong;
    // ElementsAre with a single matcher accepts exactly one warning. They are taken in every
    // round, since those of one row would otherwise count against the next.
    EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr(std::string(row.Warning)))) << row.Wrong;
  }
  // The first 100 characters leave brackets open, so this is no JSON at all. In contrast to a
  // wrong record it gives no catalogue, not even a partial one.
  EXPECT_EQ(ReadCatalogue(Small.substr(0, 100)), nullptr);
}

TEST_F(CatalogueTest, AListThatIsUsedByPositionNeverClosesUp) {
  // Three lists have a fault in their first element with a good one behind it. Merely dropping the
  // bad element would move the good one to the front, where it would mean something else: the 500
  // keys of the second tier would become the reward of the first.
  const auto data = ReadCatalogue(R"({
    "products": {"products": {"up": {"id": "up", "productType": 0, "cost": {"currencyType": "Coins"}, "items": []}}},
    "shop": {"boosts": {"singleUseGroup": "g", "upgrades": {"Magnet": ["gone", "up"], "Jetpack": ["up", "up"]}},
             "groups": [{"id": "g", "products": []}]},
    "missions": {"story": [{"missionSet": [{"target": "Fly", "goal": 1}, {"target": "Jump", "goal": 2}]},
                           {"missionSet": [{"target": "Jump", "goal": 3}]}]},
    "achievements": {"achievementData": [{"type": "TrophySet1", "tiers": [
      {"goal": "few", "reward": {"type": "Currency", "id": "Coins", "value": 20}},
      {"goal": 9, "reward": {"type": "Currency", "id": "Keys", "value": 500}}]}]}})");
  // Only the three faulty elements are reported, not the larger things that go with them, and no
  // order is demanded of the reports.
  EXPECT_THAT(Lines.TakeWarnings(),
              testing::UnorderedElementsAre(HasSubstr("Magnet/0"), HasSubstr("missionSet/0"), HasSubstr("tiers/0")));
  // The whole entry goes, because "up" would otherwise slide from the second step of the Magnet to
  // the first.
  EXPECT_FALSE(data->Shop()->Boosts.Upgrades.ContainsKey("Magnet"));
  // The same product at two steps is no duplicate to be removed, as each position counts.
  EXPECT_THAT(data->Shop()->Boosts.Upgrades.At("Jetpack"), SizeIs(2));
  ASSERT_THAT(data->Missions()->StorySets, SizeIs(1));
  // The set that remains is the second one, known by its goal of 3. Had the first set merely
  // closed up, the goal here would be 2.
  EXPECT_EQ(data->Missions()->StorySets[0].Missions.at(0).Goal, 3);
  EXPECT_THAT(data->Achievements()->Achievements, IsEmpty());
}

TEST_F(CatalogueTest, WhatGivesAnUnknownCurrencyIsLeftOutBeforeItCanFail) {
  // Only ids that stand for a currency are checked as such: the Trophy called "Gems" stays while
  // the currency of that name goes. The ids are strict about case, so "coins" fails where "Coins"
  // passes, although the type may be written "currency". A CurrencyPack item without an id fails
  // too, while a Token without one is kept.
  const auto data = ReadCatalogue(R"({
    "general": {"newProfileRewards": [{"type": "currency", "id": "Gems"}, {"type": 2, "id": "Keys"}, {"type": "Trophy", "id": "Gems"}]},
    "products": {"products": {"sack": {"id": "sack", "productType": "Bundle", "cost": {"currencyType": "Keys"},
      "items": [{"productType": "CurrencyPack"}, {"productType": "CurrencyPack", "id": "Coins"}]}}},
    "loottables": {"lootTables": [{"id": "loot", "entries": [
      {"type": "Currency", "id": "coins", "weight": 1, "min": 1, "max": 1},
      {"type": "Token", "id": "Cap", "weight": 1, "min": 1, "max": 1}, {"type": "Token", "weight": 1, "min": 1, "max": 1}]}]}})");
  // The order is part of the check: the loot table is reported before the product, although the
  // products come first in the text.
  EXPECT_THAT(Lines.TakeWarnings(),
              ElementsAre(HasSubstr("newProfileRewards/0 names the currency 'Gems'"), HasSubstr("entries/0"),
                          HasSubstr("entries/1"), HasSubstr("sack/items/0")));
  ASSERT_THAT(data->General()->NewProfileRewards, SizeIs(2));
  // Rewards do close up, unlike the lists used by position. What was at index 1 is now at 0, and
  // its type 2 is read as a currency.
  EXPECT_EQ(data->General()->NewProfileRewards[0].GetCurrencyType(), CurrencyType::Keys);
  EXPECT_THAT(data->Products()->GetProduct("sack")->Items, SizeIs(1));
  EXPECT_THAT(data->LootTables()->GetLootTableData("loot")->Entries, SizeIs(1));
}

TEST_F(CatalogueTest, TheFirstSaleWinsAndRemembersThePrice) {
  const auto product = Priced(CurrencyType::Coins, 250);
  // The fraction is what remains to be paid, not what is taken off: 250 * 0.75 = 187.5, and the
  // half coin is dropped.
  SalesData{.DiscountPercentage = 0.75f}.ApplyTo(*product);
  // A product that is already on sale refuses the second sale. If it did not, the cost would
  // become 1 key and the remembered price 187 instead of 250.
  SalesData{.DiscountPrice = Currency{CurrencyType::Keys, 1}}.ApplyTo(*product);
  EXPECT_EQ(product->Cost, (Currency{CurrencyType::Coins, 187}));
  EXPECT_EQ(product->ProductSalesInfo->ReplacedPrice->Value, 250);

  ProductData pack{.Id = "pack", .Name = "small", .Cost = {CurrencyType::Keys, 9}};
  // The pack takes over the price of its replacement as it stands now, 187 after the sale and not
  // 250. It keeps its own id, so whoever looks for "pack" still finds it, and its former self is
  // kept under ReplacedProduct.
  SalesData{.ReplacementProduct = product}.ApplyTo(pack);
  EXPECT_EQ(pack.Id, "pack");
  EXPECT_EQ(pack.Cost, product->Cost);
  EXPECT_EQ(pack.ProductSalesInfo->ReplacedProduct->Name, "small");
}

TEST_F(CatalogueTest, PromotionsAreFoundByGroupAndDisplay) {
  PromotionData promotion{.ID = "spring"};
  EXPECT_FALSE(promotion.MatchesId(""));
  promotion.PromotionGroupID = "seasons";
  EXPECT_TRUE(promotion.MatchesId("seasons"));
  // Both displays have the same type and differ only in their widget, so a search by type alone
  // would stop at the first and miss the coin widget at index 1.
  for (const auto kind : {PromotionShopWidgetType::KeyWidget, PromotionShopWidgetType::CoinWidget})
    promotion.PromotionDisplays.emplace_back(
        new PromotionDisplayData{.DisplayInfoType = DisplayInfoType::ShopWidget, .PromotionShopWidgetType = kind});
  EXPECT_EQ(promotion.GetDisplayOfType(DisplayInfoType::ShopWidget, PromotionShopWidgetType::CoinWidget),
            promotion.PromotionDisplays[1]);
  EXPECT_EQ(promotion.GetDisplayOfType(DisplayInfoType::Popup), nullptr);
}

TEST_F(CatalogueTest, TheManagerInstallsQuietlyOrAloudAndCanBeFreed) {
  GameDataManager& manager = GameDataManager::Instance();
  // Before there is any data, the age groups are merely null, while asking for the shop throws.
  EXPECT_EQ(manager.AgeGroups(), nullptr);
  EXPECT_THROW(manager.Shop(), InvalidOperationError);
  std::vector<std::string> heard;
  // The handler reads the hash from the manager, so the hash must be in place before the event is
  // raised. It holds a reference to the local list, and therefore must not be called after this
  // test has ended.
  manager.OnGameDataLoaded.Add([&] { heard.push_back(*manager.GamedataHash); });
  const auto data = ReadCatalogue(Small);
  manager.SetDataObject(data, "quiet", false, false);
  manager.SetDataObject(data, "loud", true, true);
  EXPECT_EQ(manager.Shop(), data->Shop());
  EXPECT_TRUE(manager.Hunts() && manager.Hunts()->SeasonHunts.empty()) << "This catalogue has no such section.";
  // Null is a permitted argument and takes the current data away.
  manager.SetDataObject(nullptr, std::nullopt, false, false);
  EXPECT_FALSE(manager.HasData());

  GameDataManager::Free();
  // From here on Instance is asked anew each time, and the reference taken at the top is left
  // alone.
  EXPECT_EQ(GameDataManager::Instance().GamedataHash, std::nullopt);
  GameDataManager::Instance().SetDataObject(data, "unheard", false, true);
  EXPECT_THAT(heard, ElementsAre("loud"));
}

TEST_F(CatalogueTest, TheOfflineCatalogueIsSetByTheMomentOfItsMaking) {
  // The times in the data are reckoned from the clock at this moment, which the fixture holds at
  // 11:00 UTC. The word hunt thus starts two hours later.
  const DummyData data;
  EXPECT_EQ(data.Hunts()->WordHunt.TimeSlot->StartTime, DateTime(2026, 1, 31, 13, 0));
  const auto season = data.Hunts()->SeasonHunts[0];
  EXPECT_EQ(season->TimeSlot->EndTime(), Clock::Now().AddMinutes(1));
  EXPECT_THAT(season->GetRewards(), SizeIs(5));
  // A part ends before its EndDay: day 6 belongs to the part ending at 7, but day 7 already to the
  // one ending at 14. Day 30 lies past them all and gets the last part, which ends at 21, together
  // with the warning taken below.
  for (const auto& [day, endDay] : {std::pair{6, 7}, {7, 14}, {30, 21}})
    EXPECT_EQ(season->GetPartAt(day)->EndDay, endDay);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("beyond the last season part")));

  ASSERT_THAT(data.Cities()->CityData, SizeIs(56));
  EXPECT_EQ(data.Cities()->CityData[1]->AssetBundle, "seoul");
  EXPECT_EQ(data.Cities()->CityData[15]->AssetBundle, "newYork_Placeholder");
  const auto event = data.LiveEvents()->GetLiveEventData("test");
  // The entry to be overridden is compared by its values, so it has to agree with the first entry
  // of "freeCoins".
  EXPECT_TRUE(
      event->LootTableOverrides[0].ToOverride[0].Equals(data.LootTables()->GetLootTableData("freeCoins")->Entries[0]));
  EXPECT_EQ(event->GetRecurringData(0)->ProductToGroups[0].Product, nullptr);
  EXPECT_FALSE(data.TrophySets() || data.Scheduler() || data.AgeGroups() || data.Localization());

  std::string error;
  // The board without flags is refused and the reason is written into the string, with the id of
  // the board at its end. The same id passes once both flags are set.
  EXPECT_FALSE(DummyBoardDataCollection::ValidateBoard({}, {"kipper"}, error));
  EXPECT_EQ(error, "No default variation found kipper");
  EXPECT_TRUE(DummyBoardDataCollection::ValidateBoard({true, true}, {"kipper"}, error));
}

TEST_F(CatalogueTest, TheSchemaOfARewardTiesItsIdToItsType) {
  using Components::JsonValidator::JsonSchema;
  JsonSchema schema(JsonSchema::Type::Object);
  const FieldInfo& id = *TypeOf<RewardItemData>().FindField("id");
  // The constraint goes into the schema of the whole object and not into that of the id, because
  // it has to look at the type beside it.
  id.Find<RewardIDValidator>()->AddConstraint(schema, JsonFieldInfo(id));
  // Each rule is a pair of "if" and "then": when the type has one value, the id must have a
  // certain form. The first lists 11 permitted ids, and the fourth ties the id to a class of data.
  // The checks use fixed indices, so the order of the rules matters here.
  const auto rules = schema.Members().GetList("allOf");
  ASSERT_THAT(*rules, SizeIs(6));
  EXPECT_EQ(rules->GetDict(0)->GetDict("then")->GetDict("properties")->GetDict("id")->GetList("enum")->size(), 11u);
  EXPECT_EQ(rules->At(3), JsonApi::DeserializeDom(R"({"type": "object",
      "if": {"type": "object", "properties": {"type": {"type": "string", "const": "Hoverboard"}}},
      "then": {"type": "object", "properties": {"id": {"type": "string", "$tevoClassReference": "Tevo.Vaskor.Meta.Data.BoardData"}}}})"));
}

}  // namespace
}  // namespace Tevo::Vaskor
