/*
 * Checks one sample's life from creation to disposal by listening to the mix and comparing it with
 * the sample's states and counters. Hear runs the engine for some seconds and returns the sound,
 * in which Level measures one frequency between two times counted from the start of that Hear.
 * Test tones have a level of 0.5, so expected levels are 0.5 times the volume in force. Windows
 * keep a small distance from the edges of a tone, because starts and stops need not fall exactly
 * on the computed time.
 */
#include "AudioEngineFixture.h"
#include "audio/playables/AudioSample.h"
#include "harness/AllocationCounter.h"
#include "platform/loop/Time.h"

namespace Tevo::Components::Audio {
namespace {

using namespace testing;
using Harness::Between;
using Harness::PeakOf;
using Sample = AudioEngineFixture;

TEST_F(Sample, IsHeardWholeInRealTimeAndRestsLoadedAfterwards) {
  const auto sample = Make(Tone(400, 0.2));
  std::vector<std::string> states;
  sample->OnStateChanged().Add([&](AudioPlayable* changed) { states.push_back(changed->CurrentStateName()); });
  // With scaled time standing still, the sample can only advance on real time.
  Time::SetTimeScale(0);
  EXPECT_EQ(Manager().RegisteredTickablesCount(), 0);

  sample->Play();
  EXPECT_EQ(Manager().RegisteredTickablesCount(), 1);
  const Harness::Sound sound = Hear(0.3);
  EXPECT_NEAR(Level(sound, 400, 0.01, 0.05), 0.5, 0.01);
  EXPECT_NEAR(Level(sound, 400, 0.18, 0.2), 0.5, 0.01);
  EXPECT_LT(PeakOf(Between(sound, 0.22, 0.3)), 0.001f);
  EXPECT_THAT(states,
              ElementsAre("PlayedStartedState", "PlayingState", "PreFinishedState", "FinishedState", "LoadedState"));
  EXPECT_TRUE(sample->HasFinished());
  EXPECT_EQ(Manager().RegisteredTickablesCount(), 0);
  // The listener refers to the local vector, which is destroyed before the sample, so a later
  // state change would write to a dead object.
  sample->OnStateChanged().RemoveAll();
}

TEST_F(Sample, StartedInALongFrameItLosesNothingOfItsEnd) {
  struct Starter : Component {
    void HandleInput() override {
      // The exchange empties the member first, so the sample starts in one frame only.
      if (Sound) std::exchange(Sound, nullptr)->Play();
    }
    std::shared_ptr<AudioPlayable> Sound;
  };
  SceneObject::Create()->AddComponent<Starter>()->Sound = Make(Tone(400, 0.2));
  // The start falls inside a frame of 0.15 s. If that frame counted as played time, the tone would
  // stop 0.05 s later instead of sounding on to 0.2 s.
  Step(1, 0.15);
  AudioRecorder::Current().TakeMix();
  EXPECT_NEAR(Level(Hear(0.2), 400, 0.15, 0.2), 0.5, 0.01);
}

TEST_F(Sample, WaitsForItsDelayAndBeginsAtItsInPoint) {
  const auto delayed =
      Make(Tone(400, 0.2, [](auto& asset) { SwitchOn(*asset.PlayAudioSettings.DelayBeforePlay, 0.25f); }));
  // Starting at 0.3 s in a clip of 0.4 s leaves 0.1 s to hear, followed by silence until the
  // delayed tone begins at 0.25 s.
  const auto cut = Make(Tone(600, 0.4, [](auto& asset) { asset.Start = 0.3f; }));
  delayed->Play();
  cut->Play();
  // Time runs up from minus the delay and reaches zero where the sound begins.
  EXPECT_FLOAT_EQ(delayed->TimeCurrent(), -0.25f);
  const Harness::Sound sound = Hear(0.6);
  EXPECT_NEAR(Level(sound, 600, 0.02, 0.1), 0.5, 0.01);
  EXPECT_LT(PeakOf(Between(sound, 0.12, 0.249)), 0.001f);
  EXPECT_NEAR(Level(sound, 400, 0.26, 0.44), 0.5, 0.01);
}

TEST_F(Sample, LoopsWithoutAGapAndEndsAfterItsCount) {
  // Not a whole number of frames long.
  const auto sample = Make(Tone(400, 0.25, [](auto& asset) { SwitchOn(asset.PlayAudioSettings.Loop, 2); }));
  int loops = 0;
  sample->OnLooped.Add([&] { ++loops; });
  sample->Play();
  const Harness::Sound sound = Hear(1);
  EXPECT_NEAR(Level(sound, 400, 0.05, 0.75), 0.5, 0.002);
  EXPECT_LT(Harness::SharpestKink(Between(sound, 0.05, 0.745)), 0.002f);
  EXPECT_LT(PeakOf(Between(sound, 0.77, 1)), 0.001f);
  EXPECT_EQ(loops, 2);
  EXPECT_TRUE(sample->HasFinished());
}

TEST_F(Sample, LoopsAfterItsDelayOrAtItsBarLine) {
  const auto spaced = Make(Tone(400, 0.1, [](auto& asset) {
    SwitchOn(asset.PlayAudioSettings.Loop, 1);
    SwitchOn(*asset.PlayAudioSettings.DelayBeforeLoop, 0.2f);
  }));
  spaced->Play();
  Harness::Sound sound = Hear(1);
  // The second pass begins near 0.5 s: 0.1 s of tone plus twice the delay of 0.2 s.
  EXPECT_LT(PeakOf(Between(sound, 0.12, 0.48)), 0.001f);
  EXPECT_NEAR(Level(sound, 400, 0.53, 0.59), 0.5, 0.01);

  // A bar of 0.5 s, and a tail that only one of the two lets ring.
  AudioSampleAsset* bar = Tone(600, 0.8, [](auto& asset) {
    asset.MusicMeta.IsEnabled = true;
    asset.MusicMeta.Bars = asset.MusicMeta.TimeSignature.Upper = 1;
  });
  for (const bool bleeds : {false, true}) {
    const auto sample = Make(bar);
    // Without bleeding the sound is cut at the bar line, 0.5 s. With it the clip rings to its full
    // 0.8 s, and the sample counts as finished either way.
    sample->WillBleedAudio = bleeds;
    sample->Play();
    sound = Hear(1);
    EXPECT_NEAR(Level(sound, 600, 0.4, 0.5), 0.5, 0.01);
    EXPECT_NEAR(Level(sound, 600, 0.6, 0.75), bleeds ? 0.5 : 0, 0.01);
    EXPECT_TRUE(sample->HasFinished());
  }
}

TEST_F(Sample, FollowsItsEnvelopeOnEveryPlay) {
  const auto sample = Make(Tone(400, 1, [](auto& asset) {
    asset.Envelopes.IsEnabled = true;
    // The volume rises until 0.4 s, holds until 0.6 s and falls to zero at 0.8 s, before the clip
    // ends. Halfway up, at 0.2 s, and halfway down, at 0.7 s, the level is 0.5 * 0.5 = 0.25. The
    // second play shows that the envelope starts over.
    asset.Envelopes.Volume = {.MinValue = 0, .Attack = 0.4f, .Hold = 0.2f, .Decay = 0.2f};
  }));
  for (int play = 0; play < 2; ++play) {
    sample->Play();
    const Harness::Sound sound = Hear(1);
    EXPECT_LT(PeakOf(Between(sound, 0, 0.02)), 0.01f);
    EXPECT_NEAR(Level(sound, 400, 0.2, 0.22), 0.25, 0.02);
    EXPECT_NEAR(Level(sound, 400, 0.45, 0.55), 0.5, 0.01);
    EXPECT_NEAR(Level(sound, 400, 0.7, 0.72), 0.25, 0.03);
    EXPECT_LT(PeakOf(Between(sound, 0.84, 1)), 0.001f);
  }
}

TEST_F(Sample, TheAssetsVolumeAndPitchCountThreeTimesAndThoseOfOnePlayOnce) {
  Make(Tone(500, 1, [](auto& asset) {
    asset.PlayAudioSettings.Volume = 0.5f;
    asset.PlayAudioSettings.Pitch = 1.2f;
  }))->Play();
  // Cubed, a pitch of 1.2 gives 1.728 and a volume of 0.5 gives 0.125, so the tone is heard at 864
  // Hz with a level of 0.0625.
  EXPECT_NEAR(HearLevel(500 * 1.728).Left, 0.5 * 0.125, 0.005);
  StepSeconds(1);

  const auto sample = Make(Tone(400, 0.3));
  const auto settings = std::make_shared<PlayAudioSettings>();
  settings->Volume = 0.5f;
  settings->Pitch = 1.5f;
  sample->Play(settings);
  // Drops what was mixed so far, so that the measurement covers the new sample alone.
  AudioRecorder::Current().TakeMix();
  EXPECT_NEAR(HearLevel(600).Left, 0.25, 0.005);
  Hear(0.4);
  // The settings belonged to the previous play, so this one is back at 400 Hz and full level.
  sample->Play();
  EXPECT_NEAR(HearLevel(400).Left, 0.5, 0.005);
}

TEST_F(Sample, FadesOverTheReleaseOfItsAssetOrOfTheStop) {
  const auto release = std::make_shared<StopAudioSettings>();
  SwitchOn(*release->Release, 0.4f);
  const auto own = Make(Tone(400, 2, [&](auto& asset) { asset.StopAudioSettings = *release; }));
  const auto plain = Make(Tone(400, 2));
  for (const auto& sample : {own, plain}) {
    sample->Play();
    Hear(0.1);
    // One sample fades by its asset's release, the other by the one passed in, with the same
    // result. The fade is linear: after 0.1 s the level is 0.5 * (1 - 0.1 / 0.4) = 0.375, after
    // 0.3 s it is 0.125.
    sample->Stop(sample == plain ? release : nullptr);
    const Harness::Sound sound = Hear(0.6);
    EXPECT_NEAR(Level(sound, 400, 0.1, 0.14), 0.375, 0.02);
    EXPECT_NEAR(Level(sound, 400, 0.3, 0.34), 0.125, 0.02);
    EXPECT_LT(PeakOf(Between(sound, 0.44, 0.6)), 0.001f);
    EXPECT_TRUE(sample->HasFinished());
  }
  own->Play();
  EXPECT_THAT(Sounding(), ElementsAre(400));
  // Passing false skips the asset's release and silences the sample at once.
  own->Stop(false);
  EXPECT_THAT(Sounding(), IsEmpty());
}

TEST_F(Sample, StoppedWhileItLoopsItRestsStoppedAndSilent) {
  const auto sample = Make(Tone(400, 0.1, [](auto& asset) { SwitchOn(asset.PlayAudioSettings.Loop, -1); }));
  sample->Play();
  // Lands inside the sixth pass of an endless loop, so the stop comes in the middle of a tone.
  Hear(0.54);
  sample->Stop();
  EXPECT_THAT(Sounding(), IsEmpty());
  EXPECT_EQ(sample->CurrentStateName(), "StoppedState");
  EXPECT_FALSE(sample->HasFinished());
  sample->Play();
  EXPECT_THAT(Sounding(), ElementsAre(400));
}

TEST_F(Sample, ResumesWhereItWasPausedAndSeeksOnlyWhilePlaying) {
  const auto sample = Make(Tone(400, 1, [](auto& asset) { SwitchOn(*asset.PlayAudioSettings.DelayBeforePlay, 0.1f); }));
  sample->Play();
  Hear(0.7);
  sample->SetIsPaused(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  // The delay took 0.1 of the 0.7 s, so the position is 0.6 s. A seek while paused returns it
  // unchanged, and 0.4 s remain after resuming.
  EXPECT_NEAR(sample->Seek(0.1f), 0.6, 0.001);
  Hear(1);
  sample->SetIsPaused(false);
  const Harness::Sound rest = Hear(0.6);
  EXPECT_NEAR(Level(rest, 400, 0.02, 0.38), 0.5, 0.01);
  EXPECT_LT(PeakOf(Between(rest, 0.44, 0.6)), 0.001f);

  sample->Play();
  Hear(0.2);
  // A target beyond the end is reported as the clip's length, 1 s, while the source is placed just
  // before it.
  EXPECT_FLOAT_EQ(sample->Seek(10), 1);
  EXPECT_NEAR(sample->AudioSourceCurrent()->Position(), 0.99, 0.001);
}

TEST_F(Sample, APauseAskedForTooEarlyHoldsTheNextPlay) {
  const auto sample = Make(Tone(400, 1));
  sample->SetIsPaused(true);
  sample->Play();
  EXPECT_TRUE(sample->IsPaused());
  EXPECT_THAT(Sounding(), IsEmpty());
  sample->SetIsPaused(false);
  EXPECT_THAT(Sounding(), ElementsAre(400));
}

TEST_F(Sample, OnlyAnInterruptibleOneStartsAgain) {
  const auto always = Make(Tone(400, 1));
  const auto never =
      Make(Tone(600, 1, [](auto& asset) { asset.PlayAudioSettings.InterruptType = InterruptType::Never; }));
  for (int time = 0; time < 2; ++time) {
    always->Play();
    never->Play();
  }
  // The second play restarts 400, but is ignored for 600 because that sample is still sounding.
  EXPECT_THAT(Started(), ElementsAre("400", "600", "400"));
}

TEST_F(Sample, AMuteRemembersTheVolumeAlsoWhenItIsRepeated) {
  const auto sample = Make(Tone(400, 2));
  sample->Play();
  sample->SetVolume(0.6f);
  sample->SetIsMuted(true);
  // The repeat must not store the muted silence as the volume to return to.
  sample->SetIsMuted(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  sample->SetIsMuted(false);
  EXPECT_NEAR(HearLevel().Left, 0.3, 0.005);
  sample->SetIsMuted(true);
  // A volume set during a mute stays unheard but replaces the remembered one: 0.2 * 0.5 = 0.1
  // after unmuting.
  sample->SetVolume(0.2f);
  EXPECT_THAT(Sounding(), IsEmpty());
  sample->SetIsMuted(false);
  EXPECT_NEAR(HearLevel().Left, 0.1, 0.005);
}

TEST_F(Sample, WithoutPropagationOnlyItsStatesAreAnnounced) {
  const auto sample = Make(Tone(400, 1));
  int plays = 0, states = 0;
  sample->OnPlayed.Add([&] { ++plays; });
  sample->OnStateChanged().Add([&] { ++states; });
  sample->SetIsEventPropagationEnabled(false);
  sample->Play();
  sample->Playing();
  EXPECT_EQ(plays, 0);
  EXPECT_EQ(states, 2);
  sample->OnStateChanged().RemoveAll();
}

TEST_F(Sample, DisposedEvenByItsOwnListenerItFallsSilentAndGivesItsSourceBack) {
  std::weak_ptr<AudioPlayable> watched;
  {
    const auto sample = Make(Tone(400, 0.1, [](auto& asset) {
      SwitchOn(asset.PlayAudioSettings.Loop, -1);
      SwitchOn(*asset.StopAudioSettings.Release, 1.f);
    }));
    sample->OnStateChanged().Add([](AudioPlayable* changed) {
      // Disposes the sample in the middle of its own notification, about 0.2 s in. The release of
      // 1 s must not delay this, or it would still sound when checked at 0.3 s.
      if (changed->LoopCount == 2 && changed->IsPlaying()) changed->Dispose();
    });
    sample->Play();
    // The test's own reference ends with this block, so the sample lives on only through the
    // engine while it plays, and must be gone entirely after disposal.
    watched = sample;
  }
  EXPECT_EQ(Here().AvailableAudioSourceCount(), 7);
  Hear(0.3);
  EXPECT_THAT(Sounding(), IsEmpty());
  EXPECT_EQ(Here().AvailableAudioSourceCount(), 8);
  EXPECT_EQ(Manager().RegisteredAudioPlayablesCount(), 0);
  EXPECT_TRUE(watched.expired());
}

TEST_F(Sample, AnEditOfItsAssetIsHeard) {
  AudioSampleAsset* asset = Tone(400, 1);
  const auto sample = Make(asset);
  SwitchOn(*asset->PlayAudioSettings.DelayBeforePlay, 0.5f);
  asset->SetAudioClip(Sine(600, 2));  // Another length resets the delay.
  asset->HandleFieldsChanged();
  sample->Play();
  EXPECT_THAT(Sounding(), ElementsAre(600));
}

class QuietSample : public Sample {
 protected:
  /// Without the recorder, which allocates.
  QuietSample() {
    RestartEngine();
    AddManager();
  }
};

TEST_F(QuietSample, PlayingAndTickingAllocateNothing) {
  const auto steps = Make(AudioVariationAsset::CreateAudioVariationAsset({Tone(400, 0.1), Tone(600, 0.1)},
                                                                         VariationType::ChooseAnyWithoutRepeatAny));
  const auto hum = Make(Tone(800, 0.1, [](auto& asset) { SwitchOn(asset.PlayAudioSettings.Loop, -1); }));
  const auto walk = [&] {
    for (int step = 0; step < 4; ++step) {
      steps->Play();
      StepSeconds(0.2);
    }
  };
  hum->Play();
  // The first round lets one-time allocations happen before the counter starts.
  walk();
  const Harness::AllocationCounter allocations;
  walk();
  EXPECT_EQ(allocations.Count(), 0);
  // Both rounds last 1.6 s together, about 16 passes of 0.1 s, which proves that the hum was
  // really ticking while allocations were counted.
  EXPECT_GT(hum->LoopCount, 10);
}

}  // namespace
}  // namespace Tevo::Components::Audio
