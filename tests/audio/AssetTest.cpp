/*
 * Checks the numbers that audio assets work out before anything is played: clamped settings,
 * lengths in bars, envelopes, and the durations and loop points of samples and containers. Most
 * tests set fields directly and then call OnChanged or HandleFieldsChanged, because clamping and
 * derived values are brought up to date there. The last test takes the other way in and loads its
 * assets from JSON content.
 */
#include "AudioEngineFixture.h"
#include "platform/content/Resources.h"

namespace Tevo::Components::Audio {
namespace {

using namespace testing;
using Assets = AudioEngineFixture;

TEST(Settings, AreClampedAndAClonePlaysOnceButSharesTheDelays) {
  PlayAudioSettings play;
  play.Volume = 1.7f;
  play.Pitch = 0;
  play.Loop.Initialize(25, true, "");
  play.DelayBeforePlay->SetValue(-3);
  play.DelayBeforeLoop->SetValue(-12);
  play.OnChanged();
  // Each value ends at its nearest bound: 1.7 becomes 1, pitch 0 becomes 0.1, 25 loops become 10,
  // and the delays of -3 and -12 become 0 and -10.
  EXPECT_THAT(std::tuple(play.Volume, play.Pitch, play.Loop.Value(), play.DelayBeforePlay->Value(),
                         play.DelayBeforeLoop->Value()),
              FieldsAre(1, 0.1f, 10, 0, -10));

  const auto clone = play.Clone();
  // Set after cloning, yet the clone sees the 2, because both hold the same delay object. Reset
  // gives play a new one, so the clone keeps its 2 while play returns to 0.
  play.DelayBeforePlay->SetValue(2);
  play.Reset();
  EXPECT_THAT(std::tuple(clone->Loop.Value(), clone->Loop.IsEnabled, clone->DelayBeforePlay->Value()),
              FieldsAre(10, false, 2));
  EXPECT_EQ(play.DelayBeforePlay->Value(), 0);

  StopAudioSettings stop;
  stop.Release->SetValue(3);
  stop.OnChanged();
  EXPECT_EQ(stop.Release->Value(), 2);
}

TEST(MusicTiming, GivesTheLengthOfItsBars) {
  const struct {
    float BPM;
    int Upper, Lower, Bars;
    float Seconds;
  } cases[] = {{120, 4, 4, 4, 8}, {90, 3, 4, 2, 4}, {120, 6, 8, 1, 1.5f}, {300, 0, 32, 0, 0.075f}};
  for (const auto& row : cases) {
    MusicMeta meta{.BPM = row.BPM, .Bars = row.Bars, .TimeSignature = {row.Lower, row.Upper}};
    meta.OnChanged();
    EXPECT_FLOAT_EQ(meta.MetaLoopPoint, row.Seconds);
  }
  // An overridable loop point is left as typed and not computed from the bars.
  MusicMeta typed{.MetaLoopPointIsOverridable = true, .MetaLoopPoint = 5.5f};
  typed.OnChanged();
  EXPECT_EQ(typed.MetaLoopPoint, 5.5f);
}

TEST(Envelope, TheHoldGivesWayFirstAndTheAttackBeginsBeforeZero) {
  Envelope envelope{.Attack = 0.5f, .Hold = 0.8f, .Decay = 0.5f};
  // The parts add up to 1.8 in a length of 1, so the hold drops from 0.8 to 0. The decay then runs
  // from 0.5 to 1 and is half done at 0.75.
  envelope.OnChanged(1, 0, 0, 0);
  EXPECT_THAT(envelope, FieldsAre(_, _, 0.5f, 0, 0.5f));
  EXPECT_EQ(envelope.GetState(-1), EnvelopState::Attack);
  EXPECT_FLOAT_EQ(envelope.GetStatePercentage(0.75f), 0.5f);
  EXPECT_EQ(Envelope{.Hold = 1}.GetState(0), EnvelopState::Hold);

  Envelope slow{.Attack = 0.6f};
  PitchAttackValidator validator;
  EXPECT_FALSE(validator.IsValid(&slow));
  EXPECT_TRUE(validator.IsValid(validator.Validate(&slow)));
}

TEST_F(Assets, ASamplesLoopPointFollowsPitchDelayAndMusic) {
  AudioSampleAsset* asset = Tone(400, 2, [](auto& made) { made.PlayAudioSettings.Pitch = 2; });
  EXPECT_FALSE(asset->Envelopes.IsEnabled);
  EXPECT_THAT(asset->Info(), FieldsAre(2, 1, FloatNear(1, 1e-5f), 1, 1, 0, 1));
  // Two seconds at pitch 2 last 1 s, and the delay makes that 1.5 s. The two bars come to 4 s,
  // which becomes the loop point and lies beyond the end of the sound.
  SwitchOn(*asset->PlayAudioSettings.DelayBeforeLoop, 0.5f);
  asset->MusicMeta.IsEnabled = true;
  asset->MusicMeta.Bars = 2;
  asset->OnChanged();
  EXPECT_THAT(asset->Info(), FieldsAre(2, 1, _, 1, 1.5f, 4, 4));
  EXPECT_FALSE(asset->WillReachLoopPointBeforeWavDuration());
  asset->SetAudioClip(nullptr);
  // Without a clip the duration is -1, which cannot be confused with a very short sound.
  EXPECT_EQ(asset->Duration(), -1);
  EXPECT_EQ(AudioConstants::GetAudioAssetShortName(*asset), "Sample");
}

TEST_F(Assets, ContainersAddUpOrTakeTheLongest) {
  AudioSampleAsset* longer = Tone(600, 2, [](auto& made) { made.MusicMeta.IsEnabled = true; });
  const std::vector<AudioAsset*> children = {Tone(400, 1), longer, nullptr};
  const AudioAsset* track = AudioTrackAsset::CreateAudioTrackAsset(children);
  const AudioAsset* composition = AudioCompositionAsset::CreateAudioCompositionAsset(children);
  const AudioAsset* variation = AudioVariationAsset::CreateAudioVariationAsset(children, VariationType::ChooseAny);
  const auto durations = [&] { return std::array{track->Duration(), composition->Duration(), variation->Duration()}; };
  // The track plays its children in turn, 1 + 2 = 3 s; the other two take the longest, 2 s. The
  // null child adds no length but is one of the three in the summary.
  EXPECT_THAT(durations(), ElementsAre(3, 2, 2));
  EXPECT_EQ(track->Summary(), "Warning: 1 of 3 use Meta.");
  EXPECT_EQ(track->AudioSourceCountRequired(), 2);

  longer->SetAudioClip(Sine(600, 0.5));
  longer->HandleFieldsChanged();
  // After the edit the track has 1 + 0.5 s and the composition 1 s, while the variation still
  // reports 2 s.
  EXPECT_THAT(durations(), ElementsAre(1.5f, 1, 2));
}

TEST_F(Assets, ContentKeepsItsSettingsUnlessItNamesAnotherLengthOfClip) {
  Resources::Add("Hum", *Sine(400, 2));
  // "Stale" records a length of 3 s but its clip has 2 s, so its settings are dropped and its loop
  // is off. "Fresh" keeps its own, with 25 loops clamped to 10.
  Harness::AddResource("Sounds", R"({"type": "AudioSampleAsset", "assets": [
    {"name": "Fresh", "audioClip": "@Hum", "playAudioSettings": {"loop": 25, "delayBeforePlay": 0.5},
     "envelopes": {"Volume": {"attack": 0.2, "hold": 0.3, "decay": 0.5}}},
    {"name": "Stale", "audioClip": "@Hum", "durationOriginal": 3, "playAudioSettings": {"loop": 2}},
    {"name": "Both", "type": "AudioTrackAsset", "audioAssetEntries": ["@Fresh", "@Stale"], "loop": -7}]})");
  const Handle both = Resources::Load<AudioTrackAsset>("Both");
  const auto& fresh = *both->AudioAssetEntries[0].AudioAsset.As<AudioSampleAsset>();
  const auto& stale = *both->AudioAssetEntries[1].AudioAsset.As<AudioSampleAsset>();
  EXPECT_EQ(fresh.PlayAudioSettings.Loop.Value(), 10);
  EXPECT_EQ(SecondsOf(fresh.PlayAudioSettings.DelayBeforePlay), 0.5f);
  EXPECT_FLOAT_EQ(fresh.LoopPoint(), 1);
  EXPECT_FALSE(stale.PlayAudioSettings.Loop.IsEnabled);
  // The envelope limits "Fresh" to 0.2 + 0.3 + 0.5 = 1 s, and "Stale" adds its full 2 s. The
  // track's negative loop count means endless, so even after 100 loops another is allowed.
  EXPECT_FLOAT_EQ(both->LoopPoint(), 3);
  EXPECT_TRUE(AllowsAnotherLoop(both->Loop, 100));
}

}  // namespace
}  // namespace Tevo::Components::Audio
