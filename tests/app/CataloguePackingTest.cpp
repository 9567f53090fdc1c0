#include <gmock/gmock.h>

#include "app/GameTypes.h"
#include "app/packing/MissingArt.h"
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
using CataloguePacking = Harness::EngineTest;

int& LastGoalOf(VaskorGameData& data, AchievementType type) {
  auto& all = data.Achievements()->Achievements;
  return std::ranges::find(all, type, &AchievementData::Type)->Tiers.back().Goal;
}

TEST_F(CataloguePacking, RefusesAnEntryWithoutArtOfItsOwnAndAGoalThatCannotBeMet) {
  using Data = VaskorGameData&;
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
         for (SpawnSetData& set : data.SpawnChances()->SpawnSets) set.SpawnChances->Remove("spawnId_Pogostick");
       },
       "needs spawnId_Pogostick, which never appears"},
      {[](Data data) { data.SpawnChances()->SpawnSets[0].SpawnChances->Set("spawnId_Feather", 5); },
       "spawnchances names spawnId_Feather"},
      {[](Data data) { data.LiveEvents()->Events.Remove("wordyWeekend"); },
       "WordysComplete needs spawnId_LetterHuntCharacter"},
      {[](Data data) { data.Missions()->StorySets[2].Missions[0].Target = MissionTarget::None; },
       "story/2 asks for None"},
      {[](Data data) { LastGoalOf(data, AchievementType::OwnBoards) = 14; },
       "OwnBoards can be counted no further than 13"},
  };

  RegisterGameTypes();
  bool wasBuilt = false;
  const auto compare = [&](const BuiltContent& content) {
    const auto mistakesOf = [&](const VaskorGameData& data) {
      std::vector<std::string> mistakes = FindMissingArt(data, content);
      for (const std::string& mistake : FindUnreachableGoals(data, content)) mistakes.push_back(mistake);
      return mistakes;
    };
    wasBuilt = true;
    EXPECT_THAT(mistakesOf(*Harness::ReadShippedCatalogue()), IsEmpty());
    for (const auto& row : rows) {
      const auto data = Harness::ReadShippedCatalogue();
      row.Spoil(*data);
      EXPECT_THAT(mistakesOf(*data), Contains(HasSubstr(row.Mistake)));
    }
    auto& medals = Harness::Field<std::vector<Handle<Sprite>>>(
        *content.Find<SceneObject>("", "RanksMedal")->GetComponent<TopRunMedalWidget>(), "_medalSprites");
    medals[int(TopRunBracket::Gold)] = medals[int(TopRunBracket::Silver)];
    medals.pop_back();
    EXPECT_THAT(mistakesOf(*Harness::ReadShippedCatalogue()),
                ElementsAre("the Gold medal has the 'MedalSilverPicture' of the Silver medal",
                            "the Diamond medal is missing in RanksMedal"));
  };
  AuthoredFiles files = ReadAuthoredFiles(Harness::SourceFolder() / "content");
  std::erase_if(files, [](const auto& file) { return file.first.starts_with("gamedata/"); });
  const Package package(files, Components::Json::ReadAuthoredText, {}, compare);
  EXPECT_TRUE(wasBuilt) << ListMistakes(package.Mistakes);
}

}  // namespace
}  // namespace Tevo::Vaskor
