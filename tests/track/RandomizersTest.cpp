/*
 * Tests the components that vary a chunk or asset each time it is used, and those that move or
 * switch things on a trigger. Most tests get a chunk with a Choice object from MakeChoice, then
 * call Prepare again and again on the same chunk and collect what it shows. Reusing one object
 * matters, since each Prepare must undo the effect of the one before. The random ones draw from a
 * fixed seed.
 */
#include "platform/animation/Animator.h"
#include "runner/triggers/CharacterTrigger.h"
#include "track/TrackTest.h"
#include "track/chunks/Snappable.h"
#include "track/chunks/VaskorChunk.h"
#include "track/randomizers/ChunkRandomizer.h"
#include "world/blocks/Block.h"
#include "world/themes/ThemedAsset.h"

namespace Tevo::Vaskor {
namespace {

class RandomizerTest : public TrackTest {
 protected:
  /// A chunk with the child "Choice", which has that component and the children "X", "Y" and "Z".
  Chunk* MakeChoice(const std::string& component) {
    // A new name for every call keeps the authored chunks apart within one test. The count starts
    // over with each test's fixture, which is why a warning can be expected to name Chunk1.
    const std::string name = "Chunk" + std::to_string(++_chunkCount);
    // The argument goes straight into a JSON list, so it may hold several components separated by
    // commas.
    Author(R"({"name": ")" + name +
           R"(", "extends": "Street", "root": {"children": [{"name": "Choice", "components": [)" + component +
           R"(], "children": [
      {"name": "X", "components": ["VaskorEntity"]}, {"name": "Y", "components": ["VaskorEntity"]}, {"name": "Z"}]}]}})");
    return Make(name)->GetComponent<Chunk>();
  }

  Common::TevoRandom Dice = Seeded(1);

 private:
  int _chunkCount = 0;
};

// An empty string means that Choice is active with no child shown, while "hidden" means Choice
// itself is off. A probability of 0.6 over three children gives 0.2 each and leaves 0.4 for none.
// Group weights 0, 3 and 1 give 3/4 and 1/4, and the group of weight 0 must not turn up.
TEST_F(RandomizerTest, EachUseOfAPooledChunkShowsOneChoiceByItsShare) {
  const std::pair<const char*, std::map<std::string, float>> cases[] = {
      {R"({"type": "ActivationRandomizer", "activationProbability": 0.25})", {{"hidden", 0.75f}, {"X Y Z", 0.25f}}},
      {R"({"type": "RandomChildRandomizer", "activationProbability": 0.6})",
       {{"", 0.4f}, {"X", 0.2f}, {"Y", 0.2f}, {"Z", 0.2f}}},
      {R"({"type": "GroupActivationRandomizer", "groups": [[0, ["#Z"]], [3, ["#X", "#Z"]], [1, ["#Y"]]]})",
       {{"X Z", 0.75f}, {"Y", 0.25f}}},
      {R"({"type": "WeightedChildRandomizer", "_children": [["#X", 1], ["#Y", 1]]})", {{"X", 0.67f}, {"Y", 0.33f}}}};
  for (const auto& [component, shares] : cases) {
    SCOPED_TRACE(component);
    Chunk* chunk = MakeChoice(component);
    const SceneObject* choice = chunk->Owner()->FindChild("Choice");
    std::map<std::string, float> seen;
    // With 400 uses the tolerance of 0.07 is nearly three standard deviations even for a share of
    // 0.4, where one is sqrt(0.4 * 0.6 / 400), about 0.024.
    for (int use = 0; use < 400; ++use) {
      chunk->Prepare(Dice);
      chunk->Spawn();
      seen[choice->IsActive() ? Shown(choice) : "hidden"] += 1 / 400.f;
      chunk->Despawn();
    }
    // Checked before the loop, because seen[shown] adds an entry for anything missing. A result
    // outside the expected ones shows up here.
    EXPECT_EQ(seen.size(), shares.size());
    for (const auto& [shown, share] : shares) EXPECT_NEAR(seen[shown], share, 0.07f) << shown;
  }
}

// Lanes are 20 apart, so without the middle only -20 and 20 remain. The set drops repeats and
// sorts, which fixes the order compared.
TEST_F(RandomizerTest, ALaneIsOneOfThoseAllowed) {
  Chunk* chunk = MakeChoice(R"({"type": "RandomLane", "middle": false})");
  std::set<float> lanes;
  for (int use = 0; use < 20; ++use) {
    chunk->Prepare(Dice);
    lanes.insert(chunk->Owner()->FindChild("Choice")->LocalPosition().x);
  }
  EXPECT_THAT(lanes, ElementsAre(-20, 20));
}

// If Initialize took the current, already moved place as its base, the offsets would add up and
// wander away from 5. Places must stay within 4 to 6 and still differ nearly every time.
TEST_F(RandomizerTest, JitterStaysAboutTheFirstPoseHoweverOftenItIsInitialized) {
  Author(R"({"name": "Bin", "root": {"position": [5, 0, 0], "components": [
    "ThemedAsset", {"type": "TransformRandomizer", "offsetJitter": [1, 0, 0]}]}})");
  auto* jitter = Make("Bin")->GetComponent<ChunkRandomizer>();
  std::set<float> places;
  for (int use = 0; use < 100; ++use) {
    jitter->Initialize();
    jitter->ApplyRandomizer(Dice);
    places.insert(jitter->Owner()->LocalPosition().x);
  }
  EXPECT_THAT(places, AllOf(SizeIs(Gt(90)), Each(FloatNear(5, 1))));
}

// Exactly two layouts may appear, so all four values must flip together. Wide covers the lanes at
// 0, 20 and 40 from its left one; mirrored it covers -40 to 0, so its position becomes -40 and not
// 0. Coin goes from 20 + 5 to -20 - 5, because its group follows the chunk and does not choose for
// itself.
TEST_F(RandomizerTest, MirroringKeepsFootprintsAndIsPassedDown) {
  Author(R"({"name": "Bend", "extends": "Street", "root": {
    "components": ["MirrorRandomizer"], "set": {"#:VaskorChunk.info.ExitAnchorOffset": [1, 0, 16]},
    "children": [
      {"name": "Wide", "components": [{"type": "Block", "size": [3, 1, 1]}]},
      {"name": "Group", "position": [20, 0, 0], "components": [{"type": "MirrorRandomizer", "inheritParentMirroring": true}],
       "children": [{"name": "Coin", "position": [5, 0, 0]}]}]}})");
  auto* chunk = Make("Bend")->GetComponent<Chunk>();
  std::set<std::tuple<float, float, float, SideType>> layouts;
  for (int use = 0; use < 20; ++use) {
    chunk->Prepare(Dice);
    layouts.emplace(chunk->Owner()->FindChild("Wide")->Position().x,
                    chunk->Owner()->FindChild("Group/Coin")->Position().x, chunk->ExitAnchorWorldPosition().x,
                    chunk->Info().BoundaryStreaks[0].Side);
  }
  EXPECT_THAT(layouts, ElementsAre(FieldsAre(-40, -25, -20, SideType::Right), FieldsAre(0, 25, 20, SideType::Left)));
}

// Choice is told to follow a mirror, but neither it nor the Street chunk above it offers one.
TEST_F(RandomizerTest, InheritingWithoutAMirrorAboveWarns) {
  MakeChoice(R"({"type": "MirrorRandomizer", "inheritParentMirroring": true})")->Prepare(Dice);
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(StartsWith("MirrorRandomizer on Chunk1(Clone)/Choice is set to")));
}

// With no chunk to prepare it, the asset's controller applies the randomizers on placement. Until
// then neither child is shown.
TEST_F(RandomizerTest, AnAssetOutsideAChunkVariesWhenItIsPlaced) {
  Author(R"({"name": "Poster", "extends": "Model", "root": {
    "components": ["ThemedAssetRandomizerController", "RandomChildRandomizer"], "children": [{"name": "X"}, {"name": "Y"}]}})");
  SceneObject* poster = Make("Poster");
  EXPECT_EQ(Shown(poster), "");
  poster->GetComponent<ThemedAsset>()->PlaceAssetAtParent(nullptr, {});
  EXPECT_THAT(Shown(poster), AnyOf("X", "Y"));
}

// Two intervals pass first to show that the sequence waits for its trigger. The short Step(5) then
// moves the checks away from the moments of change, and the fourth one sees X again after Z.
TEST_F(RandomizerTest, ASequenceStartsAtItsTriggerAndGoesRound) {
  SceneObject* choice =
      MakeChoice(
          R"("CharacterTrigger", {"type": "SequenceActivator", "triggerOrNull": "#.", "interval": 0.5, "hideAllByDefault": true})")
          ->Owner()
          ->FindChild("Choice");
  StepSeconds(1);
  EXPECT_EQ(Shown(choice), "");
  choice->GetComponent<RunnerCore::Character::CharacterTrigger>()->OnCharacterEnter.Raise(nullptr);
  Step(5);
  for (const char* shown : {"X", "Y", "Z", "X"}) {
    EXPECT_EQ(Shown(choice), shown);
    StepSeconds(0.5);
  }
}

// All three components sit on Choice, so the trigger and the animator are both given as "#.", and
// the parameter must still be unset before the runner enters.
TEST_F(RandomizerTest, AnAnimationStartsWhenTheRunnerEntersItsTrigger) {
  const Chunk* chunk = MakeChoice(R"("CharacterTrigger",
      {"type": "Animator", "controller": {"type": "AnimatorController", "parameters": [{"name": "Open"}]}},
      {"type": "AnimationActivator", "triggerOrNull": "#.", "animator": "#.", "triggerName": "Open"})");
  const SceneObject* gate = chunk->Owner()->FindChild("Choice");
  EXPECT_FALSE(gate->GetComponent<Animator>()->GetBool("Open"));
  gate->GetComponent<RunnerCore::Character::CharacterTrigger>()->OnCharacterEnter.Raise(nullptr);
  EXPECT_TRUE(gate->GetComponent<Animator>()->GetBool("Open"));
}

// A block two units high starts 2 * 14 = 28 below its place. Disabling it halfway must put it at 0
// at once, so that it cannot be left half sunk, and enabling it again must also end at 0.
TEST_F(RandomizerTest, ABlockRisesAndSettlesAtOnceWhenDisabled) {
  Author(R"({"name": "Pillar", "root": {"components": [{"type": "Block", "size": [1, 2, 1]}, "BlockRaiser"]}})");
  SceneObject* pillar = Make("Pillar");
  EXPECT_EQ(pillar->Position().y, -28);
  StepSeconds(0.16);
  EXPECT_NEAR(pillar->Position().y, -14, 2);
  pillar->SetActive(false);
  EXPECT_EQ(pillar->Position().y, 0);
  pillar->SetActive(true);
  StepSeconds(0.4);
  EXPECT_EQ(pillar->Position().y, 0);
}

// 30 is 1.5 lanes of 20 and goes to 2, giving 40, while 10 is 0.5 lanes and goes to 0. The height
// 8 goes to 14 in whole steps and to 7 in half steps. The depth 8 goes to 5.625, half a cell of
// 11.25, or stays as it is when depth is not snapped.
TEST(Snapping, TiesGoToTheEvenCell) {
  EXPECT_EQ(Snappable::Snap({30, 8, 8}, true, true, true, true, false), Vector3(40, 14, 5.625f));
  EXPECT_EQ(Snappable::Snap({10, 8, 8}, true, true, false, false, true), Vector3(0, 7, 8));
}

}  // namespace
}  // namespace Tevo::Vaskor
