/*
 * Compares runs that should be alike with runs that should differ. The first half gathers what the
 * track holds in a set of text lines, and compares the sets across seeds and frame rates. The
 * second half launches the whole program headless, feeds it a script of input, and compares the
 * line with the state that it prints.
 */
#include <gmock/gmock.h>

#include "app/Game.h"
#include "harness/Folders.h"
#include "harness/bot/Outlook.h"
#include "harness/game/RunTest.h"
#include "platform/content/PackagedFiles.h"
#include "platform/headless/Launch.h"
#include "platform/physics/Queries.h"
#include "platform/storage/Files.h"
#include "runner/character/CharacterMotor.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;

class SeedTest : public Harness::RunTest {
 protected:
  /// The obstacles and pads of the first two kilometres, as a runner who passes through them sees them.
  std::set<std::string> TrackOf(std::uint64_t seed, double frameSeconds) {
    EXPECT_TRUE(StartsRunning({.Seed = seed}));
    Motor().SetColliderEnable(false);
    Outlook outlook;
    std::set<std::string> track;
    while (Distance() < 20000) {
      Step(10, frameSeconds);
      const Vector3 feet = Feet();
      for (const Sighting& thing : outlook.LookFrom(feet)) {
        // Sightings are relative to the feet. The added 0.1 keeps rounding noise from changing the
        // whole number: 499.98 becomes 500, not 499.
        const int z = static_cast<int>(thing.Min.z + feet.z + 0.1f);
        // The last look can reach past the end by an amount that depends on where the runner
        // stopped, so what lies beyond is left out.
        if (thing.What != Sighting::Kind::Coin && z < 20000)
          track.insert(Format("{0} {1:0} {2:0} {3}", static_cast<int>(thing.What), thing.Min.x, thing.Max.y, z));
      }
    }
    return track;
  }
};

TEST_F(SeedTest, OneSeedGivesOneTrackAtAnyFrameRate) {
  const auto track = TrackOf(7, 1 / 60.0);
  EXPECT_GT(track.size(), 100);
  EXPECT_EQ(TrackOf(7, 1 / 24.0), track);
  EXPECT_NE(TrackOf(8, 1 / 60.0), track);
}

/// What the program prints for a first start and a short run that is steered and paused.
std::string Play(std::vector<std::string> arguments, const std::string& moreInput = "") {
  const Harness::TemporaryFolder folder;
  const std::string script = folder.Path() / "input.txt";
  Files::Write(
      script,
      "press AgeSlider\npress ConfirmAge\npress ConfirmData\npress Give\npress Play\nwait 60\nkey Up\nwait 20\n"
      "key Escape\npress Resume\nwait 70\nswipe 0.5 0.4 0.1 0.4\nwait 20\n" +
          moreInput + "wait 60\nquit\n");
  // The date, frame rate and size are fixed, so that two runs differ only by what the caller
  // passes.
  arguments.insert(arguments.end(),
                   {"--headless", "--now=2027-01-04", "--fps=30", "--size=270x480", "--input=" + script});
  PackagedFiles::SetFolder(Harness::BuildFolder() / "package");
  internal::CaptureStdout();
  EXPECT_EQ(Launch({.Title = "Sundash", .Identifier = "sundash", .Start = StartGame}, arguments), 0);
  return internal::GetCapturedStdout();
}

TEST(StateHashTest, FollowsSeedAndInputButNeitherWorkersNorDrawing) {
  const std::string state = Play({"--seed=3", "--workers=1", "--no-pixels"});
  EXPECT_THAT(state, MatchesRegex("state [0-9a-f]{16} after [0-9]+ frames\n"));
  EXPECT_EQ(Play({"--seed=3", "--workers=8", "--no-pixels"}), state);
  EXPECT_EQ(Play({"--seed=3", "--workers=8"}), state);
  EXPECT_NE(Play({"--seed=4", "--workers=1", "--no-pixels"}), state);
  // The extra key comes before the last wait, which gives it time to change the state.
  EXPECT_NE(Play({"--seed=3", "--workers=1", "--no-pixels"}, "key Right\n"), state);
}

}  // namespace
}  // namespace Tevo::Vaskor
