/*
 * Checks that no power leaves a trace in the next run. The start of an untouched run is written
 * down as one line of text, then each power is started and cut short in four ways after two
 * lengths of time, and the line of the following run has to be the same. The Power parameter pairs
 * the way to start a power with the channel that announces it, so that a power that never started
 * can't pass unnoticed.
 */
#include <gmock/gmock.h>

#include "assets/pooling/PoolManager.h"
#include "core/channels/EventChannel.h"
#include "harness/game/RunTest.h"
#include "platform/input/Input.h"
#include "run/boosters/BoosterSystem.h"
#include "run/camera/CameraConfig.h"
#include "run/camera/CameraController.h"
#include "run/score/ScoreMultiplier.h"
#include "runner/abilities/CharacterMotorAbilities.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

struct Power {
  /// A pickup's template, "Board" or "Headstart".
  std::string Name;
  /// The channel that tells of its start.
  const char* Start;
};

class PowerLeakTest : public Harness::RunTest, public WithParamInterface<Power> {
 protected:
  void StartPower() {
    const std::string& name = GetParam().Name;
    if (name == "Headstart") {
      Named<BoosterSystem>("BoosterSystem")->UseHeadstart();
    } else if (name == "Board") {
      Raise("RunnerDoubleTapped");
    } else {
      SceneObject* pickup = Components::Pooling::PoolManager::FindTemplatePool(name)->templateGO;
      // Spawned 8 ahead of the feet and 6 above them, the pickup is left for the runner to collect
      // by running on.
      Components::Pooling::PoolManager::Spawn(pickup)->SetPosition(Feet() + Vector3(0, 6, 8));
    }
  }

  /// What a run is like half a second after its start, in the middle of a jump.
  std::string StartOfARun() {
    EXPECT_TRUE(RunsAgain());
    Step(5);
    Input::Inject::KeyPress(Platform::Key::Up);
    Step(20);
    // Positions are rounded to a tenth and speed to a whole number, so smaller differences don't
    // count. Of the multiplier only the excess over ScoreMultiplierValue is kept.
    return Format("at {0:F1} {1:F1}, speed {2:F0}, gravity {3}, collides {4}, fate {5}, auto-revive {6}, x{7}, {8}",
                  Feet().x, Feet().y, Motor().Velocity.z, Motor().Abilities()->Gravity(), Motor().ColliderEnable(),
                  static_cast<int>(Stumble().CurrentState()), Stumble().AutoRevive(),
                  Named<ScoreMultiplier>("ScoreMultiplier")->CoinScoreMultiplier() -
                      Named<ScoreMultiplier>("ScoreMultiplier")->ScoreMultiplierValue(),
                  FindFirstComponent<CameraController>()->Config()->Name());
  }

  void Quit() {
    Raise("PlayerQuitRun");
    StepSeconds(1);
  }

  int Starts = 0;
};

TEST_P(PowerLeakTest, TheNextRunStartsAsTheFirstDid) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  const std::string first = StartOfARun();
  Quit();
  // Added after the first run, the listener counts only starts from here on.
  Named<Common::EventChannel>(GetParam().Start)->AddListener([this] { ++Starts; });

  for (const int frames : {6, 60}) {
    for (const std::string ending : {"quit", "pause", "death", "revive"}) {
      SCOPED_TRACE(Format("{0} after {1} frames", ending, frames));
      ASSERT_TRUE(RunsAgain());
      Step(10);
      StartPower();
      Step(frames);
      if (ending == "pause") {
        Raise("PlayerPausedRun");
        Step(20);
      } else if (ending != "quit") {
        Stumble().Kill({});
        Stumble().Kill({});  // A board takes the first.
        // A runner who outlives both kills skips the death screen, and the round ends as a plain
        // quit.
        if (!Stumble().IsAlive()) {
          ASSERT_TRUE(Enters("Dead"));
          if (ending == "revive") {
            ASSERT_TRUE(Player().Presses("UseKeys"));
          }
        }
        Step(10);
      }
      Quit();
      ASSERT_EQ(StartOfARun(), first);
      Quit();
    }
  }
  // Two lengths times four endings make eight. Fewer would mean that a power did not start, more
  // that it started twice or in a comparison run.
  EXPECT_EQ(Starts, 8);
}

INSTANTIATE_TEST_SUITE_P(Power, PowerLeakTest,
                         Values(Power{"MagnetPickup", "MagnetActivated"}, Power{"JetpackPickup", "JetpackActivated"},
                                Power{"SuperSneakersPickup", "SneakersActivated"},
                                Power{"PogostickPickup", "PogostickPickedUp"},
                                Power{"DoubleScorePickup", "DoubleScoreActivated"},
                                Power{"MysteryPowerupPickup", "MysteryPowerupPickedUp"},
                                Power{"Board", "HoverboardActivated"}, Power{"Headstart", "HeadstartEngaged"}),
                         [](const auto& info) { return info.param.Name; });

}  // namespace
}  // namespace Tevo::Vaskor
