/*
 * Plays sine tones through filter components and judges each filter by the level left at a
 * frequency or by the peak over a stretch of time. Filters and sources meet on one object: Add
 * hangs a component on the owner of the shared source and returns it, so a test can set its fields
 * directly. Listening is what moves time on, so settings must be in place before it. Expected
 * numbers start from a tone that peaks at 0.5.
 */
#include "harness/AudioFixture.h"
#include "platform/audio/AudioFilters.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

using namespace Harness;

class Filters : public AudioFixture {
 protected:
  template <class Filter>
  Filter& Add() {
    return *_source->Owner()->AddComponent<Filter>();
  }
  void Play(AudioClip* clip) {
    _source->SetClip(clip);
    _source->Play();
  }
  // Dividing by 0.05, the tone's 0.5 times the volume of 0.1, leaves the filter's own gain. The
  // low volume keeps a gain of 4 at a level of 0.2, well below the mix's ceiling. The clip and the
  // volume stay set afterwards.
  float GainAt(double frequency) {
    Play(Sine(frequency, 0.2));
    _source->Volume = 0.1f;
    return HearLevel(frequency).Left / 0.05f;
  }

  AudioSource* _source = NewSource(nullptr);
};

TEST_F(Filters, PassesFallByTwelveDecibelsAnOctaveAndResonate) {
  auto& lowPass = Add<AudioLowPassFilter>();
  lowPass.CutoffFrequency = 1000;
  EXPECT_NEAR(GainAt(100), 1, 0.02f);
  // Two octaves above the cutoff, so 24 decibels down, which is about 1/16.
  EXPECT_NEAR(GainAt(4000), 1 / 16.f, 0.005f);
  lowPass.ResonanceQ = 4;
  EXPECT_NEAR(GainAt(1000), 4, 0.05f);

  // Without this the low pass would still cut the 8000 Hz that the high pass must let through.
  lowPass.SetEnabled(false);
  Add<AudioHighPassFilter>().CutoffFrequency = 800;
  EXPECT_NEAR(GainAt(200), 1 / 16.f, 0.005f);
  EXPECT_NEAR(GainAt(8000), 1, 0.02f);
}

TEST_F(Filters, WorkInTheOrderAdded) {
  const auto addLowPass = [&]() -> Component& {
    auto& lowPass = Add<AudioLowPassFilter>();
    lowPass.CutoffFrequency = 400;
    return lowPass;
  };
  Play(Sine(400));
  Component& first = addLowPass();
  Add<AudioDistortionFilter>().DistortionLevel = 0.9f;
  _source->Volume = 0.5f;
  // 1200 Hz is the third harmonic of the tone, so only the distortion can supply it. Here the low
  // pass comes first and leaves it alone.
  const float overtone = HearLevel(1200).Left;
  EXPECT_GT(overtone, 0.1f);
  Destroy(&first);
  // Added again, the low pass now follows the distortion. At three times its cutoff the slope
  // leaves about a ninth, well under the fifth allowed.
  addLowPass();
  EXPECT_LT(HearLevel(1200).Left, overtone / 5);
}

TEST_F(Filters, EchoesOutliveTheClipButNotTheFilter) {
  auto& echo = Add<AudioEchoFilter>();
  echo.Delay = 200;
  echo.WetMix = 0.6f;
  echo.DryMix = 0.8f;
  Play(Sine(400, 0.05));
  const Sound heard = Hear(0.5);
  // The dry part is 0.5 * 0.8 = 0.4 and the first echo 0.5 * 0.6 = 0.3; the second is half the
  // first.
  EXPECT_NEAR(PeakOf(Between(heard, 0, 0.06)), 0.4f, 0.005f);
  EXPECT_LT(PeakOf(Between(heard, 0.06, 0.2)), 1e-6f);
  EXPECT_NEAR(PeakOf(Between(heard, 0.2, 0.26)), 0.3f, 0.005f);
  EXPECT_NEAR(PeakOf(Between(heard, 0.4, 0.46)), 0.15f, 0.005f);
  // A third echo is due at 0.6 s, inside the next stretch heard, unless switching off empties the
  // delay line.
  echo.SetEnabled(false);
  echo.SetEnabled(true);
  EXPECT_LT(PeakOf(Hear(0.3)), 1e-6f);
}

TEST_F(Filters, ChorusAddsLateCopiesThatWaverInPitch) {
  auto& chorus = Add<AudioChorusFilter>();
  chorus.DryMix = chorus.WetMix2 = chorus.WetMix3 = 0;
  chorus.WetMix1 = 1;
  chorus.Delay = 50;
  chorus.Rate = 0.2f;
  chorus.Depth = 0.5f;
  Play(Sine(4000));
  const Sound heard = Hear(0.12);
  EXPECT_LT(PeakOf(Between(heard, 0, 0.05)), 1e-6f);
  // The delay swings by half of 50 ms, 0.025 s, at 0.2 Hz, so it grows by at most 0.025 * 2 pi *
  // 0.2 = 0.031 s a second. The copy therefore sounds about 3% low, near 3874 Hz.
  const double delayGrowth = 0.025 * FullTurn * 0.2;
  EXPECT_GT(LevelAt(Between(heard, 0.07, 0.12), 4000 * (1 - delayGrowth)).Left, 0.45f);
}

TEST_F(Filters, ReverbDiesInItsDecayTimeAndTheHighsByTheirRatio) {
  auto& reverb = Add<AudioReverbFilter>();
  reverb.DryLevel = reverb.ReflectionsLevel = -10000;
  reverb.Room = 0;
  reverb.DecayTime = 1.2f;
  reverb.DecayHFRatio = 0.5f;
  reverb.ReflectionsDelay = reverb.ReverbDelay = 0.05f;
  // The two windows lie half a second apart. A fall of 60 decibels in 1.2 s makes 25 in that time;
  // at half the decay time, for the highs, it makes 50. The two delays of 0.05 s add up to the
  // silence before 0.1 s.
  const auto fallInHalfASecond = [&](double frequency) {
    reverb.SetEnabled(false);
    reverb.SetEnabled(true);
    Play(Sine(frequency, 0.01));
    const Sound heard = Hear(0.9);
    EXPECT_LT(PeakOf(Between(heard, 0.02, 0.1)), 1e-4f);
    return DecibelsOfGain(PeakOf(Between(heard, 0.2, 0.4)) / PeakOf(Between(heard, 0.7, 0.9)));
  };
  EXPECT_NEAR(fallInHalfASecond(300), 25, 4);
  EXPECT_NEAR(fallInHalfASecond(5000), 50, 8);
}

TEST_F(Filters, SurviveAnySetting) {
  const std::vector<AudioFilter*> filters{&Add<AudioChorusFilter>(),  &Add<AudioDistortionFilter>(),
                                          &Add<AudioEchoFilter>(),    &Add<AudioReverbFilter>(),
                                          &Add<AudioLowPassFilter>(), &Add<AudioHighPassFilter>()};
  _source->SetLoops(true);
  Play(Sine(400));
  // The values go straight into the float fields by reflection, so no setter can refuse them. The
  // harmless 1 comes last and shows that sound recovers after NAN. A NAN sample fails the check
  // too, as it compares false.
  for (const float value : {1e30f, -1e30f, 0.f, NAN, 1.f}) {
    for (AudioFilter* filter : filters)
      for (const FieldInfo& field : filter->RunTimeType()->Fields)
        if (field.Value == &ValueTypeOf<float>) *static_cast<float*>(field.In(AddressOf(*filter))) = value;
    const Sound heard = Hear(0.1);
    EXPECT_TRUE(std::all_of(heard.begin(), heard.end(), [](StereoFrame frame) { return std::abs(frame.Left) < 1; }))
        << value;
  }
  // Shows that the loop above really reached the fields: 1 was the last value written.
  EXPECT_EQ(_source->GetComponent<AudioEchoFilter>()->Delay, 1);
}

TEST_F(Filters, TwoSourcesOfOneObjectAreFilteredApart) {
  Add<AudioLowPassFilter>().CutoffFrequency = 1000;
  auto& second = Add<AudioSource>();
  second.SetClip(Sine(7000, 1));
  second.Volume = 0.1f;
  second.Play();
  EXPECT_NEAR(GainAt(100), 1, 0.02f);
  // The second source is cut as well: seven times the cutoff leaves about 1/49 of 0.05, or 0.001.
  EXPECT_LT(HearLevel(7000).Left, 0.002f);
}

}  // namespace
}  // namespace Platform
