/*
 * Builds the authored content as the packer does and checks that the searches for missing art,
 * unreachable goals and missing links find mistakes planted by the test. The first test spoils the
 * catalogue in a fresh copy for each row and compares it with one build. The second spoils the
 * content files and one catalogue together and needs a build of its own after that. The checks run
 * inside the callback given to Build, where the built content is at hand.
 */
#include <gmock/gmock.h>

#include "app/GameTypes.h"
#include "app/packing/MissingArt.h"
#include "app/packing/MissingLinks.h"
#include "app/packing/UnreachableGoals.h"
#include "harness/Fields.h"
#include "harness/Folders.h"
#include "harness/HubTest.h"
#include "json/AuthoredText.h"
#include "meta/TopRunBracket.h"
#include "platform/content/packing/Package.h"
#include "platform/objects/SceneObject.h"
#include "screens/events/contests/TopRunScoreWidget.h"

namespace Tevo::Vaskor {
namespace {

using namespace Meta::Data;
using namespace testing;

class CataloguePacking : public Harness::EngineTest {
 protected:
  CataloguePacking() : Files(ReadAuthoredFiles(Harness::SourceFolder() / "content")) {
    RegisterGameTypes();
    // The package is built without the catalogue. The tests read that separately and hand it to
    // the searches together with the built content.
    std::erase_if(Files, [](const auto& file) { return file.first.starts_with("gamedata/"); });
  }

  /// Lets `check` look at all content as the packer builds it.
  void Build(const BuiltContent::Reader& check) const {
    // The callback may never run if the build fails. The expectations inside it would then be
    // skipped and the test would pass, so the flag turns that into a failure that lists the
    // mistakes of the package.
    bool wasBuilt = false;
    const auto noteAndCheck = [&](const BuiltContent& content) { wasBuilt = true, check(content); };
    const Package package(Files, Components::Json::ReadAuthoredText, {}, noteAndCheck);
    EXPECT_TRUE(wasBuilt) << ListMistakes(package.Mistakes);
  }

  AuthoredFiles Files;
};

// Returns a reference into the data, so the caller can overwrite the goal. An achievement of this
// type with at least one tier must exist, as neither is checked.
int& LastGoalOf(VaskorGameData& data, AchievementType type) {
  auto& all = data.Achievements()->Achievements;
  return std::ranges::find(all, type, &AchievementData::Type)->Tiers.back().Goal;
}

TEST_F(CataloguePacking, RefusesAnEntryWithoutArtOfItsOwnAndAGoalThatCannotBeMet) {
  using Data = VaskorGameData&;
  // Each row does one kind of damage and names a part of the message it must cause. Spoil is a
  // plain function pointer, so the lambdas cannot capture anything. The last row sets a goal one
  // above the number of boards: with 10 boards it would ask for 11.
  const struct {
    void (*Spoil)(Data);
    const char* Mistake;
  } rows[] = {
      {[](Data data) { data.Characters()->GetCharacter("king")->Outfits[1]->ID = "gala"; },
       "needs 'king_gala_Idle' in character/king"},
      {[](Data data) { data.Characters()->GetCharacter("wren")->BundleID = "Dexlin"; },
       "wren/default has the 'Dexlin_default_Run' of"},
      {[](Data data) { data.Boards()->GetBoard("rug")->Upgrades[0]->ID = "speed"; },
       "needs 'rug_speed_Thumbnail' in board/rug"},
      {[](Data data) { data.Cities()->CityData[1]->AssetBundle = "newyork"; },
       "has the 'newyork_Config' of cities/newYork"},
      {[](Data data) { data.Cities()->CityData[1]->ID = "atlantis"; }, "needs 'CityIcon_atlantis'"},
      {[](Data data) { data.Hunts()->SeasonHunts[0]->SeasonTokenId = "Acorn"; }, "needs 'TokenConfig_Acorn'"},
      {[](Data data) { data.Products()->GetProduct("keyPack_2")->Icon = ""; }, "products/keyPack_2 has no icon"},
      {[](Data data) { data.LootBoxes()->LootBoxes["token_box"]->VisualId = "mystery_box"; },
       "has the 'MysteryBoxPicture' of"},
      {[](Data data) { data.TrophySets()->Sets[0].Targets[0] = "trophy.spoon"; },
       "trophies/trophy.spoon lacks its icon"},
      {[](Data data) {
         // The item has to go from every set, since one set that still holds it would let it
         // appear.
         for (SpawnSetData& set : data.SpawnChances()->SpawnSets) set.SpawnChances->Remove("spawnId_Pogostick");
       },
       "needs spawnId_Pogostick, which never appears"},
      {[](Data data) { data.SpawnChances()->SpawnSets[0].SpawnChances->Set("spawnId_Feather", 5); },
       "spawnchances names spawnId_Feather"},
      {[](Data data) {
         const auto isInTheAir = [](const SpawnSetData& set) { return set.ID == "spawnIdSet_InTheAir"; };
         std::erase_if(data.SpawnChances()->SpawnSets, isInTheAir);
       },
       "does not say what spawnIdSet_InTheAir holds"},
      {[](Data data) { data.LiveEvents()->Events.Remove("wordyWeekend"); },
       "WordysComplete needs spawnId_LetterHuntCharacter"},
      {[](Data data) { data.Missions()->StorySets[2].Missions[0].Target = MissionTarget::None; },
       "story/2 asks for None"},
      {[](Data data) { LastGoalOf(data, AchievementType::OwnBoards) = int(data.Boards()->Boards.size()) + 1; },
       "OwnBoards can be counted no further than"},
  };

  Build([&](const BuiltContent& content) {
    const auto mistakesOf = [&](const VaskorGameData& data) {
      std::vector<std::string> mistakes = FindMissingArt(data, content);
      // Both searches go into one list, so a row need not say which of them finds its mistake.
      for (const std::string& mistake : FindUnreachableGoals(data, content)) mistakes.push_back(mistake);
      return mistakes;
    };
    // The shipped catalogue must give no mistakes at all. Only then does a message in the loop
    // below come from the damage of its row.
    EXPECT_THAT(mistakesOf(*Harness::ReadShippedCatalogue()), IsEmpty());
    for (const auto& row : rows) {
      // The catalogue is read anew for each row, so that the damage of earlier rows does not add
      // up.
      const auto data = Harness::ReadShippedCatalogue();
      row.Spoil(*data);
      // One change may cause several mistakes, so the row asks only that its own is among them.
      EXPECT_THAT(mistakesOf(*data), Contains(HasSubstr(row.Mistake)));
    }
    // This changes the built content itself, which all rows share, and so it has to come after the
    // loop.
    auto& medals = Harness::Field<std::vector<Handle<Sprite>>>(
        *content.Find<SceneObject>("", "RanksMedal")->GetComponent<TopRunMedalWidget>(), "_medalSprites");
    medals[int(TopRunBracket::Gold)] = medals[int(TopRunBracket::Silver)];
    // The list is read by position, so a list that is one picture short lacks the medal of the
    // last bracket, Diamond.
    medals.pop_back();
    EXPECT_THAT(mistakesOf(*Harness::ReadShippedCatalogue()),
                ElementsAre("the Gold medal has the 'MedalSilverPicture' of the Silver medal",
                            "the Diamond medal is missing in RanksMedal"));
  });
}

TEST_F(CataloguePacking, RefusesWhatIsNotKnownWhereverItMustBe) {
  // File is a path below resources without its ending, and Text is the piece that is exchanged for
  // Replacement. An empty Replacement cuts the piece out. Two files come up twice, with different
  // pieces, so the second change works on text that the first has already changed.
  const struct {
    const char *File, *Text, *Replacement, *Mistake;
  } rows[] = {
      {"Main", R"("@MagnetPickedUp", )", "", "gives no points for MagnetPickedUp"},
      {"screens/hud/HudParts", R"("@MagnetPickedUp", )", "", "HudPickupFlash does not answer MagnetPickedUp"},
      {"characters/Effects", R"(["@MagnetPickedUp", [["#", "Play"]]], )", "",
       "PowerupPickupEffect does not answer MagnetPickedUp"},
      {"run/Goals", R"("plusScorePickedEvent": "@PlusTenActivated",)", "", "counts neither PlusTenPickedUp nor"},
      {"sound/Players", R"("sneakersPickedUp": "@SneakersPickedUp",)", "", "Sneakers starts without a sound"},
      {"sound/Players", R"("jetpackEnd": "@JetpackDeactivated",)", "", "Jetpack ends without a sound"},
      {"screens/hud/HudPanel", R"(["@DoubleJumpActivated", [["#DoubleJumpTimer", "ShowIndicator"]]],)", "",
       "no timer when DoubleJump starts"},
      {"screens/hud/HudPanel", R"("#._durationVariable": "@JetpackDuration")",
       R"("#._durationVariable": "@MagnetDuration")", "no timer of the HUD shows JetpackDuration"},
      {"powers/ActivePowerups", R"("_powerupDurations": ["@MagnetDuration", )", R"("_powerupDurations": [)",
       "does not clear MagnetDuration"},
      {"analytics/AnalyticsEventController", R"("@MailReadEvent", )", "", "nothing sends the MailReadEvent"},
      {"interface/bases/Bars", R"(, ["#Ranks", "600_TopRun"])", "", "600_TopRun shows the tab bar"},
  };
  // All rows are applied before the only build, unlike in the test above. They must therefore not
  // hide each other's mistakes.
  for (const auto& row : rows) {
    std::string& text = Files.at(Format("resources/{0}.json", row.File));
    const std::size_t start = text.find(row.Text);
    // If the content was edited and the piece is gone, the test stops here and names it. Without
    // this check, replace would throw for a start of npos.
    ASSERT_NE(start, std::string::npos) << row.Text << " is not in " << row.File;
    text.replace(start, std::string_view(row.Text).size(), row.Replacement);
  }
  const auto data = Harness::ReadShippedCatalogue();
  auto& upgrades = data->Shop()->Boosts.Upgrades;
  // The catalogue gets three mistakes as well: upgrades for something unknown, one level too few
  // for the magnet and no upgrades at all for doubleScore.
  upgrades["feather"] = {};
  upgrades["magnet"].pop_back();
  upgrades.Remove("doubleScore");

  Build([&](const BuiltContent& content) {
    const std::vector<std::string> mistakes = FindMissingLinks(*data, content);
    for (const auto& row : rows) EXPECT_THAT(mistakes, Contains(HasSubstr(row.Mistake)));
    for (const char* mistake : {"sells upgrades of feather, which the UpgradeSystem does not know", "MagnetLevels has",
                                "sells no upgrade that leads to DoubleScoreLevels"})
      EXPECT_THAT(mistakes, Contains(HasSubstr(mistake)));
    // The 11 rows and the 3 changes to the catalogue must give exactly 14 mistakes. One more would
    // mean that a change has a side effect or that the shipped content has a mistake of its own. A
    // new row therefore has to cause a single mistake.
    EXPECT_THAT(mistakes, SizeIs(std::size(rows) + 3));
  });
}

}  // namespace
}  // namespace Tevo::Vaskor
