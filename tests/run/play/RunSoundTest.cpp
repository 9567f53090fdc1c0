/*
 * Plays a run with injected keys and raised signals, and compares what the audio recorder heard.
 * Taking the played clips also empties the recorder, so each check covers what was heard since the
 * one before, and its order matters. Names and pitches are checked first, the mixed sound itself
 * last.
 */
#include <gmock/gmock.h>

#include "core/variables/Variables.h"
#include "harness/Hearing.h"
#include "harness/game/RunTest.h"
#include "platform/audio/AudioRecorder.h"
#include "platform/input/Input.h"

namespace Tevo::Vaskor {
namespace {

using namespace testing;
using Platform::Key;
using RunSound = Harness::RunTest;

TEST_F(RunSound, MovesAreHeardOnceCoinsClimbInTheAirAndTheSwitchesSilenceEverything) {
  ASSERT_TRUE(StartsAtHome());
  AudioRecorder& recorder = AudioRecorder::Current();
  const auto heardAfter = [&](Key key, double seconds) {
    Input::Inject::KeyPress(key);
    StepSeconds(seconds);
    return recorder.TakePlayedClips();
  };
  ASSERT_TRUE(RunsAgain());
  StepSeconds(0.1);
  EXPECT_THAT(recorder.TakePlayedClips(), Contains("RunStartSound"));
  EXPECT_THAT(heardAfter(Key::Left, 0.4), ElementsAre("DodgeLeftSound"));
  EXPECT_THAT(heardAfter(Key::Down, 0.8), ElementsAre("RollSound"));

  Raise("CoinPickedUp");
  EXPECT_THAT(heardAfter(Key::Up, 0.1), ElementsAre("CoinSound", "JumpSound"));
  // No time passes between these coins, so he is still in the air from the jump above and the
  // climb goes on.
  for (int coin = 0; coin < 20; ++coin) Raise("CoinPickedUp");
  const std::vector<PlayedSound> coins = recorder.TakePlayed();
  ASSERT_THAT(coins, SizeIs(20));
  // This is the second coin of the climb, as one was raised before the jump. Its pitch is
  // 2^(2/12), two semitones up; the limit of 2.52 is 2^(16/12), sixteen semitones.
  EXPECT_NEAR(coins[0].Pitch, 1.1225f, 0.001f);
  EXPECT_NEAR(coins[14].Pitch, 2.52f, 0.001f);
  EXPECT_NEAR(coins[19].Pitch, 2.52f, 0.001f);

  recorder.RecordMix();
  const auto peakOfACoin = [&] {
    StepSeconds(0.2);
    // Throws away the mix so far, so that the peak is measured from the coin on.
    recorder.TakeMix();
    Raise("CoinPickedUp");
    StepSeconds(0.2);
    return Harness::PeakOf(recorder.TakeMix());
  };
  Named<Common::BoolVariable>("MusicMuted")->SetValue(true);
  EXPECT_GT(peakOfACoin(), 0.01f);
  Named<Common::BoolVariable>("SoundEffectsMuted")->SetValue(true);
  EXPECT_EQ(peakOfACoin(), 0);
}

}  // namespace
}  // namespace Tevo::Vaskor
