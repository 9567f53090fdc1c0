/*
 * Records a minute of the bot's run and measures the mix: which clips were played, how loud it is,
 * how high it peaks and whether it has gaps.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "art/sound/Loudness.h"
#include "harness/Hearing.h"
#include "harness/game/RunTest.h"
#include "platform/audio/AudioRecorder.h"

namespace Tevo::Vaskor {
namespace {

using HeardRun = Harness::RunTest;

TEST_F(HeardRun, AMinuteOfPlayIsAsLoudAsItShouldBeAndNeitherClipsNorDropsOut) {
  ASSERT_TRUE(StartsAtHome({.Save = Harness::Save::Veteran}));
  AudioRecorder& recorder = AudioRecorder::Current();
  recorder.RecordMix();
  ASSERT_TRUE(RunsAgain());
  constexpr int Seconds = 60;
  for (int step = 0; step < Seconds / FrameSeconds; ++step) BotStep();
  // Stored only if the variable is set, and before TakeMix takes the recording.
  if (const char* path = std::getenv("SUNDASH_RECORDING")) recorder.Store(path);
  const Harness::Sound sound = recorder.TakeMix();

  EXPECT_THAT(recorder.TakePlayedClips(), testing::IsSupersetOf({"Step1Sound", "StepRoof1Sound", "LandSound",
                                                                 "CoinSound", "TrainLoopSound", "TrainHornSound"}));
  EXPECT_NEAR(Art::IntegratedLoudness(sound), -18, 1);
  EXPECT_LT(Harness::PeakOf(sound), 0.9f);
  // No frame is without sound: even in the band's rests its room rings on.
  for (double at = 0.1; at < Seconds - 0.1; at += FrameSeconds)
    ASSERT_GT(Harness::PeakOf(Harness::Between(sound, at, at + FrameSeconds)), 3e-5f) << "at " << at << " s";
}

}  // namespace
}  // namespace Tevo::Vaskor
