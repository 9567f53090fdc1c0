/*
 * Plays whole runs through the test harness: a test brings a run under way, steers it by raising
 * named channels, pressing keys or calling the runner's stumble and motor objects, and lets time
 * pass in steps. Results are read back from shared variables looked up by name, from the profile
 * and wallet, from the view on screen and from the name of the current state. Since channels and
 * variables are found by their text, a renamed one breaks these tests only when they run. Steps
 * that later lines build on use ASSERT, so a run that never reached its state does not bring a
 * trail of misleading failures.
 */
#include <gmock/gmock.h>

#include "controllers/rewards/BaseRewardsMetaController.h"
#include "core/channels/EventChannel.h"
#include "core/variables/Variables.h"
#include "harness/Fields.h"
#include "harness/game/RunTest.h"
#include "meta/PlayerScore.h"
#include "meta/storage/YelkoLocalStorage.h"
#include "platform/input/Input.h"
#include "platform/loop/Application.h"
#include "platform/rendering/Camera.h"
#include "platform/storage/Files.h"
#include "run/chaser/GuardAndDogBehaviour.h"
#include "run/chaser/GuardAndDogGraphics.h"
#include "run/score/ScoreMultiplier.h"
#include "track/route/RouteGenerationSystem.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Common::BoolVariable, Common::IntVariable;
using Harness::Save;
using Platform::Key;
using Fate = CharacterStumble::State;

class RunFlow : public Harness::RunTest {
 protected:
  void Press(Key key, double seconds) {
    Input::Inject::KeyPress(key);
    StepSeconds(seconds);
  }
  /// Notes the raises of these channels in `Heard`.
  void Listen(std::initializer_list<const char*> channels) {
    // The listener keeps the pointer and not a copy of the text, so pass string literals, which
    // outlive it. All channels write to the one list, which is what lets a test check their order
    // among each other.
    for (const char* name : channels)
      Named<Common::EventChannel>(name)->AddListener([this, name] { Heard.push_back(name); });
  }
  static int Count(std::string_view variable) { return Named<IntVariable>(variable)->Value(); }
  // The result of the search is dereferenced at once, so call this only while the scene holds a
  // chaser.
  static GuardAndDogBehaviour& Chaser() { return *FindFirstComponent<GuardAndDogBehaviour>(); }

  std::vector<std::string> Heard;
};

TEST_F(RunFlow, WhatARunEarnsIsBankedAtItsEndAndTheNextStartsFromNothing) {
  ASSERT_TRUE(StartsRunning());
  // The profile need not start empty, so everything banked is checked as a difference from these
  // two balances.
  const int coinsBefore = Balance(CurrencyType::Coins), keysBefore = Balance(CurrencyType::Keys);
  Raise("PlayerStartedRun");  // A second press must not start the next run by itself.
  StepSeconds(1);
  Raise("CoinPickedUp");
  // The flags go on one at a time, so the three coins are worth 1, 2 and 4. The two doublings
  // multiply; if they only added up, the last coin would be worth 3.
  Named<BoolVariable>("DoubleCoinsActive")->SetValue(true);
  Raise("CoinPickedUp");
  Named<BoolVariable>("DoubleCoinsBoosterActive")->SetValue(true);
  Raise("CoinPickedUp");
  Raise("KeyPickedUp");
  EXPECT_EQ(Count("RunCoins"), 1 + 2 + 4);
  // During the run the coins stay in the run's own count. The wallet may move only when the run
  // ends.
  EXPECT_EQ(Count("WalletCoins"), coinsBefore);

  // 110 units at a tenth of a point, 30 for the key, and 2 for each coin.
  ASSERT_EQ(Named<ScoreMultiplier>("ScoreMultiplier")->ScoreMultiplierValue(), 1);
  EXPECT_NEAR(Count("RunScore"), 11 + 30, 1);
  Raise("PlayerQuitRun");
  const PlayerScore& score = Named<PlayerScoreContainer>("PlayerScoreContainer")->PlayerScore;
  // The 7 coins bring 14 points that RunScore does not hold, so a run showing 41 ends with 55.
  EXPECT_EQ(score.EndGamePoints, Count("RunScore") + 2 * 7);
  EXPECT_TRUE(score.IsNewHighScore);
  StepSeconds(1);
  EXPECT_EQ(State(), "Idle");
  EXPECT_EQ(Profile().Highscore, score.EndGamePoints);
  EXPECT_EQ(Count("WalletCoins"), coinsBefore + 7);
  EXPECT_EQ(Balance(CurrencyType::Keys), keysBefore + 1);
  // Reads the file itself instead of the profile in memory, so a result that was banked but never
  // written would fail here.
  const LocalSave stored = LocalSave::FromText(Files::ReadText(Hub().LocalStorage().FilePath()));
  EXPECT_EQ(stored.Profile->Wallet.GetCurrency(CurrencyType::Coins), coinsBefore + 7)
      << "A run that ends is stored with what it has earned.";

  ASSERT_TRUE(RunsAgain());
  EXPECT_THAT((std::array{Count("RunCoins"), Count("RunKeys"), Count("RunScore")}), Each(0));
  EXPECT_FALSE(Named<BoolVariable>("DoubleCoinsActive")->Value());
  // The first run covered about 110 units in its second, so a value below 3 shows that the new run
  // begins at the start of the track.
  EXPECT_LT(Feet().z, 3);
}

TEST_F(RunFlow, ClosingTheGameOnTheReviveOfferKeepsScoreCoinsAndBoxes) {
  ASSERT_TRUE(StartsRunning());
  const int coinsBefore = Balance(CurrencyType::Coins);
  Raise("CoinPickedUp");
  Raise("MysteryBoxPickedUp");
  ASSERT_TRUE(Crashes());
  ASSERT_TRUE(Shows("803_Revive"));
  // Must be read before the game closes, as the expectations after the relaunch are built from
  // them.
  const int coins = Count("RunCoins"), points = Count("RunScore");

  // Nothing has ended the run at this point: no quit, and no answer to the offer. The result has
  // to survive the closing all the same, with the same 2 points for each coin as in a run that
  // ends normally.
  Application::Current().Close();
  Relaunch();
  ASSERT_TRUE(PassesStartUp());
  EXPECT_EQ(Profile().Highscore, points + 2 * coins);
  EXPECT_EQ(Balance(CurrencyType::Coins), coinsBefore + coins);
  EXPECT_EQ(Hub().RewardsController().GetNextLootBoxInQueue(Meta::Data::RewardOrigin::Default), "mystery_box");
}

TEST_F(RunFlow, AStumbleBringsTheChaserAndASecondOneEndsTheRun) {
  ASSERT_TRUE(StartsRunning());
  Listen({"CharacterStumbled", "CharacterCaught", "CharacterStumbledTwice", "CharacterHit", "CharacterDied"});
  // A run begins in the stumbling state with the chaser in view, before he has made any mistake.
  EXPECT_EQ(Stumble().CurrentState(), Fate::Stumbling);
  EXPECT_TRUE(Chaser().GuardAndDogGraphics()->IsVisible());
  // Without colliders nothing on the track can interrupt the 4.7 seconds in which the stumble has
  // to wear off.
  Motor().SetColliderEnable(false);
  // This press also takes him from the middle to the left lane, so that the next one to the left
  // meets the boundary.
  Press(Key::Left, 4.7);
  EXPECT_EQ(Stumble().CurrentState(), Fate::Normal);
  EXPECT_FALSE(Chaser().GuardAndDogGraphics()->IsVisible());

  // High above the roofs the side of the track is still a boundary.
  Motor().Teleport(Feet() + Axis::Up * 60.f);
  std::optional<StumbleType> type;
  Stumble().OnStumble.Add([&](const DeathCause& cause) { type = Stumble().GetStumbleType(cause); });
  Press(Key::Left, 1);
  EXPECT_EQ(type, StumbleType::Boundary);
  EXPECT_TRUE(Chaser().GuardAndDogGraphics()->IsVisible());
  EXPECT_EQ(Chaser().DistanceToCharacter(), 10);

  // Only a second has passed since the boundary, so he is still stumbling and this one is fatal.
  Stumble().Stumble({});
  // The end does not come at once: 0.18 seconds after the second stumble the run is still being
  // played.
  StepSeconds(0.18);
  EXPECT_EQ(State(), "Playing");
  ASSERT_TRUE(Enters("Dead", 3));
  // The first raise comes from the boundary and the second from the direct call. The whole list is
  // compared, so CharacterHit, which is listened to as well, must have stayed silent.
  EXPECT_THAT(Heard, ElementsAre("CharacterStumbled", "CharacterStumbled", "CharacterCaught", "CharacterStumbledTwice",
                                 "CharacterDied"));
  StepSeconds(0.5);
  EXPECT_LT(glm::distance(Chaser().Owner()->Position(), Feet()), 0.5f);
}

TEST_F(RunFlow, TheChaserCatchesHimInTimeAlsoWhenTheWorldIsShiftedInThatStep) {
  ASSERT_TRUE(StartsRunning());
  StepSeconds(1);
  const auto& route = Named<RouteGenerationSystem>("RouteGenerationSystem");
  // Puts the reset distance where he stands now, so that the very next step crosses it and shifts
  // the world.
  Harness::SetField(&*route, "_worldResetDistance", Feet().z);
  float catchTime = 0;
  Stumble().OnKilled.Add([&](const DeathCause& cause) { catchTime = cause.DeathAnimation->CatchupTime(); });
  const Handle distance = Named<Common::FloatVariable>("RunDistance");
  // RunDistance changes while that step is being worked through, so killing him from here puts the
  // death and the shift into the same step. The check for being alive keeps later changes from
  // killing him again.
  distance->OnChanged.Add([&] {
    if (Stumble().IsAlive()) Stumble().Kill({});
  });
  Step();
  // After a second he was some 110 units along, so a small z proves that the shift took place.
  // Without it the rest would test an ordinary death.
  ASSERT_LT(Feet().z, 10);
  ASSERT_FALSE(Stumble().IsAlive());
  // The two waits add up to 1.1 times the catch time. At 0.6 the chaser must still be on his way,
  // and at 1.1 he must have arrived, so both a jump to the runner and a late arrival fail.
  StepSeconds(catchTime * 0.6);
  EXPECT_GT(glm::distance(Chaser().Owner()->Position(), Feet()), 1);
  StepSeconds(catchTime * 0.5);
  EXPECT_LT(glm::distance(Chaser().Owner()->Position(), Feet()), 0.5f);
}

TEST_F(RunFlow, InvincibilityOnlyStopsStumblesAndADeathInTheAirWaitsForTheLanding) {
  ASSERT_TRUE(StartsRunning());
  // The address serves only as a token: the same one has to be given when the protection is
  // removed.
  const Object* owner = &Motor();
  Stumble().AddInvincibilityOwner(owner);
  Stumble().Stumble({});
  EXPECT_TRUE(Stumble().Invincible());

  // With this on, a kill leads to Reviving instead of Killed. It takes effect although he is
  // invincible, because invincibility holds off stumbles but not deaths.
  Stumble().SetAutoRevive(true);
  Stumble().Kill({});
  EXPECT_EQ(Stumble().CurrentState(), Fate::Reviving);
  Stumble().SetAutoRevive(false);
  StepSeconds(1.1);
  EXPECT_TRUE(Stumble().Invincible()) << "A revive must not end what a running power protects him from.";

  Press(Key::Up, 0.3);
  Stumble().Kill({});
  // Removed only after the kill, so the death was accepted while he was still protected.
  Stumble().RemoveInvincibilityOwner(owner);
  EXPECT_EQ(Stumble().CurrentState(), Fate::Killed);
  // He is in the air and already Killed, but the game stays in Playing until he is down. The
  // height near 0 on entering Dead confirms the landing.
  Step(5);
  EXPECT_EQ(State(), "Playing");
  ASSERT_TRUE(Enters("Dead"));
  EXPECT_NEAR(Feet().y, 0, 0.1);
}

TEST_F(RunFlow, APauseHoldsEverythingAndEndsWithACountdownThatAChangeOfFocusRestarts) {
  ASSERT_TRUE(StartsAtHome());
  Listen({"PlayerPausedRun"});
  Application& application = Application::Current();
  // At home there is no run to pause, so losing the focus must not raise the channel.
  application.SetFocus(false);
  application.SetFocus(true);
  EXPECT_THAT(Heard, IsEmpty());

  ASSERT_TRUE(RunsAgain());
  StepSeconds(0.5);
  // Ends the stumble that every run begins with, so the chaser is falling back when the pause
  // comes. Had his distance been constant anyway, the pause would have nothing to hold.
  Stumble().ResetStumbleState();
  StepSeconds(0.3);
  // The loss of focus alone has to pause the run; the test raises no channel for it.
  application.SetFocus(false);
  const Vector3 feet = Feet();
  const float chaserDistance = Chaser().DistanceToCharacter();
  // A key pressed during the pause must not be saved up for later. The last line of the test
  // checks that he is still in the middle lane.
  Press(Key::Left, 1);
  ASSERT_EQ(State(), "Paused");

  std::vector<int> counts;
  Named<IntVariable>("PauseCountdown")->OnChanged.Add([&](int count) { counts.push_back(count); });
  Raise("PlayerUnpausedRun");
  StepSeconds(0.8);
  application.SetFocus(true);
  StepSeconds(1.7);
  EXPECT_EQ(Feet(), feet);
  EXPECT_EQ(Chaser().DistanceToCharacter(), chaserDistance) << "He falls back only when the run goes on.";
  ASSERT_TRUE(Enters("Playing", 3));
  // The first 3 and 2 fall into the 0.8 seconds before the focus returns. The return starts the
  // count again at 3, and only this second count reaches 0.
  EXPECT_THAT(counts, ElementsAre(3, 2, 3, 2, 1, 0));
  // The focus coming and going during the pause must not announce a second one.
  EXPECT_THAT(Heard, SizeIs(1));
  StepSeconds(0.2);
  // At 110 units a second he covers about 22 in this time, so 15 leaves room for the first steps.
  EXPECT_GT(Feet().z, feet.z + 15);
  EXPECT_GT(Chaser().DistanceToCharacter(), chaserDistance + 1);
  EXPECT_EQ(Feet().x, 0);
}

TEST_F(RunFlow, KeysReviveOnceAtADoublingPriceAndThoseOfTheRunGoFirst) {
  ASSERT_TRUE(StartsRunning({.Save = Save::Veteran}));
  // Set once before the loop. The target of 150 after each revive shows that reviving does not put
  // him back to the starting speed.
  Motor().AdjustSpeedTarget(0.5f);
  // Each round picks up one key. The first revive costs 1 and is paid by that key, leaving 100 in
  // the wallet; the second costs 2 and takes the other key from the wallet, leaving 99.
  for (const auto& [price, keysLeft] : {std::pair("1", 100), {"2", 99}}) {
    Raise("KeyPickedUp");
    ASSERT_TRUE(Crashes());
    Raise("PlayerPausedRun");  // Too late, and must not freeze the revived run.
    StepSeconds(0.5);
    EXPECT_EQ(CurrentView(), "804_Empty");
    ASSERT_TRUE(Shows("803_Revive"));
    EXPECT_TRUE(Player().Reads("UseKeys/Label", price));
    Player().Types(Key::Enter);
    StepSeconds(0.1);
    // Comes just after the payment, and must neither take the revive back nor pause the run.
    Raise("BackKey");
    StepSeconds(0.2);
    ASSERT_EQ(State(), "Playing");
    EXPECT_EQ(Balance(CurrencyType::Keys), keysLeft);
    EXPECT_EQ(Profile().TemporaryRunWallet.GetCurrency(CurrencyType::Keys), 0);
    EXPECT_EQ(Stumble().CurrentState(), Fate::Reviving);
    EXPECT_NEAR(Motor().ForwardSpeedTarget(), 150, 1);
  }

  // An offer that is left alone ends the run after its five seconds.
  ASSERT_TRUE(Crashes());
  StepSeconds(5.9);
  EXPECT_EQ(State(), "Dead");
  ASSERT_TRUE(Enters("Idle", 20));
  // The doubled price belongs to the run, so the next one starts at 1 again.
  EXPECT_EQ(Count("ReviveCost"), 1);
}

TEST_F(RunFlow, KeysOfTheRunCountTowardsThoseThatAReviveStillLacks) {
  ASSERT_TRUE(StartsRunning({.Save = Save::Veteran}));
  Profile().Wallet.RemoveCurrency(CurrencyType::Keys, Balance(CurrencyType::Keys));
  // With a price of 4, an empty wallet and three keys from the run, exactly 1 is missing. If the
  // run's keys were overlooked, the purchase would be for 4.
  Named<IntVariable>("ReviveCost")->SetValue(4);
  for (int key = 0; key < 3; ++key) Raise("KeyPickedUp");
  ASSERT_TRUE(Crashes());
  ASSERT_TRUE(Shows("803_Revive"));
  Player().Types(Key::Enter);
  ASSERT_TRUE(Shows("220_NotEnoughCoinsOrKeys"));
  EXPECT_EQ(BuysWhatIsMissing(), 1);
  ASSERT_TRUE(Enters("Playing", 3));
  EXPECT_EQ(Balance(CurrencyType::Keys), 0);
}

TEST_F(RunFlow, ThreeAdvertsReviveOnceEachAndTheBackKeyCutsNoneShort) {
  ASSERT_TRUE(StartsRunning());
  for (int revive = 1; revive <= 3; ++revive) {
    ASSERT_TRUE(Crashes());
    ASSERT_TRUE(Shows("803_Revive"));
    EXPECT_TRUE(Player().SeesNo("UseKeys")) << "Keys are offered from the fifth run on.";
    ASSERT_TRUE(Player().Sees("WatchAdvert"));
    Player().Types(Key::Enter);
    StepSeconds(1);
    // The advert has been running for a second. The back key must leave it open and the runner
    // dead.
    Press(Key::Escape, 0.3);
    ASSERT_EQ(State(), "Dead");
    StepSeconds(6);
    ASSERT_TRUE(Player().Presses("CloseAdvert"));
    ASSERT_TRUE(Enters("Playing", 5));
    EXPECT_EQ(Count("ReviveWithAdsCount"), revive);
  }

  // The fourth crash brings no offer, as the adverts are used up and there are no keys to offer.
  // The game view stays and the run ends by itself.
  ASSERT_TRUE(Crashes());
  StepSeconds(1.9);
  EXPECT_EQ(CurrentView(), "800_Game");
  ASSERT_TRUE(Enters("Idle", 10));
}

TEST_F(RunFlow, TheTutorialCarriesHimBackUntilHeHasLearntAndThenLetsHimDie) {
  ASSERT_TRUE(StartsRunning({.Save = Save::PastAgeGate}));
  Listen({"TutorialArrowUp", "TutorialArrowDown", "TutorialArrowLeft", "TutorialArrowRight", "TutorialYouRock",
          "CharacterDied"});
  ASSERT_TRUE(Shows("801_Tutorial"));
  ASSERT_TRUE(Enters("BeingMoved", 700));
  // No key is pressed, so he crashes after being shown the same arrow twice. CharacterDied is
  // missing from the list because the tutorial carries him back instead of letting him die.
  EXPECT_THAT(Heard, ElementsAre("TutorialArrowUp", "TutorialArrowUp"));
  const float crashZ = Feet().z;
  StepSeconds(2.9);
  ASSERT_TRUE(Enters("Playing", 8));
  EXPECT_NEAR(Feet().z, crashZ - 433, 3);
  EXPECT_TRUE(Stumble().IsAlive());
  EXPECT_FALSE(Profile().TutorialState.HoverboardAllowed);

  // The tutorial's ramps also show that a revive clears a ramp with its train, and puts him into a lane.
  Motor().SetColliderEnable(false);
  // An x of 7 lies between the middle lane at 0 and the next at 20, which is what the revive has
  // to correct. The colliders are off so that arriving there is not itself a crash.
  Motor().Teleport({7, 0, 2700});
  StepSeconds(0.2);
  Motor().SetColliderEnable(true);
  ASSERT_TRUE(StepUntil([&] { return Feet().y > 10; }));
  // While the tutorial is unfinished a crash only carries him back. The flag is set for this one
  // death, and cleared again so that the tutorial can go on and set it itself.
  Profile().TutorialState.RunTutorialCompleted = true;
  Stumble().Kill({});
  ASSERT_TRUE(Enters("Dead"));
  Profile().TutorialState.RunTutorialCompleted = false;
  ASSERT_TRUE(Player().Presses("WatchAdvert"));
  ASSERT_TRUE(Player().Presses("CloseAdvert"));
  StepSeconds(1);
  EXPECT_EQ(State(), "Playing");
  EXPECT_NEAR(Feet().x, 0, 0.01) << "The revive has left him between two lanes.";
  EXPECT_NEAR(Feet().y, 0, 0.01) << "The revive has left the train in his way.";

  ASSERT_TRUE(StepUntil([&] { return Profile().TutorialState.RunTutorialCompleted; }));
  EXPECT_TRUE(Profile().TutorialState.HoverboardAllowed);
  EXPECT_EQ(Heard.back(), "TutorialYouRock");
  EXPECT_EQ(Motor().ForwardSpeedTarget(), 110);
  EXPECT_TRUE(Crashes());
}

TEST_F(RunFlow, ATallScreenSeesMoreOfTheTrack) {
  ASSERT_TRUE(StartsRunning());
  StepSeconds(1);
  // The view stays at 78 for 3:4 and 9:16, and widens to 98 only for the much narrower 9:19.5.
  for (const auto& [aspect, fieldOfView] : {std::pair(3 / 4.f, 78), {9 / 16.f, 78}, {9 / 19.5f, 98}}) {
    Camera::Main()->SetAspect(aspect);
    Step();
    EXPECT_NEAR(Camera::Main()->FieldOfView, fieldOfView, 0.5) << aspect;
  }
}

TEST_F(RunFlow, RunnerCameraAndChaserAreDrawnAtAnEvenPaceAtAnyFrameRate) {
  ASSERT_TRUE(StartsRunning());
  StepSeconds(0.8);
  const std::array<const SceneObject*, 3> drawn{FindObject("Runner/Looks"), Camera::Main()->Owner(), Chaser().Owner()};
  // The step length changes with the rate while the speed may not: a frame covers about 3.7 units
  // at 30 frames a second and 0.77 at 144. Multiplying by the rate turns each movement back into
  // units a second, so a single uneven frame shows up.
  for (const double rate : {30, 60, 144}) {
    for (int frame = 0; frame < 15; ++frame) {
      std::array<float, 3> before;
      std::ranges::transform(drawn, before.begin(), [](const SceneObject* object) { return object->Position().z; });
      Step(1, 1 / rate);
      for (std::size_t i = 0; i < drawn.size(); ++i)
        ASSERT_NEAR((drawn[i]->Position().z - before[i]) * rate, 110.7, 1) << drawn[i]->Name() << " at " << rate;
    }
  }
}

}  // namespace
}  // namespace Tevo::Vaskor
