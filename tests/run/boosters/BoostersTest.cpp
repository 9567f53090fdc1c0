/*
 * Checks how far headstarts fly, what they lay out at the landing, how they mix with a jetpack,
 * and what score boosters add. Tests set the wallet to an exact count, start a run and then use a
 * booster through the BoosterSystem, which spends from the wallet, or raise the debug channel, for
 * which they own none. Distances are measured with RunDistance rather than with positions where
 * the world may shift during the flight or where runs follow one another. The tolerances leave
 * room for the steps in which a flight begins and ends.
 */
#include "harness/Fields.h"
#include "run/PowersFixture.h"
#include "run/boosters/BoosterSystem.h"
#include "run/score/ScoreMultiplier.h"
#include "track/entities/Despawners.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/spawns/SpawnInfo.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Field;

class BoostersTest : public PowersFixture {
 protected:
  static BoosterSystem& Boosters() { return The<BoosterSystem>("BoosterSystem"); }
  // The difference is negative if the profile holds more than wanted, so the result is exactly the
  // count.
  static void Own(CurrencyType type, int count) { Profile().Wallet.AddCurrency(type, count - Balance(type)); }
  static float Distance() { return The<Common::FloatVariable>("RunDistance").Value(); }
  // A view of the despawner's children, not a copy. Powerups that are taken drop out, so ask for
  // it again after stepping.
  static std::span<SceneObject* const> LandingPowerups() {
    return FindFirstComponent<EventDespawner>()->Owner()->Children();
  }
};

TEST_F(BoostersTest, AHeadstartFliesToThreeDifferentPowerupsAndLandsFaster) {
  Own(CurrencyType::HeadStarts, 1);
  StartRun();
  Boosters().UseHeadstart();
  EXPECT_EQ(Balance(CurrencyType::HeadStarts), 0);
  EXPECT_TRUE(Boosters().CanUseBooster(CurrencyType::HeadStarts)) << "It has been used before.";

  StepSeconds(2);
  std::set<std::string> kinds;
  std::vector<Vector3> places;
  // The set drops repeated names, so a size of 3 means three different kinds.
  for (const SceneObject* powerup : LandingPowerups())
    kinds.insert(powerup->Name()), places.push_back(powerup->Position());
  // The first powerup gives the common z, so the next check proves that they lie in one row across
  // the three lanes. With no powerups, at throws.
  const float z = places.at(0).z;
  EXPECT_THAT(kinds, SizeIs(3));
  EXPECT_THAT(places, ElementsAre(Vector3(-20, 80, z), Vector3(0, 80, z), Vector3(20, 80, z)));
  EXPECT_NEAR(z, 2000, 120);

  ASSERT_TRUE(StepUntil([] { return !Boosters().HeadstartActive(); }));
  EXPECT_NEAR(Feet().z, z, 20);
  Step(2);
  // He lands in one lane and takes the powerup there, which leaves the other two.
  EXPECT_THAT(LandingPowerups(), SizeIs(2));
  // The landing must leave him faster than 110 + 80 * .1 = 118.
  EXPECT_GT(Motor().ForwardSpeedTarget(), 110 + 80 * .1);
  EXPECT_FALSE(Runner->Stumble()->Invincible());
}

TEST_F(BoostersTest, AnUpgradeAfterAShiftOfTheWorldLengthensTheFlight) {
  auto& route = The<RouteGenerationSystem>("RouteGenerationSystem");
  // A short reset distance makes the world shift during the first two seconds. The negative start
  // position below confirms that it did.
  Field<float>(route, "_worldResetDistance") = 600;
  Own(CurrencyType::HeadStarts, 2);
  StartRun();
  Boosters().UseHeadstart();
  StepSeconds(2);
  ASSERT_LT(route.StartPos().z, 0);
  // Of 9.5 seconds 2 have been flown, so 7.5 * 470 = 3525 are still to come from the present
  // distance.
  const float wanted = Distance() + (9.5f - 2) * 470;
  Boosters().UseHeadstart();
  // This makes 7.7 seconds in all, just past four fifths of 9.5, which is 7.6.
  StepSeconds(5.7);
  EXPECT_LE(Boosters().HeadstartViewTimer, 0);

  ASSERT_TRUE(StepUntil([] { return !Boosters().HeadstartActive(); }));
  EXPECT_NEAR(Distance(), wanted, 120);
  EXPECT_NEAR(LandingPowerups()[0]->Position().z, Feet().z, 25);
}

TEST_F(BoostersTest, ThreeQuickPressesFlyTheLongestWayAndAFourthIsRefused) {
  Own(CurrencyType::HeadStarts, 4);
  StartRun();
  // The presses follow each other without a step, so the upgrades come before the flight has got
  // anywhere. The fourth is refused and not paid for: 4 - 3 leaves 1.
  for (int press = 0; press < 4; ++press) Boosters().UseHeadstart();
  EXPECT_THAT(Lines.TakeWarnings(),
              Contains("Attempting to increase the headstart tier higher than 3! This should never happen"));
  EXPECT_EQ(Balance(CurrencyType::HeadStarts), 1);
  EXPECT_EQ(Boosters().HeadstartViewTimer, 0);
  StepSeconds(2);
  EXPECT_NEAR(Motor().LandingPoint(), 15 * 540, 120);
}

TEST_F(BoostersTest, AHeadstartAndAJetpackWithinAFewStepsLandWhereTheFartherOneIsMeantTo) {
  const auto headstart = [] { Raise("DebugActivateHeadstart"); };
  const auto jetpack = [] { Raise("JetpackPickedUp"); };
  StartRun();
  // With both orders this makes sixteen runs. At 0 steps the two events come within the same step.
  for (int steps = 0; steps < 8; ++steps) {
    for (const bool isJetpackFirst : {false, true}) {
      SCOPED_TRACE(Format("{0} steps, jetpack first: {1}", steps, isJetpackFirst));
      const float start = Distance();
      isJetpackFirst ? jetpack() : headstart();
      Step(steps);
      isJetpackFirst ? headstart() : jetpack();
      StepSeconds(3);
      ASSERT_TRUE(StepUntil([&] { return !Motor().IsFlying(); }));
      // Either order must end at the headstart's 2000, so the jetpack neither shortens nor
      // lengthens the flight.
      EXPECT_NEAR(Distance() - start, 2000, 180);
      Step(5);
      EXPECT_FALSE(Runner->Stumble()->Invincible());
      EXPECT_EQ(Left("Jetpack"), 0);
      QuitRun();
      StartRun();
    }
  }
}

TEST_F(BoostersTest, AHeadstartThatBeginsAsAJetpackLandsStillFlies) {
  StartRun();
  Take("Jetpack");
  StepSeconds(1);
  // Waits for the last 4.5 units before the landing, where the end of one flight meets the start
  // of the next.
  ASSERT_TRUE(StepUntil([&] { return Feet().z > Motor().LandingPoint() - 4.5f; }));
  const float start = Distance();
  Raise("DebugActivateHeadstart");
  StepSeconds(2);
  EXPECT_TRUE(Motor().IsFlying());
  ASSERT_TRUE(StepUntil([&] { return !Motor().IsFlying(); }));
  EXPECT_NEAR(Distance() - start, 2000, 180);
}

TEST_F(BoostersTest, TheWindowClosesInTheLastFifthOfTheFlight) {
  Own(CurrencyType::HeadStarts, 1);
  StartRun();
  Boosters().UseHeadstart();
  StepSeconds(3.9);
  // The samples at 3.9 and 4.1 seconds lie on either side of the moment the window closes.
  EXPECT_GT(Boosters().HeadstartViewTimer, 1);
  StepSeconds(.2);
  EXPECT_LE(Boosters().HeadstartViewTimer, 0);
}

TEST_F(BoostersTest, ASetOfOnePowerupPlacesThatOne) {
  // Cuts the list in the shared asset itself, before the run that picks from it.
  Field<std::vector<SpawnIdSet::SpawnIdEntry>>(The<SpawnIdSet>("spawnIdSet_InTheAir"), "_spawnIds").resize(1);
  StartRun();
  Raise("DebugActivateHeadstart");
  EXPECT_THAT(LandingPowerups(), SizeIs(1));
}

TEST_F(BoostersTest, ScoreBoostersAddFiveSixAndSevenUntilTheRunEnds) {
  const auto multiplier = [] { return The<ScoreMultiplier>("ScoreMultiplier").ScoreMultiplierValue(); };
  Own(CurrencyType::ScoreBoosters, 3);
  StartRun();
  const int plain = multiplier();
  for (const int bonus : {5, 6, 7}) {
    Boosters().UseScoreBooster();
    // Each bonus replaces the last: the third booster gives plain + 7, not plain + 18.
    EXPECT_EQ(multiplier(), plain + bonus);
  }
  QuitRun();
  EXPECT_EQ(multiplier(), plain);
}

}  // namespace
}  // namespace Tevo::Vaskor
