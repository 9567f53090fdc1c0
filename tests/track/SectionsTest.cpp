/*
 * Draws chunks from sections, and sections from a weighted scheduler, and compares the names that
 * come out with the rule of each kind. Deal makes one instance and runs its iterator to the end,
 * while the scheduler tests build on the same fixture and ask for one section at a time at a given
 * distance. Both draw from one generator with a fixed seed, so the results repeat from run to run.
 */
#include "core/channels/EventChannel.h"
#include "meta/IGameState.h"
#include "meta/profile/ProfileState.h"
#include "track/TrackTest.h"
#include "track/chunks/Chunk.h"
#include "track/sections/Sections.h"
#include "track/sections/WeightedScheduler.h"

namespace Tevo::Vaskor {
namespace {

class SectionTest : public TrackTest {
 protected:
  /// The chunks of one instance, taken as the route takes them.
  std::string Deal(std::string_view section) {
    const SectionInstance instance = Get<SectionConfig>(section)->MakeInstance(Dice);
    std::string chunks;
    // The first chunk is taken before HasNextChunk is asked, so an empty section still yields one
    // answer, "none".
    do chunks += KindOf(instance.Iterator->GetNextChunkTemplate(Dice));
    while (instance.Iterator->HasNextChunk());
    return chunks;
  }
  std::set<std::string> DealMany(std::string_view section) {
    std::set<std::string> hands;
    // Thirty hands are enough for each of two equally likely results to turn up, and the set drops
    // the repeats.
    for (int i = 0; i < 30; ++i) hands.insert(Deal(section));
    return hands;
  }

  Common::TevoRandom Dice = Seeded(1);
};

TEST_F(SectionTest, EachKindDealsByItsRule) {
  Author(R"(
    {"name": "Row", "type": "SectionSequentialConfig", "Chunks": ["@A", "@B", "@C"]},
    {"name": "One", "type": "SectionRandomOneConfig", "Chunks": ["@A", "@B"]},
    {"name": "Deck", "type": "SectionDeckConfig", "PreludeChunk": "@C", "DeckChunks": ["@A", "@B"]},
    {"name": "Prelude", "type": "SectionDeckConfig", "PreludeChunk": "@C"},
    {"name": "Both", "type": "SectionCompositeConfig", "Sections": ["@Row", "@One"]})");
  EXPECT_THAT(DealMany("Row"), ElementsAre("ABC"));
  EXPECT_THAT(DealMany("One"), ElementsAre("A", "B"));
  // The prelude chunk leads in each hand, and the deck behind it comes in either order.
  EXPECT_THAT(DealMany("Deck"), ElementsAre("CAB", "CBA"));
  EXPECT_THAT(DealMany("Prelude"), ElementsAre("C"));
  EXPECT_THAT(DealMany("Both"), ElementsAre("ABCA", "ABCB"));

  // Row holds three chunks of 180 but its MaxSize is that of one. The composite adds up its two
  // sections, 180 + 180, and the deck's estimate counts all three chunks, 3 * 180.
  EXPECT_EQ(Get<SectionConfig>("Row")->MaxSize(), 180);
  EXPECT_EQ(Get<SectionConfig>("Both")->MaxSize(), 360);
  EXPECT_EQ(Get<SectionConfig>("Deck")->GetEstimatedLength(), 540);
  // Three from Row and two from One; A and B are counted twice.
  EXPECT_THAT(Get<SectionConfig>("Both")->GetChunkTemplates(), SizeIs(5));
}

TEST_F(SectionTest, AlternatingTakesTurnsAcrossInstances) {
  Author(R"({"name": "Turns", "type": "SectionAlternatingOneConfig", "Chunks": ["@A", "@B"]})");
  std::string chunks;
  for (int i = 0; i < 8; ++i) chunks += Deal("Turns");
  // Each Deal makes a new instance that gives one chunk, so the turn must be remembered outside
  // the instance. Which chunk begins is left open.
  EXPECT_THAT(chunks, AnyOf("ABABABAB", "BABABABA"));
}

TEST_F(SectionTest, EmptySectionsGiveNoChunk) {
  for (const std::string kind : {"Sequential", "RandomOne", "AlternatingOne", "Deck", "Composite"}) {
    Author(R"({"name": ")" + kind + R"(", "type": "Section)" + kind + R"(Config"})");
    EXPECT_EQ(Deal(kind), "none") << kind;
  }
  // Refers to the empty RandomOne authored in the loop above. The single error expected below also
  // shows that the empty sections themselves log nothing.
  Author(R"({"name": "Holes", "type": "SectionCompositeConfig", "Sections": ["@RandomOne"]})");
  EXPECT_EQ(Deal("Holes"), "none");
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre("Sub section RandomOne (index 0) in composite section Holes returned null chunk"));
}

TEST_F(SectionTest, ConstraintsAreDrawnOnceForEachInstance) {
  Author(R"({"name": "Sides", "type": "SectionDeckConfig", "constraints": [{"Left": "@West"}, {"Right": "@East"}]})");
  auto* section = Get<SectionConfig>("Sides");
  std::set<std::string> drawn;
  for (int i = 0; i < 20; ++i) {
    section->MakeInstance(Dice);
    // Asking again must not draw again; a new draw comes with the next MakeInstance.
    const std::string first = section->GetConstraints(Dice)->ToString();
    EXPECT_EQ(section->GetConstraints(Dice)->ToString(), first);
    drawn.insert(first);
  }
  EXPECT_THAT(drawn, SizeIs(2));
}

class SchedulerTest : public SectionTest {
 protected:
  // Each section holds one chunk, so it is 180 long. The entries are spliced into the scheduler as
  // JSON text, and no repeat distance is given, which leaves the default in force.
  void Start(const std::string& entries) {
    for (const std::string name : {"Intro", "Tutorial", "Fallback", "Landing", "X", "Y"})
      Author(R"({"name": ")" + name + R"(", "type": "SectionSequentialConfig", "Chunks": ["@A"]})");
    Author(R"({"name": "Land", "type": "EventChannelFloat"},
      {"name": "Plan", "type": "WeightedScheduler", "introSection": "@Intro", "tutorialSection": "@Tutorial",
       "fallbackSection": "@Fallback", "landingSection": "@Landing", "scheduleLandingEvent": "@Land", "entries": [)" +
           entries + "]}");
    Restart();
  }
  void Restart() {
    Get<Scheduler>("Plan")->OnPrepare(Dice);
    EXPECT_EQ(Next(0), "Intro");
  }
  std::string Next(int distance) { return KindOf(Get<Scheduler>("Plan")->GetNextSection(distance, Dice, Requested)); }

  // Filled by GetNextSection with the distance a landing was requested for.
  float Requested = -1;
};

TEST_F(SchedulerTest, WindowsAndRepeatDistanceAreExact) {
  Start(R"({"Section": "@X", "Weight": 1, "MinimumZ": 1000, "MaximumZ": 9000})");
  // Both window limits are exclusive: 1000 and 9000 fall back, 1001 does not. The repeat distance
  // of 1900 counts from the end of the last X, so after 1001 + 180 the section returns at 3081 and
  // not at 3080.
  const std::pair<int, const char*> steps[] = {
      {1000, "Fallback"}, {1001, "X"}, {1001 + 180 + 1899, "Fallback"}, {1001 + 180 + 1900, "X"}, {9000, "Fallback"}};
  for (const auto& [distance, section] : steps) EXPECT_EQ(Next(distance), section) << distance;
  EXPECT_THAT(Lines.TakeWarnings(), AllOf(SizeIs(3), Each("LevelGen: No available section to spawn. Using fallback")));
  // Preparing again forgets the last X, which would otherwise block 1001.
  Restart();
  EXPECT_EQ(Next(1001), "X");
}

TEST_F(SchedulerTest, SectionsComeByWeight) {
  Start(R"(["@Fallback", 0], [null, 50], ["@X", 3], ["@Y", 1])");
  std::map<std::string, int> counts;
  // Steps of 3000 exceed 180 + 1900, so neither section is ever held back by its repeat distance
  // and the weights alone decide. X should get about 300 of 400; the zero weight and the null
  // section get none.
  for (int i = 1; i <= 400; ++i) ++counts[Next(i * 3000)];
  EXPECT_THAT(counts, ElementsAre(Pair("X", AllOf(Gt(270), Lt(330))), Pair("Y", Gt(0))));
}

TEST_F(SchedulerTest, LandingsWaitForTheirDistanceInOrder) {
  Start(R"(["@X", 1])");
  // A second prepare must not listen to the channel twice, or each request would queue two
  // landings and leave some behind at the end.
  Restart();
  Get<Common::EventChannelFloat>("Land")->Raise(8000);
  Get<Common::EventChannelFloat>("Land")->Raise(7000);
  EXPECT_EQ(Next(6999), "X");
  // Both are due at 9000 and come by distance, although 8000 was raised first.
  for (const float requested : {7000.f, 8000.f}) {
    EXPECT_EQ(Next(9000), "Landing");
    EXPECT_EQ(Requested, requested);
  }
  EXPECT_FALSE(Get<Scheduler>("Plan")->HasQueuedSection());
}

TEST_F(SchedulerTest, ANewPlayerGetsTheTutorialAfterTheIntro) {
  // Profile returns the same state each time, so the flag set later through CurrentProfile is seen
  // by the next prepared run.
  struct NewPlayer : IGameState {
    std::shared_ptr<ProfileState> Profile() const override { return State; }
    void SaveProfileLocally(bool) override {}
    void NotifiyUpgradesChanged() override {}
    void RecordWordStreak(int) override {}
    std::shared_ptr<ProfileState> State = std::make_shared<ProfileState>();
  };
  IGameState::Install(std::make_shared<NewPlayer>());
  Start(R"(["@X", 1])");
  EXPECT_EQ(Next(180), "Tutorial");

  IGameState::CurrentProfile()->TutorialState.RunTutorialCompleted = true;
  Restart();
  EXPECT_EQ(Next(180), "X");
}

}  // namespace
}  // namespace Tevo::Vaskor
