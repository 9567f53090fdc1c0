// What the backend publishes may lack anything. A set either plays, or is refused as a whole.
#include <gmock/gmock.h>

#include "harness/GameDataSets.h"
#include "harness/game/RunTest.h"
#include "meta/data/VaskorGameData.h"
#include "platform/types/Types.h"
#include "startup/data/QuarnHelperAsync.h"

namespace Harness {
namespace {

using namespace Platform;
using namespace Tevo::Vaskor;
using testing::AssertionResult;

/// What a section may hold instead of its record. The first takes it out of the set.
constexpr const char* Wrong[] = {"", "[]", "{}", "\"text\"", "7"};
// Both tests build on this list: the first spoils these sections one at a time and expects a
// refusal, the second spoils all others at once and expects a playable game. A section that
// becomes indispensable has to be added here.
constexpr const char* Needed[] = {"characters", "boards",      "lootboxes",    "loottables",
                                  "products",   "reviveCosts", "localization", "shop"};

class PublishedData : public RunTest {
 protected:
  using Sections = std::map<std::string, std::string>;

  static std::string Version() { return QuarnHelperAsync::Instance().Dataset()->GamedataManifest->Version; }

  /// Has the service asked at once. True when the set is taken over.
  bool IsAccepted(const Sections& sections, const std::string& version) {
    Backend.PublishGameData(ShippedSetWith(sections, version));
    Backend.ForgetRequests();
    Await(QuarnHelperAsync::Instance().CallQuarn());
    // A refused set changes nothing that could be waited for, so the end of loading is the signal
    // for either outcome.
    EXPECT_TRUE(StepUntil([] { return !QuarnHelperAsync::Instance().IsLoadingDataset(); }, 3000));
    Step(2);
    // The version tells acceptance from refusal, so a set that should be refused needs one that is
    // not in force yet.
    return Version() == version;
  }

  LocalBackend Backend;
};

TEST_F(PublishedData, WithoutWhatTheGameNeedsIsRefusedAndTheLastGoodSetStays) {
  ASSERT_TRUE(StartsAtHome({.Settings = {{"Servers", ServerSettingsFor(Backend)}}}));
  ASSERT_TRUE(IsAccepted({}, "good"));
  EXPECT_FALSE(IsAccepted({{"sales", "null"}}, "bad")) << "Null is what malformed text reads as.";
  int form = 0;
  for (const char* section : Needed) {
    // The forms take turns: characters is taken out, boards becomes an empty array, and with
    // reviveCosts, the sixth, the list begins again.
    const char* text = Wrong[form++ % std::size(Wrong)];
    EXPECT_FALSE(IsAccepted({{section, text}}, "bad")) << section << ": " << text;
  }
  // The refused sets must not have replaced what the next start loads.
  ASSERT_TRUE(RestartsAtHome());
  EXPECT_EQ(Version(), "good");
  Lines.TakeWarnings();
}

TEST_F(PublishedData, WithoutAnythingElseCanBePlayed) {
  ASSERT_TRUE(StartsAtHome({.Save = Save::Veteran, .Settings = {{"Servers", ServerSettingsFor(Backend)}}}));
  for (std::size_t round = 0; round < 2; ++round) {
    Sections sections;
    // The map's size is read before the new entry is made and picks the form; in the second round
    // each section gets the form after the one it had.
    for (const FieldInfo& section : TypeOf<Meta::Data::VaskorGameData>().Fields)
      if (std::ranges::find(Needed, section.Name) == std::end(Needed))
        sections[std::string(section.Name)] = Wrong[(sections.size() + round) % std::size(Wrong)];
    ASSERT_TRUE(IsAccepted(sections, "bare"));
    ASSERT_TRUE(RestartsAtHome());
    for (const char* view : {"200_Shop", "300_Characters", "400_WorldMap", "500_Missions", "510_SeasonHunt",
                             "511_WordHunt", "520_DailyEvent", "600_TopRun", "100_Home"}) {
      EXPECT_TRUE(Opens(view));
      StepSeconds(.5);
    }
    ASSERT_TRUE(Player().Presses("Play") && Enters("Playing"));
    EXPECT_TRUE(Crashes());
    StepSeconds(8);
    // This passes with no errors at all, too; any other error fails the round.
    EXPECT_THAT(Lines.TakeErrors(), testing::Each("There are no repeatable mission sets available."));
  }
  EXPECT_TRUE(IsAccepted({}, "good") && RestartsAtHome());
  Lines.TakeWarnings();
}

}  // namespace
}  // namespace Harness
