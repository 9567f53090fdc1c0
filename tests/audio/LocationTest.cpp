/*
 * Checks how an audio location shares out a fixed pool of sources and what that means for the
 * playables made through it. A playable takes a source when it is created, not when it plays, so a
 * full pool already shows at creation. The tests then change the location's config, end its life
 * or pause the manager, and compare what is heard with the source and registry counts. Error lines
 * are taken out of the log as they are checked, so each check sees just the lines since the last
 * one.
 */
#include "AudioEngineFixture.h"
#include "audio/playables/AudioPlayableFactory.h"
#include "platform/audio/AudioFilters.h"

namespace Tevo::Components::Audio {
namespace {

using namespace testing;
using Location = AudioEngineFixture;

TEST_F(Location, HandsOutItsLowestFreeSourceAndNeverGrows) {
  AudioLocation& yard = *NewLocation(2);
  AudioSource* first = yard.TakeAvailableAudioSource();
  EXPECT_EQ(first->Owner()->Path(), "CreatedAudioLocation_Yard/AudioLocations/AudioLocation_Yard/AudioSource_0");
  EXPECT_EQ(yard.GetAudioSourceIndex(yard.TakeAvailableAudioSource()), 1);
  // Both sources, index 0 and 1, are out by now, so the third request gets null and no third
  // source is made.
  EXPECT_EQ(yard.TakeAvailableAudioSource(), nullptr);
  EXPECT_EQ(yard.ValidateAudioSource(nullptr), nullptr);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Yard.TakeAvailableAudioSource() Fail. "),
                                              HasSubstr("Yard.MaxConcurrentAudio=2.")));
  EXPECT_EQ(yard.AudioSourcesTakenErrorCount(), 1);

  EXPECT_FALSE(yard.FreeAvailableAudioSource(NewSource(nullptr)));
  EXPECT_TRUE(yard.FreeAvailableAudioSource(first));
  // Index 1 is still taken, yet validation returns it because it is preferred. The take that
  // follows gets index 0, so validating did not use up the free source.
  SwitchOn(yard.PreferredAudioSourceIndex, 1);
  EXPECT_EQ(yard.GetAudioSourceIndex(yard.ValidateAudioSource(nullptr)), 1);
  EXPECT_EQ(yard.TakeAvailableAudioSource(), first);

  // Disabling gives back all sources, including the two still out. It also hides the location from
  // lookups by type while leaving it registered.
  yard.SetEnabled(false);
  EXPECT_EQ(yard.AvailableAudioSourceCount(), 2);
  EXPECT_EQ(SceneObject::Create()->AddComponent<AudioLocation>()->AvailableAudioSourceCount(), -1);
  EXPECT_FALSE(Manager().HasAudioLocationByType(yard.AudioLocationConfig()));
  EXPECT_TRUE(Manager().HasRegisteredAudioLocation(&yard));
}

TEST_F(Location, ASampleWithoutASourceIsMadeButStaysSilent) {
  AudioLocation& yard = *NewLocation(1);
  // Uses up the only source, so the sample below is created without one. The failure is logged at
  // creation, and again when it is asked to play.
  yard.TakeAvailableAudioSource();
  const auto sample = yard.CreateNewAudioPlayable(Tone(400, 1));
  EXPECT_THAT(Lines.TakeErrors(), SizeIs(2));
  sample->Play();
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("AudioSample 400+Yard stopped because AudioSourceValid=False")));
  EXPECT_THAT(Sounding(), IsEmpty());

  EXPECT_EQ(AudioPlayableFactory::CreateNewAudioPlayable(nullptr, &yard, nullptr, true, nullptr, nullptr), nullptr);
  EXPECT_EQ(AudioPlayableFactory::FindOrCreateNewAudioPlayable(Tone(400, 1), nullptr, nullptr, true, nullptr, nullptr),
            nullptr);
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(HasSubstr("audioAsset cannot be null"), HasSubstr("audioLocation cannot be")));
}

TEST_F(Location, FindsThePlayableThatItHasMadeBefore) {
  AudioAsset* tone = Tone(400, 1);
  const auto first = Here().FindOrCreateNewAudioPlayable(tone);
  EXPECT_EQ(Here().FindOrCreateNewAudioPlayable(tone), first);
  // The lookup is per location: the same asset elsewhere yields a different playable, and its
  // source is not counted here.
  EXPECT_NE(NewLocation(1)->FindOrCreateNewAudioPlayable(tone), first);
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 1);
}

TEST_F(Location, ASamplesOwnGroupOutlastsARefreshButNotTheSample) {
  // -20 dB is a factor of 0.1, so a tone of level 0.5 is heard at 0.05. Once the sample is
  // disposed, the next one must be back at 0.5, without the group.
  auto* quiet = CreateAsset<AudioMixerGroup>("Quiet", [](AudioMixerGroup& group) { group.Volume = -20; });
  const auto routed = Here().CreateNewAudioPlayable(Tone(400, 1), nullptr, quiet);
  Here().Refresh();
  routed->Play();
  EXPECT_NEAR(HearLevel().Left, 0.05, 0.002);
  routed->Dispose();
  Make(Tone(400, 1))->Play();
  EXPECT_NEAR(HearLevel().Left, 0.5, 0.005);
}

TEST_F(Location, AnEditOfItsConfigPlacesAndFiltersWhatIsSounding) {
  AudioLocationConfig& config = *Here().AudioLocationConfig();
  AudioFilterSettings& filters = config.AudioFilterSettings;
  const auto sample = Make(Tone(400, 3));
  sample->Play();
  filters.AudioHighPassFilterSetting.IsEnabled = true;
  config.HandleFieldsChanged();
  // The repeated call must reuse the filter component that the first one added, hence the check
  // for exactly one.
  config.HandleFieldsChanged();
  EXPECT_LT(HearLevel().Left, 0.01f);
  EXPECT_THAT(sample->AudioSourceCurrent()->Owner()->GetComponents<AudioFilter>(), SizeIs(1));

  // Without this reset the high-pass filter would keep the tone inaudible and the panning could
  // not be measured.
  filters.Reset();
  config.AudioDimension = AudioDimension::_Custom;
  config.StereoPan = 1;
  config.HandleFieldsChanged();
  const StereoFrame panned = HearLevel();
  EXPECT_LT(panned.Left, 0.01f);
  EXPECT_GT(panned.Right, 0.4f);

  // Unlike _Custom, this dimension overwrites the pan and blend. Values out of range are corrected
  // in the config itself: 60000 becomes 50000, and a cutoff of 5 becomes 10 for the high-pass but
  // stays 5 for the low-pass.
  config.AudioDimension = AudioDimension::_3D;
  config.MaxDistance = 60000;
  filters.AudioReverbFilterSetting.RoomLF = -20000;
  filters.AudioHighPassFilterSetting.CutoffFrequency = filters.AudioLowPassFilterSetting.CutoffFrequency = 5;
  config.HandleFieldsChanged();
  EXPECT_THAT(std::tuple(config.StereoPan, config.SpatialBlend, config.MaxDistance), FieldsAre(0, 0.9f, 50000));
  EXPECT_EQ(filters.AudioReverbFilterSetting.RoomLF, -10000);
  EXPECT_EQ(filters.AudioHighPassFilterSetting.CutoffFrequency, 10);
  EXPECT_EQ(filters.AudioLowPassFilterSetting.CutoffFrequency, 5);
  EXPECT_EQ(filters.AudioChorusFilterSetting.Rate, 0.8f);
}

TEST_F(Location, PlayablesEndWithIt) {
  const Handle yard =
      AudioLocation::CreateTempAudioLocationObject(Here().AudioLocationConfig(), {1, 2, 3}, 0.3f, nullptr);
  const auto track = yard->CreateNewAudioPlayable(AudioTrackAsset::CreateAudioTrackAsset({Tone(400, 2)}));
  track->Play();
  EXPECT_THAT(Sounding(), ElementsAre(400));
  // The location's 0.3 s run out long before the 2 s tone does, so the silence comes from the
  // location's end.
  Hear(0.3);
  EXPECT_THAT(Sounding(), IsEmpty());
  EXPECT_FALSE(yard);
  EXPECT_TRUE(track->IsDisposed());
  EXPECT_EQ(Manager().RegisteredAudioPlayablesCount(), 0);
  EXPECT_FALSE(Manager().HasRegisteredAudioLocation(1));
}

TEST_F(Location, TheManagersPauseHoldsOnlyWhatIsSoundingWhereThatIsWanted) {
  const auto held = Make(AudioCompositionAsset::CreateAudioCompositionAsset({Tone(400, 2)}));
  const auto idle = Make(Tone(800, 2));
  held->SetVolume(0.5f);
  held->Play();
  NewLocation(1, PauseBehavior::NoAutoPause)->CreateNewAudioPlayable(Tone(600, 0.2))->Play();
  Manager().SetIsPaused(true);
  // Pausing twice must still be undone by a single resume.
  Manager().SetIsPaused(true);
  EXPECT_THAT(Sounding(), ElementsAre(600));
  Hear(0.2);
  Manager().SetIsPaused(false);
  // A pause set before playing would hold this call, so hearing 800 shows that the idle sample was
  // left out of the manager's pause.
  idle->Play();
  EXPECT_THAT(Sounding(), ElementsAre(400, 800));

  Manager().SetEnabled(false);
  Manager().SetEnabled(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  EXPECT_TRUE(held->IsDisposed());
  EXPECT_EQ(Manager().RegisteredAudioLocationCount(), 0);
  EXPECT_TRUE(Manager().HasDefaultAudioLocation());
}

}  // namespace
}  // namespace Tevo::Components::Audio
