/*
 * Checks the mix where threads and real time come in: allocation while rendering, clips that load
 * late or fail, and output through SDL. The MixThread tests call Render on the live mixdown
 * themselves, so the mix moves apart from the game, whose changes are handed on with Step. The
 * SpeakersThread tests run unstepped and choose SDL's driver through the environment before
 * opening the speakers. What happens on another thread is awaited by polling with Eventually.
 */
#include <cstring>
#include <future>
#include <thread>

#include "harness/AllocationCounter.h"
#include "harness/AudioFixture.h"
#include "harness/Folders.h"
#include "platform/audio/AudioFilters.h"
#include "platform/audio/Speakers.h"
#include "platform/audio/mixing/AudioWorld.h"
#include "platform/audio/mixing/Mixdown.h"
#include "platform/audio/mixing/SampleBuffer.h"
#include "platform/loop/Application.h"
#include "platform/storage/Files.h"

namespace Platform {
namespace {

using namespace Harness;
using testing::ElementsAre;
using testing::HasSubstr;

/// A second of 0.5, of which the second half takes as long as the test likes, and may fail.
struct SlowClip : AudioClip {
  struct Stream : SampleStream {
    AudioFormat Format() const override { return {.FrameCount = MixRate}; }
    std::vector<float> ReadNext() override {
      // The first call passes at once, as exchange returns the old false. The next waits for the
      // gate, and get rethrows an exception set there, so one promise serves both for delay and
      // for failure.
      if (std::exchange(HasBegun, true)) Gate.get();
      return std::vector<float>(MixRate / 2, 0.5f);
    }
    // A shared future can be copied and read more than once, so each stream opened from the clip
    // waits on the same gate.
    std::shared_future<void> Gate;
    bool HasBegun = false;
  };
  std::unique_ptr<SampleStream> OpenStream() const override {
    auto stream = std::make_unique<Stream>();
    stream->Gate = Gate;
    return stream;
  }
  std::shared_future<void> Gate;
};

// Polls for at least 20 seconds before giving up. The condition is asked once more after it has
// come true, so it must bear being repeated.
bool Eventually(const std::function<bool()>& condition) {
  for (int tries = 0; tries < 20000 && !condition(); ++tries) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  return condition();
}

class MixThread : public AudioFixture {
 protected:
  AudioClip* NewSlowClip() {
    // A promise gives out its future only once, so a test can make just one slow clip.
    return CreateAsset<SlowClip>("Slow", [&](SlowClip& clip) { clip.Gate = _gate.get_future(); });
  }
  // Renders on the calling thread without a Step, so the mix can run ahead of the game's clock.
  Sound Pull(double seconds) {
    Sound sound(std::lround(seconds * MixRate));
    _mix.Render(sound);
    return sound;
  }

  Mixdown& _mix = ModuleOf<AudioWorld>().GoLive();
  // If a test ends early, destroying the unkept promise wakes whoever waits on it with an error
  // instead of leaving them blocked.
  std::promise<void> _gate;
};

TEST_F(MixThread, NeverAllocatesWhileTheGameChangesEverything) {
  std::atomic<bool> isOver = false;
  std::atomic<int> soundingBlocks = 0;
  auto allocations = std::async(std::launch::async, [&] {
    // Sized before the counter starts, so that its own allocation is not counted.
    Sound block(512);
    const AllocationCounter counter;
    while (!isOver) {
      _mix.Render(block);
      soundingBlocks += PeakOf(block) > 0.1f;
    }
    return counter.Count();
  });

  std::array<Handle<AudioSource>, 4> sources;
  // Runs at least 40 rounds, then on until 50 blocks were audible or 20000 rounds are over. Four
  // slots are refilled in turn, so a source lives four rounds before its clip and object are
  // destroyed, possibly in the middle of a block.
  for (int round = 0; round < 40 || (soundingBlocks < 50 && round < 20000); ++round, Step()) {
    Handle<AudioSource>& source = sources[round % sources.size()];
    if (source) Destroy(source->Clip()), Destroy(source->Owner());
    source = NewSource(Sine(300, 0.02));
    source->SetLoops(true);
    source->Play();
    source->Owner()->AddComponent<AudioReverbFilter>();
    source->Owner()->AddComponent<AudioChorusFilter>()->SetEnabled(round % 2);
    for (AudioSource* other : sources)
      if (other) other->SetPitch(1 + round % 3), other->SetPosition(0.01f);
  }
  // Must come before get, which otherwise waits for a loop that does not end.
  isOver = true;
  EXPECT_EQ(allocations.get(), 0);
  // Without audible blocks, a count of zero would prove nothing.
  EXPECT_GE(soundingBlocks, 50);
}

TEST_F(MixThread, AFrameOfPlayingAllocatesNothing) {
  AudioSource* source = NewSource(Sine(400));
  source->Owner()->AddComponent<AudioLowPassFilter>();
  Sound block(64);
  const auto play = [&] {
    for (int frame = 0; frame < 5; ++frame) source->Play(), Step(), _mix.Render(block);
  };
  // The first run may allocate what playing needs; the second, just the same, has to manage with
  // that.
  play();
  const AllocationCounter counter;
  play();
  EXPECT_EQ(counter.Count(), 0);
}

TEST_F(MixThread, JoinsTwoSoundsOnTheSampleHoweverFarItIsFromTheGamesClock) {
  AudioClip* clip = Sine(400, 0.1);  // Forty whole swings.
  AudioSource *first = NewSource(clip), *second = NewSource(clip);
  ASSERT_TRUE(Eventually([&] { return clip->Samples()->IsComplete(); }));
  first->Play();
  Step();
  // The mix is now 0.0711 s along while the game has taken a single step.
  Sound heard = Pull(0.0711);
  // The second sound is due at the moment the first reaches its end at 0.1 s. Whole swings meet
  // there at zero, so a gap or overlap of samples would show as a kink.
  second->PlayAt(first->MomentAtAge(0.1), 0);
  Step();
  for (const StereoFrame& frame : Pull(0.12)) heard.push_back(frame);
  EXPECT_NEAR(LevelAt(Between(heard, 0.01, 0.19), 400).Left, 0.5, 0.005);
  EXPECT_LT(SharpestKink(Between(heard, 0.01, 0.19)), 0.002f);
}

TEST_F(MixThread, PlaysWhatIsReadyOfAClipAndWaitsForTheRest) {
  AudioClip* clip = NewSlowClip();
  EXPECT_EQ(clip->Length(), 1);
  NewSource(clip)->Play();
  Step();
  ASSERT_TRUE(Eventually([&] { return clip->Samples()->ReadyFrames() > 0; }));
  // Only the first 0.5 s is ready. The rest of these two seconds is silent and does not use up the
  // clip, whose second half is still to be heard below.
  Sound heard = Pull(2);
  EXPECT_NEAR(PeakOf(Between(heard, 0.4, 0.49)), 0.5f, 1e-3f);
  EXPECT_EQ(PeakOf(Between(heard, 0.52, 2)), 0);

  _gate.set_value();
  ASSERT_TRUE(Eventually([&] { return clip->Samples()->IsComplete(); }));
  Application::Current().SetPaused(true);
  EXPECT_EQ(PeakOf(Pull(1)), 0) << "A pause is heard at once, without a frame.";
  Application::Current().SetPaused(false);
  // The half second left starts only now: neither the waiting nor the paused second has consumed
  // it.
  heard = Pull(1);
  EXPECT_NEAR(PeakOf(Between(heard, 0.4, 0.49)), 0.5f, 1e-3f);
  EXPECT_EQ(PeakOf(Between(heard, 0.52, 1)), 0);
}

TEST_F(MixThread, AClipThatBreaksOffCostsOneErrorAndEndsInSilence) {
  AudioClip* clip = NewSlowClip();
  _gate.set_exception(std::make_exception_ptr(FormatError("a page is torn")));
  // A failed load counts as complete too, so that nobody waits for it for ever.
  ASSERT_TRUE(Eventually([&] { return clip->Samples()->IsComplete(); }));
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre("The sound Slow is damaged: a page is torn."));
  // The last sample of the half that never arrived reads as silence.
  EXPECT_EQ(clip->Samples()->At(MixRate - 1).Peak(), 0);
}

class SpeakersThread : public AudioFixture {
 protected:
  SpeakersThread() : AudioFixture({.IsStepped = false}) {}
  // The environment belongs to the whole process, so the driver chosen here would otherwise reach
  // later tests.
  ~SpeakersThread() override { unsetenv("SDL_AUDIODRIVER"); }
};

TEST_F(SpeakersThread, GetTheMixInRealTime) {
  const TemporaryFolder folder;
  const std::string file = folder.Path() / "output";
  // SDL's disk driver writes the samples to a file in place of a device. Both variables must be
  // set before the speakers open.
  setenv("SDL_AUDIODRIVER", "disk", true);
  setenv("SDL_DISKAUDIOFILE", file.c_str(), true);
  ASSERT_TRUE(Speakers::Open());
  AudioSource* source = NewSource(Sine(400, 0.1));
  source->StereoPan = 0.5f;
  source->SetLoops(true);
  source->Play();
  Step();

  // Reads the whole file afresh at each poll and measures its last tenth of a second. The division
  // drops a frame that is half written, and too short a file gives a silent frame, which cannot
  // match.
  const auto latestLevel = [&] {
    const std::string bytes = Files::ReadBytes(file);
    Sound heard(bytes.size() / sizeof(StereoFrame));
    if (heard.size() < MixRate / 10) return StereoFrame();
    std::memcpy(static_cast<void*>(heard.data()), bytes.data(), heard.size() * sizeof(StereoFrame));
    return LevelAt(SoundView(heard).last(MixRate / 10), 400);
  };
  // Panned half right, the left side drops to 0.5 * 0.5 = 0.25 and the right keeps 0.5.
  EXPECT_TRUE(Eventually([&] { return testing::Value(latestLevel(), IsLevel(0.25f, 0.5f)); }));
  Engine().Quit();
}

TEST_F(SpeakersThread, ThatAreNotThereCostOneWarningAndSourcesStillEnd) {
  setenv("SDL_AUDIODRIVER", "none at all", true);
  EXPECT_FALSE(Speakers::Open());
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("stays silent")));
  AudioSource* source = NewSource(Sine(400, 0.05));
  const double start = Time::RealTime();
  source->Play();
  EXPECT_TRUE(Eventually([&] { return !source->IsPlaying(); }));
  // The 0.05 s clip must take its real length, less a millisecond of tolerance, even with no
  // device to pull the sound.
  EXPECT_GT(Time::RealTime() - start, 0.049);
}

}  // namespace
}  // namespace Platform
