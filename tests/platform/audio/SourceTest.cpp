/*
 * Checks sources from the call that starts them to the samples that come out: timing, position,
 * pitch, loops, levels, placement and mixer groups. A test changes a source, then listens, which
 * renders the mix and moves the clock on by the same time, so positions can be worked out from the
 * seconds heard. The fixtures build on one another: a one-second tone peaking at 0.5, then either
 * a listener and a distance range or a pair of mixer groups. Expected levels are that 0.5 times
 * the gains under test.
 */
#include "harness/AudioFixture.h"
#include "platform/audio/AudioListener.h"
#include "platform/audio/AudioMixer.h"
#include "platform/loop/Application.h"
#include "platform/maths/Rotation.h"
#include "platform/objects/Instantiate.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

using namespace Harness;
using testing::ElementsAre;
using testing::HasSubstr;

class Sources : public AudioFixture {
 protected:
  AudioSource* _source = NewSource(Sine(400));
};

TEST_F(Sources, PlayThroughTheDelayToTheEndInRealTime) {
  // Stops game time, so whatever still moves below follows real time.
  Time::SetTimeScale(0);
  _source->PlayDelayed(0.21f);
  EXPECT_TRUE(_source->IsPlaying());
  Sound heard = Hear(0.4);
  EXPECT_EQ(PeakOf(Between(heard, 0, 0.21)), 0);
  EXPECT_GT(PeakOf(Between(heard, 0.21, 0.215)), 0.45f);
  // Of the 0.4 s heard, 0.21 were delay.
  EXPECT_NEAR(_source->Position(), 0.19f, 1e-4f);

  // Brings the position to 0.99, just short of the end. The next 0.1 s then holds 10 ms of tone
  // followed by silence.
  heard = Hear(0.8);
  EXPECT_TRUE(_source->IsPlaying());
  heard = Hear(0.1);
  EXPECT_FALSE(_source->IsPlaying());
  EXPECT_EQ(_source->Position(), 0);
  EXPECT_GT(PeakOf(Between(heard, 0.005, 0.01)), 0.45f);
  EXPECT_EQ(PeakOf(Between(heard, 0.015, 0.1)), 0);

  _source->SetLoops(true);
  EXPECT_FALSE(_source->IsPlaying()) << "What has ended does not come back.";
  EXPECT_EQ(PeakOf(Hear(0.1)), 0);
}

TEST_F(Sources, StartWhereThePositionWasSetAndOtherwiseAtZero) {
  // Reads the position straight after Play with no step between, so it is the starting point
  // itself.
  const auto positionOfNextPlay = [&] { return _source->Play(), _source->Position(); };
  _source->SetPosition(0.5f);
  Step(3);
  EXPECT_EQ(_source->Position(), 0.5f);
  EXPECT_EQ(positionOfNextPlay(), 0.5f);
  // A position set beforehand serves one Play and is then used up.
  EXPECT_EQ(positionOfNextPlay(), 0);

  _source->SetPosition(0.25f);
  EXPECT_EQ(positionOfNextPlay(), 0.25f) << "A loop that is made by hand sets its in-point and plays again.";
  _source->SetPosition(0.25f);
  Step();
  // The source was playing, so a step of 0.02 s carries it on from 0.25. Once the sound has moved
  // on, the set position no longer counts as a start for the next Play.
  EXPECT_FLOAT_EQ(_source->Position(), 0.27f);
  EXPECT_EQ(positionOfNextPlay(), 0);

  _source->SetPosition(0.75f);
  // Stop also discards a position that was set but not yet used.
  _source->Stop();
  EXPECT_EQ(positionOfNextPlay(), 0);

  // Leaves 0.05 s of the clip, so the tone must break off halfway through what is heard.
  _source->SetPosition(0.95f);
  const Sound heard = Hear(0.1);
  EXPECT_GT(PeakOf(Between(heard, 0.04, 0.05)), 0.45f);
  EXPECT_EQ(PeakOf(Between(heard, 0.06, 0.1)), 0);
}

TEST_F(Sources, PitchAndTheClipsRateSetToneAndLength) {
  // Stored at 8000 samples a second, the clip must still last one second and sound at 400 Hz.
  _source->SetClip(Sine(400, 1, 8000));
  EXPECT_EQ(_source->Clip()->Length(), 1);
  _source->Play();
  EXPECT_THAT(HearLevel(400), IsLevel(0.5f, 0.5f));
  _source->SetPitch(2.5f);
  EXPECT_THAT(HearLevel(1000), IsLevel(0.5f, 0.5f));
  // 0.1 s at pitch 1 and 0.1 s at 2.5 make 0.1 + 0.25 = 0.35.
  EXPECT_NEAR(_source->Position(), 0.35f, 1e-4f);
  // A negative pitch holds the source where it is and does not play backwards. The first 0.05 s
  // are left out of the check to let the sound fade.
  _source->SetPitch(-1);
  EXPECT_EQ(PeakOf(Between(Hear(0.1), 0.05, 0.1)), 0);
  EXPECT_NEAR(_source->Position(), 0.35f, 1e-4f);
}

TEST_F(Sources, LoopWithoutASeamUntilToldOtherwise) {
  // Twenty whole swings, so the end joins the start smoothly. At pitch 1.1 the seam need not fall
  // on an output sample.
  _source->SetClip(Sine(400, 0.05));
  _source->SetLoops(true);
  _source->SetPitch(1.1f);
  _source->Play();
  EXPECT_LT(SharpestKink(Between(Hear(0.3), 0.07, 0.3)), 0.003f);
  // 0.3 s * 1.1 = 0.33 s of clip, which is six laps of 0.05 and 0.03 over.
  EXPECT_NEAR(_source->Position(), 0.03f, 1e-4f);
  _source->SetLoops(false);
  EXPECT_TRUE(_source->IsPlaying());
  // The 0.02 s left of the lap take 0.018 s at this pitch, so silence is due before 0.03.
  EXPECT_EQ(PeakOf(Between(Hear(0.1), 0.03, 0.1)), 0);
  EXPECT_FALSE(_source->IsPlaying());
}

TEST_F(Sources, ALoopLeavesOutWhatComesBeforeItsStart) {
  struct Song : AudioClip {
    struct Stream : SampleStream {
      // Three tenths of a second, of which the first is an intro: a loop goes back to 0.1 s, not
      // to zero.
      AudioFormat Format() const override { return {.FrameCount = 3 * MixRate / 10, .LoopStart = MixRate / 10}; }
      std::vector<float> ReadNext() override {
        std::vector<float> samples(Format().FrameCount);
        // The intro sounds at 100 Hz and the looped part at 400 Hz, so the tone tells which is
        // playing. Both make whole swings in their time, so neither join has a step of its own.
        for (std::size_t i = 0; i < samples.size(); ++i)
          samples[i] = 0.5 * std::sin(FullTurn * (i < MixRate / 10 ? 100 : 400) * i / MixRate);
        return samples;
      }
    };
    std::unique_ptr<SampleStream> OpenStream() const override { return std::make_unique<Stream>(); }
  };
  RegisterDerived<Song, AudioClip>();
  _source->SetClip(CreateAsset<Song>());
  _source->SetLoops(true);
  _source->Play();
  const Sound heard = Hear(0.9);
  EXPECT_NEAR(LevelAt(Between(heard, 0, 0.1), 100).Left, 0.5, 0.01);
  EXPECT_NEAR(LevelAt(Between(heard, 0.1, 0.9), 400).Left, 0.5, 0.001);
  EXPECT_LT(SharpestKink(Between(heard, 0.11, 0.9)), 0.002f);
  // The intro takes 0.1 s and four laps of 0.2 s fill the other 0.8, which ends exactly on the
  // loop's start.
  EXPECT_NEAR(_source->Position(), 0.1f, 1e-4f);
}

TEST_F(Sources, VolumeMuteAndPan) {
  // Volume is held between 0 and 1, and NAN counts as 0. Pan only lowers the far side: at 0.5 the
  // left is halved and the right stays whole.
  const struct {
    float Volume, Pan;
    bool IsMuted;
    float Left, Right;
  } cases[] = {{0.5f, 0, false, 0.25f, 0.25f}, {7, 0, false, 0.5f, 0.5f}, {-1, 0, false, 0, 0},
               {NAN, 0, false, 0, 0},          {1, 0, true, 0, 0},        {1, -1, false, 0.5f, 0},
               {1, 0.5f, false, 0.25f, 0.5f}};
  _source->Play();
  for (const auto& each : cases) {
    _source->Volume = each.Volume;
    _source->StereoPan = each.Pan;
    _source->IsMuted = each.IsMuted;
    EXPECT_THAT(HearLevel(), IsLevel(each.Left, each.Right)) << &each - cases;
  }
  // Seven cases of 0.1 s each: a source that is muted or at zero volume still moves on.
  EXPECT_NEAR(_source->Position(), 0.7f, 1e-4f);
}

TEST_F(Sources, NoChangeClicks) {
  // The jump to 0.06 s lands 3.75 swings in, on a trough, so from the crest it spans the full
  // height of 1.0 if nothing smooths it.
  const std::pair<const char*, std::function<void(AudioSource&)>> changes[] = {
      {"stop", [](AudioSource& source) { source.Stop(); }},
      {"again", [](AudioSource& source) { source.Play(); }},
      {"jump", [](AudioSource& source) { source.SetPosition(0.06f); }},
      {"mute", [](AudioSource& source) { source.IsMuted = true; }},
      {"destroy", [](AudioSource& source) { Destroy(source.Owner()); }},
      {"unload", [](AudioSource& source) { Destroy(source.Clip()); }},
      {"pause", [](AudioSource&) { Application::Current().SetPaused(true), Application::Current().SetPaused(false); }}};
  for (const auto& [name, change] : changes) {
    // A swing takes 16 ms, so 20 ms end a quarter past the first. The handle matters because one
    // of the changes destroys the source.
    const Handle<AudioSource> source = NewSource(Sine(62.5));
    source->Play();
    Sound heard = Hear(0.02);  // Ends on a crest.
    change(*source);
    for (const StereoFrame& frame : Hear(0.04)) heard.push_back(frame);
    EXPECT_LT(SharpestKink(heard), 0.03f) << name;
    Destroy(source);
    // Lets the old sound fade out, so that it does not leak into the next case.
    Hear(0.04);
  }
}

TEST_F(Sources, FollowTheirObjectAndTheApplication) {
  AudioRecorder& recorder = AudioRecorder::Current();
  _source->Volume = 0.25f;
  // The copy starts by itself on being created, with the volume copied. The original was never
  // told to play, so the recorder holds one entry.
  const Handle<AudioSource> copy = Instantiate(_source->Owner())->GetComponent<AudioSource>();
  EXPECT_TRUE(copy->IsPlaying());
  EXPECT_THAT(recorder.TakePlayed(), ElementsAre(testing::FieldsAre("Sine", 0, 0.25f, 1, false)));

  Step(5);
  Application::Current().SetPaused(true);
  StepSeconds(2);
  Application::Current().SetPaused(false);
  // Five steps of 0.02 s; the two paused seconds add nothing.
  EXPECT_NEAR(copy->Position(), 0.1f, 1e-4f);

  copy->Owner()->SetActive(false);
  copy->Play();
  EXPECT_FALSE(copy->IsPlaying());
  EXPECT_THAT(Lines.TakeWarnings(), ElementsAre(HasSubstr("Speaker(Clone) is switched off")));
  copy->Owner()->SetActive(true);
  // Setting the clip it already has must not interrupt the source, whereas a different clip stops
  // it.
  copy->SetClip(copy->Clip());
  EXPECT_TRUE(copy->IsPlaying());
  copy->SetClip(Sine(100));
  EXPECT_FALSE(copy->IsPlaying());
}

TEST_F(Sources, TenTogetherStayBelowTheCeilingUndistorted) {
  for (int i = 0; i < 10; ++i) NewSource(_source->Clip())->Play();
  const Sound heard = Hear(0.2);
  // Ten peaks of 0.5 would add up to 5, yet the mix stays at -1 decibel, about 0.89.
  EXPECT_NEAR(DecibelsOfGain(PeakOf(heard)), -1, 0.01);
  // Clipping the peaks would give a strong third harmonic at 1200 Hz; turning the level down does
  // not.
  EXPECT_LT(LevelAt(Between(heard, 0.1, 0.2), 1200).Left, 0.03f);
}

class PlacedSources : public Sources {
 protected:
  PlacedSources() {
    // Away from the origin, so that distances have to be measured from the ears to come out right.
    _ears->SetPosition({0, 0, 1000});
    _ears->AddComponent<AudioListener>();
    _source->SpatialBlend = 1;
    _source->MinDistance = 10;
    _source->MaxDistance = 110;
    _source->SetLoops(true);
    _source->Play();
  }
  // The offset runs along the world's axes and does not turn with the ears.
  void PutAt(Vector3 offset) { _source->Owner()->SetPosition(_ears->Position() + offset); }

  SceneObject* _ears = SceneObject::Create("Ears");
};

TEST_F(PlacedSources, AreHeardByDistanceAndSide) {
  using enum AudioRolloff;
  // Logarithmic gives 10 / 40 = 1/4 at 40 and stays at 10 / 110 beyond the maximum. Linear gives
  // (110 - 35) / 100 = 0.75 at 35 and zero past 110, where a blend of 0.9 still lets a tenth
  // through. Custom gives half at 55. At 5, inside the minimum, distance costs nothing and only
  // the side counts: a spread of 180 evens the sides out and 360 swaps them. A blend of 0 ignores
  // the place altogether.
  const struct {
    Vector3 Offset;
    AudioRolloff Rolloff;
    float Blend, Spread, Left, Right;
  } cases[] = {{{0, 0, 0}, Logarithmic, 1, 0, 0.5f, 0.5f},
               {{0, 0, 40}, Logarithmic, 1, 0, 0.125f, 0.125f},
               {{0, 0, 900}, Logarithmic, 1, 0, .045f, .045f},
               {{0, 0, -35}, Linear, 1, 0, 0.375f, 0.375f},
               {{0, 0, 200}, Linear, 1, 0, 0, 0},
               {{0, 0, 200}, Linear, 0.9f, 0, 0.05f, 0.05f},
               {{0, 55, 0}, Custom, 1, 0, 0.25f, 0.25f},
               {{5, 0, 0}, Linear, 1, 0, 0, 0.5f},
               {{5, 0, 0}, Linear, 1, 180, 0.5f, 0.5f},
               {{5, 0, 0}, Linear, 1, 360, 0.5f, 0},
               {{-500, 0, 0}, Linear, 0, 0, 0.5f, 0.5f}};
  // Keeps the moves between cases from bending the tone that is measured.
  _source->DopplerLevel = 0;
  for (const auto& each : cases) {
    PutAt(each.Offset);
    _source->Rolloff = each.Rolloff;
    _source->SpatialBlend = each.Blend;
    _source->Spread = each.Spread;
    EXPECT_THAT(HearLevel(), IsLevel(each.Left, each.Right)) << &each - cases;
  }
  _source->SpatialBlend = 1;
  PutAt({0, 0, 5});
  // The source stays ahead in the world while the ears turn to the right, so it is now on their
  // left.
  _ears->SetRotation(FromEuler({0, 90, 0}));
  EXPECT_THAT(HearLevel(), IsLevel(0.5f, 0));
}

TEST_F(PlacedSources, RiseInPitchAsTheyApproachButNotForALeap) {
  // Larger than any distance used here, so the level stays full and only the pitch changes.
  _source->MinDistance = 5000;
  AudioRecorder::Current().RecordMix();
  // Approaches at a fifth of 343 a second, which raises 400 Hz to 400 / (1 - 1/5) = 500.
  for (int frame = 0; frame < 50; ++frame, Step()) PutAt({0, 0, 500 - frame * FrameSeconds * 343 / 5});
  EXPECT_GT(LevelAt(Between(AudioRecorder::Current().TakeMix(), 0.9, 1), 500).Left, 0.48f);
  // A second at rest brings the pitch back before the leap, which must not be taken for speed.
  Hear(1);
  PutAt({0, 0, 3000});
  EXPECT_THAT(HearLevel(400), IsLevel(0.5f, 0.5f));
}

class Mixers : public Sources {
 protected:
  Mixers() {
    _master->ExposedAs = "MasterVolume";
    _music->ExposedAs = "MusicVolume";
    _music->Parent = _master;
    _mixer->Groups = {_master, _music};
    _source->OutputGroup = _music;
    _source->Play();
  }
  // Groups that the levels do not name are not left as they are: the snapshot takes them to 0
  // decibels.
  AudioMixerSnapshot* Snapshot(std::vector<AudioMixerSnapshot::Level> levels) {
    return CreateAsset<AudioMixerSnapshot>("",
                                           [&](auto& snapshot) { snapshot.Mixer = _mixer, snapshot.Levels = levels; });
  }

  AudioMixer* _mixer = CreateAsset<AudioMixer>();
  AudioMixerGroup* _master = CreateAsset<AudioMixerGroup>();
  AudioMixerGroup* _music = CreateAsset<AudioMixerGroup>();
};

TEST_F(Mixers, ExposedVolumesAddUpToTheOutput) {
  EXPECT_TRUE(_mixer->SetParameter("MasterVolume", -14));
  EXPECT_TRUE(_mixer->SetParameter("MusicVolume", -6));
  // -14 and -6 make -20 decibels, a tenth of 0.5.
  EXPECT_THAT(HearLevel(), IsLevel(0.05f, 0.05f, 0.001f));
  // -80 means silence, not just a low level: added to the 20 below it would give -60, which could
  // still be measured.
  _mixer->SetParameter("MasterVolume", -80);
  _mixer->SetParameter("MusicVolume", 20);
  EXPECT_EQ(PeakOf(Between(Hear(0.1), 0.05, 0.1)), 0);
  EXPECT_FALSE(_mixer->SetParameter("SFXVolume", 0));
  EXPECT_EQ(_mixer->Parameter("SFXVolume"), std::nullopt);
}

TEST_F(Mixers, SnapshotsGlideFromWhereTheyAreAndYieldToExposedVolumes) {
  Time::SetTimeScale(0);
  Snapshot({{_music, -40}})->TransitionTo(2);
  StepSeconds(0.5);
  // A quarter of the two seconds has passed, so a quarter of the way from 0 to -40, although game
  // time stands still.
  EXPECT_NEAR(_music->CurrentVolume(), -10, 1e-3f);
  Snapshot({{_master, -20}})->TransitionTo(1);
  StepSeconds(0.5);
  // The new glide starts from the -10 reached so far and heads for 0, as this snapshot names only
  // the master. Half of its second gives -5, and -10 for the master.
  EXPECT_NEAR(_music->CurrentVolume(), -5, 1e-3f);
  EXPECT_NEAR(_master->CurrentVolume(), -10, 1e-3f);

  // Once set by name, the volume belongs to the caller: the snapshot's -30 leaves it at -3. With a
  // time of 0 the master is back at 0 without a step.
  _mixer->SetParameter("MusicVolume", -3);
  Snapshot({{_music, -30}})->TransitionTo(0);
  EXPECT_EQ(_master->CurrentVolume(), 0);
  EXPECT_EQ(_mixer->Parameter("MusicVolume"), -3);
}

}  // namespace
}  // namespace Platform
