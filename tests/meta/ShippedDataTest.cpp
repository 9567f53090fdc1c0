/*
 * Checks the authored files under content/gamedata by packing them and reading the result back.
 * ReadShipped turns the packed files into a catalogue through the package's own manifest, and
 * three tests question that catalogue: whether each day has its events, whether characters and
 * boards can be obtained, and whether trading currencies could yield a profit. The last test goes
 * the other way, spoiling one authored text at a time and expecting the packer to report it.
 * Authored is the common source for both directions and stays unchanged.
 */
#include <set>

#include "harness/Folders.h"
#include "meta/Lookup.h"
#include "meta/MetaTest.h"
#include "meta/packing/GameDataPackage.h"
#include "platform/content/packing/AuthoredContent.h"
#include "platform/crypto/Digest.h"
#include "platform/text/Text.h"

namespace Tevo::Vaskor {
namespace {

struct ShippedDataTest : MetaTest {
  /// Reads the package as the game does: by its manifest, and only files whose hash is right.
  std::shared_ptr<VaskorGameData> ReadShipped() const {
    const GameDataPackage package(Authored);
    EXPECT_THAT(package.Mistakes, IsEmpty());
    const auto objects = JsonDict::Deserialize(package.Files.at("manifest.json"))->GetDict("objects");
    // A fixed count makes a section that drops out of the manifest fail here. It has to be changed
    // along with the number of sections.
    EXPECT_EQ(objects->size(), 24u);
    const auto root = JsonDict::EmptyDict();
    for (const auto& [section, object] : *objects) {
      const std::string& text = package.Files.at(*object.AsDict()->GetString("filename"));
      // A file whose hash differs from its key is left out of root without a failure at this
      // point, so its section is simply absent from the catalogue.
      if (Digest::Sha1Hex(text) == object.AsDict()->GetString("key")) root->Add(section, JsonApi::DeserializeDom(text));
    }
    return ReadCatalogue(root);
  }

  /// For slots that repeat daily, weekly or yearly. Like the scheduler, it looks only at the latest occurrence.
  static bool IsHappening(const TimeSlotData& slot, DateTime now) {
    DateTime start = slot.StartTime.ToUniversalTime();
    const int days = (now - start).Days();
    switch (slot.RepetitionData->Frequency) {
      case TimeRepetitionFrequency::Daily: start = start.AddDays(days); break;
      // Goes back to the last full week. With a start on 6 January and now on 16 January, days is
      // 10, 10 - 10 % 7 is 7, and the occurrence starts on 13 January.
      case TimeRepetitionFrequency::Weekly: start = start.AddDays(days - days % 7); break;
      // Any other frequency counts as yearly: a start on 1 December 2025 seen from 2027 becomes 1
      // December 2027.
      default: start = start.AddYears(now.Year() - start.Year());
    }
    // The start belongs to the slot and the end does not, so of two slots that follow each other
    // directly just one is happening at the moment of change. RepeatUntil is exclusive as well.
    return start <= now && now < start + slot.Duration() && now < slot.RepetitionData->RepeatUntil;
  }

  // Const because tests that need altered files must work on a copy.
  const AuthoredFiles Authored = ReadAuthoredFiles(Harness::SourceFolder() / "content/gamedata");
};

TEST_F(ShippedDataTest, EveryDayOfTheNextYearsHasItsWordEventSeasonAndCity) {
  const auto data = ReadShipped();
  EXPECT_THAT(Lines.TakeWarnings(), IsEmpty());
  // Takes one sample a day, at noon UTC, from 2025 to the end of 2040. A gap that opens and closes
  // between two noons is not seen.
  for (DateTime noon(2025, 1, 1, 12); noon.Year() < 2041; noon = noon.AddDays(1)) {
    int events = 0, seasons = 0, cities = 0;
    for (const auto& [id, event] : data->LiveEvents()->Events) events += IsHappening(*event->TimeSlot, noon);
    for (const auto& season : data->Hunts()->SeasonHunts) seasons += IsHappening(*season->TimeSlot, noon);
    for (const auto& feature : data->Cities()->FeaturedCityData) cities += IsHappening(*feature.TimeSlot, noon);
    // Events must not overlap, hence exactly one, while seasons and cities may. ASSERT stops at
    // the first bad day and prints it, instead of reporting thousands of days after one gap.
    ASSERT_TRUE(events == 1 && seasons > 0 && cities > 0 && IsHappening(*data->Hunts()->WordHunt.TimeSlot, noon))
        << noon.ToString();
  }
}

TEST_F(ShippedDataTest, EveryCharacterAndBoardCanBeHad) {
  const auto data = ReadShipped();
  // The set starts with this character, so it needs no product, season step or event to count as
  // obtainable.
  std::set<std::string> offered{data->Characters()->DefaultCharacters.FacebookLoginCharacterID};
  // Only the part before the first dot counts: 'odalie.wedding' offers 'odalie'. An id without a
  // dot is taken whole.
  const auto offer = [&](const std::string& id) { offered.insert(Split(id, '.')[0]); };
  for (const auto& group : data->Shop()->Groups)
    for (const auto& product : group->Products) offer(product->GetMainItem()->Id);
  for (const auto& season : data->Hunts()->SeasonHunts)
    for (const auto& step : season->GetRewards()) offer(step->Reward.ID);
  for (const auto& [id, event] : data->LiveEvents()->Events)
    for (const auto& occurrence : event->RecurringData)
      for (const auto& addition : occurrence.ProductToGroups) offer(addition.Product->GetMainItem()->Id);

  // Characters that tokens unlock need no offer. Boards have no such way out and must be in the
  // set.
  for (const auto& character : data->Characters()->Characters)
    EXPECT_TRUE(character->IsUnlockableByTokens() || offered.contains(character->ID)) << character->ID;
  for (const auto& board : data->Boards()->Boards) EXPECT_TRUE(offered.contains(board->ID)) << board->ID;
  for (const EnumMember& member : TypeOf<AchievementType>().Members) {
    const auto type = AchievementType(member.Value);
    // Comparing the two conditions checks both directions: a type without an entry fails, and so
    // does an entry for the one exempt type.
    const bool isListed = FindBy(data->Achievements()->Achievements, &AchievementData::Type, type) != nullptr;
    EXPECT_EQ(isListed, type != AchievementType::TopRunBeatFriends) << member.Name;  // Nothing counts that one.
  }
}

TEST_F(ShippedDataTest, ChangingKeysForCoinsAndBackNeverPays) {
  // The start values lose against any real pack. If one of the two kinds has no pack at all, its
  // start value remains and the comparison below holds.
  double mostCoinsForAKey = 0, cheapestKey = 1e9;
  // The catalogue is declared inside the loop head to keep it alive while its products are
  // visited. A temporary in the range expression could be gone before the first pass.
  for (const auto data = ReadShipped(); const auto& [id, product] : data->Products()->Products) {
    const ProductItemData& item = product->Items.at(0);
    if (product->ProductType != ProductType::CurrencyPack) continue;
    // Both lines give coins per key. A pack of 1000 coins for 10 keys yields 100, and 5 keys for
    // 1500 coins cost 300 each, so that round trip loses. The factor 1.0 keeps fractions: 250
    // coins for 100 keys is 2.5.
    if (item.Id == "Coins") mostCoinsForAKey = std::max(mostCoinsForAKey, 1.0 * item.Value / product->Cost.Value);
    if (item.Id == "Keys") cheapestKey = std::min(cheapestKey, 1.0 * product->Cost.Value / item.Value);
  }
  EXPECT_LT(mostCoinsForAKey, cheapestKey);
}

TEST_F(ShippedDataTest, PackingNamesEachKindOfMistake) {
  // In each row, Right must occur in the authored File, or nothing is spoiled and no mistake is
  // found. Editing the content can therefore require editing a row.
  const struct {
    const char *File, *Right, *Wrong, *Mistake;
  } rows[] = {
      {"general.json", "\"Hoverboards\"", "Hoverboards", "general.json:3 is no well-formed"},
      {"general.json", "newYork", "atlantis", "general/newProfileRewards/3 needs the City 'atlantis'"},
      {"toprun.json", "updateFrequency", "updateFrequenzy", "topRun/updateFrequenzy is no field of TopRunData"},
      {"sales.json", "0.75", "75", "discountPercentage is above 1"},
      {"sales.json", "every_monday", "any_monday", "names the TimeSlotData 'any_monday'"},
      {"boards.json", "kipper_jumper", "lolly_jumper", "does not give 'kipper.jumper'"},
      {"liveevents.json", "\"max\": 100000", "\"max\": 100001",
       "replaces an entry that 'mysteryBox_loottable' does not have"},
      {"hunts.json", "\"Dexlin\", \"bram\"", "\"suri\", \"bram\"", "selects a set that has nobody"},
      {"achievements.json", "\"goal\": 3000", "\"goal\": 500", "asks no more in tier 1 than before"},
      {"texts/cities.json", "cities.rome.name", "cities.roma.name", "needs the text 'cities.rome.name'"},
      {"texts/ui.json", "\"de\": \"Ja\", ", "", "lacks ui.common.yes in 'de'"},
      {"texts/ui.json", "Woche {0}", "Woche {1}", "other placeholders for ui.toprun.week in 'de'"},
  };
  for (const auto& row : rows) {
    // A fresh copy for each row keeps the mistakes of earlier rows out of this one.
    AuthoredFiles files = Authored;
    files.at(row.File) = Replace(files.at(row.File), row.Right, row.Wrong);
    // One wrong text may cause several mistakes, so it is enough that one of them contains the
    // expected words.
    EXPECT_THAT(GameDataPackage(files).Mistakes, testing::Contains(HasSubstr(row.Mistake)));
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
