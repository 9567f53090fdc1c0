/*
 * Takes powers in a real run and checks that they work, last as long as they should and leave
 * nothing behind. Most tests compare Condition, a text that describes the runner's state, with the
 * one noted at the start of the run. Pickups are taken or signals raised, time is stepped, and the
 * run is then ended, left or continued. The tests on letters and tokens instead follow pickups
 * that lie far ahead on the track.
 */
#include "controllers/goals/BaseHuntsMetaController.h"
#include "harness/Fields.h"
#include "meta/PlayerScore.h"
#include "platform/rendering/Mesh.h"
#include "platform/rendering/MeshRenderer.h"
#include "run/PowersFixture.h"
#include "run/boosters/BoosterSystem.h"
#include "run/powers/PowerupEventController.h"
#include "runner/abilities/CharacterMotorAbilities.h"
#include "runner/powers/PowerSystem.h"
#include "track/entities/Despawners.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Harness::Field;
using RunnerCore::Powers::PowerConfig;

class PowersTest : public PowersFixture {
 protected:
  // Makes the draw of a mystery pickup certain: the given power has all the weight, and the other
  // entry, with weight 0, must not be drawn.
  void MakeMysteryHold(const char* power) {
    Field<std::vector<WeightedPowerConfig>>(*FindFirstComponent<PowerupEventController>(), "_mysteryPowerConfigs") = {
        {&The<PowerConfig>("DoubleCoinsPower"), 0}, {&The<PowerConfig>(power), 3}};
  }
  static int Coins() { return The<PlayerScoreContainer>("PlayerScoreContainer").PlayerScore.CoinsPickedUp; }
};

TEST_F(PowersTest, EachPowerIsPickedUpWorksIsRenewedAndEnds) {
  const struct {
    std::string Pickup, Config, Timer, Shows;
  } rows[] = {
      {"Magnet", "Magnet0", "Magnet", "CoinMagnet True"},
      {"SuperSneakers", "Sneakers0", "Sneakers", "jump 40"},
      {"DoubleScore", "DoubleScore0", "DoubleScore", "multiplier 2\n"},
      {"DoubleCoins", "DoubleCoinsPower", "DoubleCoins", "double coins True"},
      {"MysteryPowerup", "DoubleJumpPower", "DoubleJump", "jumps 2"},
      {"MysteryPowerup", "PlusTenPower", "PlusTen", "multiplier 11"},
      {"MysteryPowerup", "FreeBoardPower", "Hoverboard", "on a board True"},
  };
  StartRun();
  const std::string plain = Condition();
  for (const auto& row : rows) {
    SCOPED_TRACE(row.Config);
    // With a duration of one second, the fraction that Left returns is also the number of seconds
    // left, so 0.4 remains after 0.6 seconds.
    The<PowerConfig>(row.Config).BaseDuration = 1;
    MakeMysteryHold(row.Config.c_str());
    Take(row.Pickup);
    ASSERT_TRUE(StepUntil([&] { return Left(row.Timer) > .9f; }, 30));
    StepSeconds(.6);
    EXPECT_NEAR(Left(row.Timer), .4, .05);

    // The first one's end must not end the second.
    Take(row.Pickup);
    // The first pickup would have run out 1.3 seconds after it was taken, while the second still
    // has about 0.3 seconds. A further 0.6 seconds ends that one too.
    StepSeconds(.7);
    EXPECT_THAT(Condition(), HasSubstr(row.Shows));
    StepSeconds(.6);
    EXPECT_EQ(Condition(), plain);
  }
}

TEST_F(PowersTest, AnUpgradeLengthensItsPowerAndAPauseHoldsIt) {
  Profile().UpgradeInfo.UpgradePowerupLevel("magnet", 6);
  StartRun();
  Take("Magnet");
  StepSeconds(1.5);
  Raise("PlayerPausedRun");
  StepSeconds(1);
  // At this level the magnet lasts 30 seconds, so 1.5 of them leave 0.95. Had the second of pause
  // counted, 0.917 would be left, far outside the tolerance.
  EXPECT_NEAR(Left("Magnet"), 1 - 1.5 / 30, .002);
}

TEST_F(PowersTest, TheMagnetTakesCoinsFromAllLanesAndSneakersFromHisOwn) {
  StartRun();
  const auto coinsFromARow = [&](bool jumps) {
    const int before = Coins();
    for (const float x : {-20, 0, 20}) Lay("Coin", {x, 5.5f, Feet().z + 70});
    // The coins lie at y 5.5, and he must get the one in his lane even while he jumps over it. The
    // coins of the other two lanes have to stay.
    if (jumps) Motor().Jump();
    StepSeconds(1.5);
    return Coins() - before;
  };
  EXPECT_EQ(coinsFromARow(false), 1);
  Take("SuperSneakers");
  EXPECT_EQ(coinsFromARow(true), 1);
  Take("Magnet");
  EXPECT_EQ(coinsFromARow(false), 3);
}

TEST_F(PowersTest, AJetpackFliesToItsLandingAlsoAcrossAShiftOfTheWorld) {
  auto& route = The<RouteGenerationSystem>("RouteGenerationSystem");
  // The flight is about 1540 long, so a reset distance of 900 brings the shift into the middle of
  // it.
  Field<float>(route, "_worldResetDistance") = 900;
  float landing = 0;
  The<Common::EventChannelFloat>("LandingPlaced").AddListener(Runner, [&](float z) {
    // Measured from the start of the route, the value stays comparable after a shift. With a
    // landing at 1540 and a shift of 900, the start is at -900 and his feet come down at 640,
    // which is again 1540 from the start.
    landing = z - route.StartPos().z;
  });
  StartRun();
  const std::string plain = Condition();
  Take("Jetpack");
  Take("Magnet");
  StepSeconds(2);
  EXPECT_NEAR(Feet().y, 80, .1);
  EXPECT_TRUE(Runner->Stumble()->Invincible());

  ASSERT_TRUE(StepUntil([&] { return !Motor().IsFlying(); }));
  EXPECT_LT(route.StartPos().z, 0) << "The world has been shifted.";
  EXPECT_NEAR(Feet().z - route.StartPos().z, landing, 10);
  EXPECT_NEAR(landing, 7 * 220, 120);
  EXPECT_NEAR(Left("Jetpack"), 0, .01);
  // The trail begins about 250 into the flight and has a coin every 30, so a landing at 1540 gives
  // (1540 - 250) / 30 = 43 coins.
  EXPECT_NEAR(Coins(), (landing - 250) / 30, 3) << "The magnet has taken the whole trail.";
  ASSERT_TRUE(StepUntil([&] { return Condition() == plain; }, 300)) << Condition();
  EXPECT_EQ(FindFirstComponent<AutoDespawner>(), nullptr);
}

TEST_F(PowersTest, NothingOfARunLeaksIntoTheNext) {
  Equip("express.speed");
  StartRun();
  // Noted after equipping, so whatever the equipment adds belongs to the state that each new run
  // must match.
  const std::string plain = Condition();
  const auto headstart = [] { Raise("DebugActivateHeadstart"); };
  const auto inFlight = [&] { ASSERT_TRUE(StepUntil([&] { return Feet().y > 30; })); };
  // Each of the six rides is combined with each of the four endings. The two that wait for a
  // landing raise their signal without a step, so the run can end before the flight begins.
  const std::pair<const char*, std::function<void()>> rides[] = {
      {"on the ground", [] {}},
      {"waiting for a jetpack's landing", [] { Raise("JetpackPickedUp"); }},
      {"waiting for a headstart's landing", headstart},
      {"by jetpack", [&] { Take("Jetpack"), inFlight(); }},
      {"by headstart", [&] { headstart(), inFlight(); }},
      {"by pogostick", [&] { Take("Pogostick"), inFlight(); }}};
  const auto die = [&] {
    // A board is started for each combination, so without this the crash would lead to an
    // automatic revival instead of a death.
    Runner->Stumble()->SetAutoRevive(false);
    Crash();
    ASSERT_TRUE(StepUntil([&] { return Motor().Grounded(); }));
    Step(5);
  };
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"quit", [] {}},
      {"pause", [&] { Raise("PlayerPausedRun"), Step(5); }},
      {"death", die},
      {"revive", [&] { die(), Raise("ReviveWithKeys"), Step(10); }}};

  for (const auto& [ride, start] : rides) {
    for (const auto& [ending, end] : endings) {
      SCOPED_TRACE(Format("{0}, {1}", ride, ending));
      StartBoard();
      for (const char* power :
           {"Magnet0", "Sneakers0", "DoubleScore0", "DoubleCoinsPower", "DoubleJumpPower", "PlusTenPower"})
        The<RunnerCore::Powers::PowerSystem>("PowerSystem").AddPower(&The<PowerConfig>(power));
      start();
      end();
      QuitRun();
      // The new run is also the one in which the next combination starts, so a leftover would
      // spoil those that follow. This is why the checks below stop the test.
      StartRun();
      ASSERT_EQ(Condition(), plain);
      ASSERT_EQ(FindFirstComponent<AutoDespawner>(), nullptr);

      // An owner that was left over would show only now.
      Runner->Stumble()->AddInvincibilityOwner(Runner);
      Runner->Stumble()->RemoveInvincibilityOwner(Runner);
      ASSERT_FALSE(Runner->Stumble()->Invincible());
      EXPECT_THAT(Lines.TakeWarnings(), Not(Contains(HasSubstr("owner"))));
    }
  }
}

TEST_F(PowersTest, WhoDiesOnAPogostickIsRevivedWithoutIt) {
  StartRun();
  const std::string plain = Condition();
  const auto holdsIt = [&] {
    return std::ranges::any_of(Runner->Owner()->GetComponentsInChildren<MeshRenderer>(), [](const auto& part) {
      return part->Owner()->Path().find("PogostickProp") != std::string::npos;
    });
  };
  Take("Pogostick");
  ASSERT_TRUE(StepUntil([&] { return Feet().y > 30; }));
  ASSERT_TRUE(holdsIt());
  Crash();
  ASSERT_TRUE(StepUntil([&] { return Motor().Grounded(); }));
  Step(5);
  Raise("ReviveWithKeys");
  // Gives the revival time to pass before his state is compared with the one from the start.
  StepSeconds(1.5);
  EXPECT_EQ(Condition(), plain);
  EXPECT_FALSE(holdsIt());
  // His state could look plain while something of the ride still protected him, so he is made to
  // stumble as well.
  Runner->Stumble()->Stumble({});
  EXPECT_EQ(Runner->Stumble()->CurrentState(), CharacterStumble::State::Stumbling);
}

TEST_F(PowersTest, ARunThatIsLeftInTheStepOfATakeOffLeavesNoFastDive) {
  StartRun();
  const float dive = Motor().Abilities()->DiveSpeed();
  Motor().Fly(80, 5, 200, 1);
  // No step stands between the take-off and this, so whatever Fly does to the dive speed has to be
  // undone by leaving the run.
  QuitRun();
  StartRun();
  EXPECT_EQ(Motor().Abilities()->DiveSpeed(), dive);
}

TEST_F(PowersTest, LettersOnTheTrackFollowTheWordAndLeaveWithIt) {
  StartRun();
  auto& word = Profile().WordHuntInfo;
  word.CurrentWord = "Go";  // As a character's id may be spelled.
  word.CurrentLetterIndex = 0;
  // Lies 900 ahead and in a side lane, out of his reach while the hunt is advanced by hand.
  const Handle waiting = Lay("WordLetter", {20, 8, 900});
  const auto shown = [&] { return waiting->GetComponentInChildren<MeshRenderer>()->SharedMesh()->Name(); };
  EXPECT_EQ(shown(), "LetterG");
  Hub().HuntsController().WordHuntLetterPickedUp();
  EXPECT_EQ(shown(), "LetterO");
  // That was the last letter of the two, so the word is complete: the waiting letter goes, and the
  // spawner has nothing to lay any more.
  Hub().HuntsController().WordHuntLetterPickedUp();
  EXPECT_FALSE(waiting->IsActive());
  EXPECT_EQ(Lay("WordLetter", {}), nullptr);
}

TEST_F(PowersTest, TokensShowTheSeasonsModelAndLeaveWhenItsPoolIsEmpty) {
  StartRun();
  // The hunt is dereferenced below to build the model's name, so the test must end here if there
  // is none.
  ASSERT_TRUE(Hub().HuntsController().ActiveSeasonHunt());
  const Handle token = Lay("SeasonToken", {20, 8, 900});
  const std::string model = "Model/" + Hub().HuntsController().ActiveSeasonHunt()->SeasonTokenId + "GameToken(Clone)";
  // The model need not be there as soon as the token is laid, hence the wait of up to 50 steps.
  EXPECT_TRUE(StepUntil([&] { return token->FindChild(model) != nullptr; }, 50));
  Hub().HuntsController().SeasonHuntOutOfTokens.Raise();
  EXPECT_FALSE(token->IsActive());
}

}  // namespace
}  // namespace Tevo::Vaskor
