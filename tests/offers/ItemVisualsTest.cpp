/*
 * Loads a visuals system from JSON and checks which icon each lookup picks. A lookup tries the
 * matching entry first and then, depending on its kind, a neighbouring entry, a configured default
 * or nothing. The recorded warnings tell the silent fallbacks from those that are reported.
 */
#include <gmock/gmock.h>

#include "art/ArtTypes.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "offers/OffersTypes.h"
#include "offers/visuals/UIItemVisualsSystem.h"
#include "platform/content/Resources.h"
#include "platform/rendering/Sprite.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using ItemVisuals = Harness::EngineTest;

// Turns a missing icon into an empty name, so that "none" can stand in the same table as the real
// names.
std::string NameOfIcon(const Handle<Sprite>& icon) { return icon ? icon->Name() : ""; }

TEST_F(ItemVisuals, FindsPacksByAmountAndFallsBackWhereItMay) {
  RegisterArtTypes();
  RegisterOffersTypes();
  Harness::AddResource("Icons", R"({"type": "Drawing", "assets": ["A", "B", "C", "Other"]})");
  Harness::AddResource("Looks", R"({"type": "UIItemVisualsSystem",
    "currencyVisuals": [
      {"type": "CurrencyVisuals", "_type": "Coins", "packs": [[[0, 100], ["@A"]], [[100, 500], ["@B"]], [[600, 2000], ["@C"]]]},
      {"type": "CurrencyVisuals", "_type": "Coins", "packs": [[[-10, 9999], ["@Other"]]]},
      {"type": "CurrencyVisuals", "_type": "Keys"}],
    "achievementTierRewardVisuals": [
      {"type": "AchievementTierRewardVisuals", "id": "0", "itemVisualSet": ["@A"]},
      {"type": "AchievementTierRewardVisuals", "id": "1", "itemVisualSet": ["@B"]}],
    "promotionIconCollection": {"type": "IconCollection", "icons": [["sale", "@C"]]},
    "defaultPromotionIcon": "@Other", "defaultTokensIcon": "@B", "defaultPromotionButtonBackground": "@A"})");
  const Handle looks = Resources::Load<UIItemVisualsSystem>("Looks");

  // A range leaves out its lower end and includes its upper one: 0 gets nothing, 100 is still "A"
  // and 101 is "B". The gap at 550 has no icon, while 5000, above all ranges, gets the last pack.
  // The second Coins entry is never asked, or 0 and 550 would find "Other".
  const std::pair<int, const char*> packs[] = {{0, ""}, {100, "A"}, {101, "B"}, {550, ""}, {5000, "C"}};
  for (const auto& [amount, icon] : packs)
    EXPECT_EQ(NameOfIcon(looks->GetCurrencyPackIcon(CurrencyType::Coins, amount)), icon) << amount;
  // Keys has an entry without packs, and Hat has no entry at all. Neither gives an icon.
  EXPECT_FALSE(looks->GetCurrencyPackIcon(CurrencyType::Keys, 1));
  EXPECT_FALSE(looks->GetCurrencyPackIcon(CurrencyType::Hat, 1));
  EXPECT_EQ(NameOfIcon(looks->GetAchievementTierIcon("0")), "A");
  // An unknown tier takes the icon of the last one listed.
  EXPECT_EQ(NameOfIcon(looks->GetAchievementTierIcon("7")), "B");
  EXPECT_EQ(NameOfIcon(looks->GetPromotionButtonIcon("sale")), "C");
  // Names are matched with their case, so "Sale" misses "sale" and gets the default.
  EXPECT_EQ(NameOfIcon(looks->GetPromotionButtonIcon("Sale")), "Other");
  // Up to here nothing was reported, neither missing packs nor fallbacks. The two lookups below do
  // warn, once each, and still give their default.
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());

  EXPECT_EQ(NameOfIcon(looks->GetGenericLootableEntry(Meta::Data::LootTableEntryType::Currency)), "B");
  EXPECT_EQ(NameOfIcon(looks->GetPromotionButtonBackground(Meta::Data::ButtonSpriteType::Blue)), "A");
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Currency"), HasSubstr("Blue")));
}

}  // namespace
}  // namespace Tevo::Vaskor
