/*
 * Listens to compositions, tracks, variations and batches as they play and compares the mix and
 * the list of started clips with what each kind of container promises. A composition plays its
 * children together, a track one after another, and a variation one chosen child at a time. The
 * tests build a container from tones of different frequencies, play it, let time pass and then ask
 * which tones sound. Every look at the sound takes time itself, so the seconds in a test add up
 * over its calls to Hear, Sounding and StepSeconds.
 */
#include <set>

#include "AudioEngineFixture.h"
#include "audio/playables/AudioComposition.h"
#include "audio/playables/AudioPlayableBatch.h"
#include "audio/playables/AudioTrack.h"
#include "audio/playables/AudioVariation.h"

namespace Tevo::Components::Audio {
namespace {

using namespace testing;

class Container : public AudioEngineFixture {
 protected:
  // The frequencies are the three that Sounding looks for, in the order in which it lists them.
  static std::vector<AudioAsset*> Three(double seconds) {
    return {Tone(400, seconds), Tone(600, seconds), Tone(800, seconds)};
  }
  static auto Composition(const std::vector<AudioAsset*>& children) {
    return Make<AudioComposition>(AudioCompositionAsset::CreateAudioCompositionAsset(children));
  }
  static auto Track(const std::vector<AudioAsset*>& children) {
    return Make<AudioTrack>(AudioTrackAsset::CreateAudioTrackAsset(children));
  }
  static auto Variation(const std::vector<AudioAsset*>& children, VariationType type) {
    return Make<AudioVariation>(AudioVariationAsset::CreateAudioVariationAsset(children, type));
  }
  // The release of 0.4 s is long enough to be caught half way, which shows whether stopping a
  // container fades its child.
  static AudioSampleAsset* FadingTone(int frequency) {
    return Tone(frequency, 2, [](auto& asset) { SwitchOn(*asset.StopAudioSettings.Release, 0.4f); });
  }

  // Leaves 0.1 s between plays. Children must be shorter than that, so that each Play finds the
  // last one finished.
  std::vector<std::string> PlayRepeatedly(AudioPlayable& playable, int times) {
    for (int time = 0; time < times; ++time) {
      playable.Play();
      StepSeconds(0.1);
    }
    return Started();
  }
};

TEST_F(Container, ACompositionPlaysAllAtItsVolumeAndPitchUntilTheLongestEnds) {
  const auto composition = Composition({Tone(200, 0.3), Tone(300, 0.6)});
  composition->SetVolume(0.5f);
  composition->Play();
  // A second Play while the first is running starts nothing, as the two clips in the list show.
  composition->Play();
  const Harness::Sound sound = Hear(0.8);
  EXPECT_THAT(Started(), ElementsAre("200", "300"));
  // A tone has a level of 0.5, and the composition's volume halves it to 0.25. The first tone ends
  // at 0.3 s without ending the other.
  EXPECT_NEAR(Level(sound, 200, 0, 0.3), 0.25, 0.01);
  EXPECT_NEAR(Level(sound, 200, 0.35, 0.55), 0, 0.01);
  EXPECT_NEAR(Level(sound, 300, 0.35, 0.55), 0.25, 0.01);
  EXPECT_TRUE(composition->HasFinished());

  // Doubling the pitch turns 200 and 300 Hz into 400 and 600, which Sounding can recognise.
  composition->SetPitch(2);
  composition->Play();
  EXPECT_THAT(Sounding(), ElementsAre(400, 600));
}

TEST_F(Container, ANewSoloMutesAllOthersAndItsEndBringsThemBack) {
  const auto composition = Composition(Three(2));
  const auto& layers = composition->AudioPlayables();
  composition->SetVolume(0.5f);
  composition->Play();
  layers[1]->SetIsSolo(true);
  EXPECT_THAT(Sounding(), ElementsAre(600));
  // The new solo takes over from the old one, so switching it off below leaves no solo and all
  // three layers return.
  layers[2]->SetIsSolo(true);
  EXPECT_THAT(Sounding(), ElementsAre(800));
  EXPECT_FALSE(layers[1]->IsSolo());
  layers[2]->SetIsSolo(false);
  EXPECT_THAT(Sounding(), ElementsAre(400, 600, 800));
  composition->SetIsMuted(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  composition->SetIsMuted(false);
  // Unmuting brings back the volume of 0.5 set at the start, not full volume.
  EXPECT_NEAR(HearLevel(600).Left, 0.25, 0.01);
}

TEST_F(Container, ACompositionLoopsAtItsLastChildOrAtItsBarLine) {
  const auto byChildren = Composition({Tone(400, 0.1), Tone(600, 0.2)});
  // A loop of 1 means one repeat after the first pass. Two passes of 0.2 s are over well before
  // 0.6 s.
  SwitchOn(byChildren->AudioContainerAsset()->Loop, 1);
  byChildren->Play();
  StepSeconds(0.6);
  EXPECT_THAT(Started(), ElementsAre("400", "600", "400", "600"));
  EXPECT_TRUE(byChildren->HasFinished());

  const auto byBars = Composition({Tone(400, 1), Tone(600, 0.2)});
  AudioContainerAsset& asset = *byBars->AudioContainerAsset();
  asset.MusicMeta.IsEnabled = true;
  // One bar of one beat lasts 0.5 s here. The first child is longer and the second shorter than
  // that, yet both start again exactly at the bar line.
  asset.MusicMeta.Bars = asset.MusicMeta.TimeSignature.Upper = 1;
  SwitchOn(asset.Loop, -1);
  asset.OnChanged();
  byBars->Play();
  StepSeconds(0.56);
  const std::vector<PlayedSound> played = AudioRecorder::Current().TakePlayed();
  ASSERT_THAT(played, SizeIs(4));
  EXPECT_NEAR(played[2].Time - played[0].Time, 0.5, 1e-6);
  EXPECT_NEAR(played[3].Time - played[1].Time, 0.5, 1e-6);
}

TEST_F(Container, WhatFollowsInATrackOrALoopIsJoinedOnTheSample) {
  const auto loopingTrack = Track({Piece(0, 0.12), Piece(0.12, 0.3), Piece(0.3, 0.5)});
  // Looping leaves no seam either, because 0.5 s hold 200 whole periods of 400 Hz.
  SwitchOn(loopingTrack->AudioContainerAsset()->Loop, -1);
  // The joins pass through other containers here. The variation's two children are alike, so the
  // sound does not depend on its choice.
  const auto nested =
      Track({Piece(0, 0.12), AudioCompositionAsset::CreateAudioCompositionAsset({Piece(0.12, 0.3)}),
             AudioVariationAsset::CreateAudioVariationAsset({Piece(0.3, 1), Piece(0.3, 1)}, VariationType::ChooseAny)});
  // The clip begins with 0.1 s of noise, and Start skips it. Each repeat must return to Start as
  // well, or the noise would be heard as a sharp kink.
  const auto withInPoint = Make(Piece(
      0, 0.25,
      [](auto& asset) {
        asset.Start = 0.1f;
        SwitchOn(asset.PlayAudioSettings.Loop, -1);
      },
      0.1));
  for (const std::shared_ptr<AudioPlayable>& playable :
       std::initializer_list<std::shared_ptr<AudioPlayable>>{loopingTrack, nested, withInPoint}) {
    playable->Play();
    // The first hundredth of a second is left out, since the start of the sound out of silence is
    // not a join.
    EXPECT_LT(Harness::SharpestKink(Harness::Between(Hear(0.95), 0.01, 0.95)), 0.002f) << playable->ToString();
    playable->Stop(false);
    Hear(0.3);
  }
}

TEST_F(Container, WhatWasAboutToFollowWaitsForAPauseAndDoesNotOutliveAStop) {
  const auto track = Track({Tone(400, 0.3), Tone(600, 0.3)});
  track->Play();
  // At 0.26 s the second tone is due in 0.04 s. After the pause, those 0.04 s of the first tone
  // must still be played before the second begins.
  Hear(0.26);
  track->SetIsPaused(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  track->SetIsPaused(false);
  const Harness::Sound sound = Hear(0.26);
  EXPECT_NEAR(Level(sound, 400, 0.005, 0.04), 0.5, 0.02);
  EXPECT_NEAR(Level(sound, 600, 0.045, 0.25), 0.5, 0.02);

  // The plus signs turn both lambdas into function pointers of one type, which the list requires.
  // Dispose stands last, because each round begins by playing the track again.
  for (const auto end :
       {+[](AudioPlayable& playable) { playable.Stop(); }, +[](AudioPlayable& playable) { playable.Dispose(); }}) {
    track->Play();
    Hear(0.26);
    end(*track);
    // The window runs past 0.3 s, the moment when the second tone would have started.
    EXPECT_THAT(Sounding(), IsEmpty());
  }
}

TEST_F(Container, APausedCompositionResumesOnlyTheLayersThatWereSounding) {
  const auto composition = Composition({Tone(400, 2), Tone(600, 0.1)});
  composition->Play();
  // The layer of 0.1 s has ended by now and must not be revived by resuming.
  Hear(0.3);
  for (int pause = 0; pause < 2; ++pause) {
    composition->SetIsPaused(true);
    EXPECT_THAT(Sounding(), IsEmpty());
    composition->SetIsPaused(false);
    EXPECT_THAT(Sounding(), ElementsAre(400));
  }
  // The 0.3 s at the start and twice 0.1 s after resuming; the time spent in pauses does not
  // count.
  EXPECT_NEAR(composition->TimeCurrent(), 0.5, 0.03);
}

TEST_F(Container, ATrackPlaysItsChildrenInOrderEveryTime) {
  const auto track = Track(Three(0.2));
  for (int play = 0; play < 2; ++play) {
    track->Play();
    const Harness::Sound sound = Hear(0.8);
    EXPECT_NEAR(Level(sound, 400, 0.05, 0.2), 0.5, 0.01);
    EXPECT_NEAR(Level(sound, 600, 0.25, 0.4), 0.5, 0.01);
    EXPECT_NEAR(Level(sound, 800, 0.45, 0.6), 0.5, 0.01);
    EXPECT_THAT(Started(), ElementsAre("400", "600", "800"));
    EXPECT_TRUE(track->HasFinished());
  }
  SwitchOn(track->AudioContainerAsset()->Loop, 1);
  track->Play();
  StepSeconds(1.6);
  EXPECT_THAT(Started(), ElementsAre("400", "600", "800", "400", "600", "800"));
}

TEST_F(Container, ATrackSkipsBetweenLoopingChildrenAndPauses) {
  std::vector<AudioAsset*> loops;
  for (const int frequency : {400, 600, 800})
    loops.push_back(Tone(frequency, 0.2, [](auto& asset) { SwitchOn(asset.PlayAudioSettings.Loop, -1); }));
  const auto track = Track(loops);
  track->Play();
  Hear(0.7);
  // An endless child holds the track: after 0.7 s the first tone of 0.2 s is still repeating.
  EXPECT_THAT(Sounding(), ElementsAre(400));
  track->SkipNext();
  EXPECT_THAT(Sounding(), ElementsAre(600));
  // An index past the end is taken as the last child. That child is number 2, so skipping to 2
  // afterwards throws, as it is already playing.
  track->SkipTo(7);
  EXPECT_THAT(Sounding(), ElementsAre(800));
  EXPECT_THROW(track->SkipTo(2), InvalidOperationError);
  track->SkipPrevious();
  track->SetIsPaused(true);
  EXPECT_THAT(Sounding(), IsEmpty());
  track->SetIsPaused(false);
  EXPECT_THAT(Sounding(), ElementsAre(600));
}

TEST_F(Container, OnlyAVariationFadesWhenItIsStoppedAndNoneStartsAgainByItself) {
  const auto track = Track({FadingTone(400), FadingTone(600)});
  // An endless loop makes this the hard case: a stopped track must not take its stop for the end
  // of a pass and begin again.
  SwitchOn(track->AudioContainerAsset()->Loop, -1);
  const std::pair<std::shared_ptr<AudioPlayable>, float> cases[] = {
      {Composition({FadingTone(400)}), 0},
      {track, 0},
      {Variation({FadingTone(400)}, VariationType::ChooseNext), 0.25f}};
  for (const auto& [container, halfWay] : cases) {
    container->Play();
    Hear(0.1);
    container->Stop();
    const Harness::Sound sound = Hear(1);
    // Half way through the release the variation is at 0.25, half of its level, while the others
    // are already silent.
    EXPECT_NEAR(Level(sound, 400, 0.2, 0.24), halfWay, 0.02) << container->ToString();
    EXPECT_LT(Harness::PeakOf(Harness::Between(sound, 0.5, 1)), 0.001f) << container->ToString();
  }
}

TEST_F(Container, AVariationChoosesByItsRule) {
  const auto inOrder = Variation(Three(0.04), VariationType::ChooseNext);
  // Choosing the next stays on the last child once it is reached.
  EXPECT_THAT(PlayRepeatedly(*inOrder, 5), ElementsAre("400", "600", "800", "800", "800"));
  AudioVariationAsset& asset = *inOrder->AudioVariationAsset();
  const auto choices = [&](VariationType type, int plays) {
    // The change of rule takes effect through HandleFieldsChanged, which also makes the choice
    // begin anew.
    asset.VariationType = type;
    asset.HandleFieldsChanged();
    return PlayRepeatedly(*inOrder, plays);
  };
  const auto repeats = [](const auto& played) {
    return std::adjacent_find(played.begin(), played.end()) != played.end();
  };

  EXPECT_THAT(choices(VariationType::ChooseNextWrap, 5), ElementsAre("400", "600", "800", "400", "600"));
  // If the choice is even among three, 40 plays without any repeat have a chance of about one in
  // seven million.
  EXPECT_TRUE(repeats(choices(VariationType::ChooseAny, 40)));
  const auto neverTwice = choices(VariationType::ChooseAnyWithoutRepeatPrevious, 30);
  EXPECT_FALSE(repeats(neverTwice));
  // The first child counts as the previous one before anything has been played, so it cannot be
  // the first choice.
  EXPECT_NE(neverTwice[0], "400");
  const auto dealt = choices(VariationType::ChooseAnyWithoutRepeatAny, 30);
  EXPECT_FALSE(repeats(dealt));
  ASSERT_THAT(dealt, SizeIs(30));
  // Each group of three plays has every child once, as if dealt from a deck. The check for repeats
  // above also covers the seam between two deals.
  for (auto round = dealt.begin(); round != dealt.end(); round += 3) EXPECT_THAT(std::set(round, round + 3), SizeIs(3));
  // Several changes of rule later, the variation still holds one source for each of its three
  // children.
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 3);
}

TEST_F(Container, AVariationLoopsThroughItsChildrenAndKeepsOneOverPauses) {
  const auto variation = Variation(Three(0.5), VariationType::ChooseNextWrap);
  // Two repeats make three passes of 0.5 s, and each pass moves on to the next child.
  SwitchOn(variation->AudioContainerAsset()->Loop, 2);
  variation->Play();
  StepSeconds(1.8);
  EXPECT_THAT(Started(), ElementsAre("400", "600", "800"));
  EXPECT_TRUE(variation->HasFinished());

  variation->Play();
  // Resuming continues the chosen child. Only a new Play, as after the Stop below, moves on to the
  // next.
  for (int pause = 0; pause < 2; ++pause) {
    variation->SetIsPaused(true);
    Hear(0.1);
    EXPECT_THAT(Sounding(), IsEmpty());
    variation->SetIsPaused(false);
    EXPECT_THAT(Sounding(), ElementsAre(400));
  }

  variation->Stop();
  variation->Play();
  EXPECT_THAT(Sounding(), ElementsAre(600));
  EXPECT_TRUE(variation->IsPlaying());
}

TEST_F(Container, ContainersNestAndAnEditOfAChildRebuildsThem) {
  AudioSampleAsset* first = Tone(400, 0.2);
  const auto track =
      Track({first, AudioCompositionAsset::CreateAudioCompositionAsset({Tone(600, 0.2), Tone(800, 0.2)})});
  first->SetAudioClip(Sine(400, 0.5));
  // Lengthening the child reaches the playable already built on it: the track's loop point becomes
  // 0.5 + 0.2 s, and three sources are taken as before.
  first->HandleFieldsChanged();
  EXPECT_FLOAT_EQ(track->AudioAsset()->LoopPoint(), 0.7f);
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 3);
  track->Play();
  Hear(0.3);
  // At 0.3 to 0.4 s the first tone still sounds. With its old length of 0.2 s, the composition
  // would be playing by now.
  EXPECT_THAT(Sounding(), ElementsAre(400));
  Hear(0.1);
  EXPECT_THAT(Sounding(), ElementsAre(600, 800));

  track->Dispose();
  EXPECT_THAT(Sounding(), IsEmpty());
  // Disposing the outer track is enough to unregister the nested playables and give back their
  // sources.
  EXPECT_EQ(Manager().RegisteredAudioPlayablesCount(), 0);
  EXPECT_EQ(Here().AudioSourcesTakenCurrent(), 0);
}

TEST_F(Container, ItHasAsManyChildrenAsThereAreSourcesAndRefusesToPlayWithoutAny) {
  AudioLocation* yard = NewLocation(2);
  AudioAsset* three = AudioCompositionAsset::CreateAudioCompositionAsset(Three(1));
  // Two sources serve the first two children. The third is left out with one error, and the rest
  // plays on.
  yard->CreateNewAudioPlayable(three)->Play();
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("AudioLocation=Yard has no AvailableAudioSource")));
  EXPECT_THAT(Started(), ElementsAre("400", "600"));

  Composition({})->Play();
  Track({})->Play();
  Variation({}, VariationType::ChooseAny)->Play();
  EXPECT_THAT(Lines.TakeErrors(), AllOf(SizeIs(3), Each(HasSubstr(".Play() FAILED"))));
}

TEST_F(Container, ABatchOverlapsASoundWithItselfAndItsVariationsGoOnFromOneAnother) {
  AudioPlayableBatch batch(Here(), Tone(400, 1, [](auto& asset) { asset.PlayAudioSettings.Volume = 0.5f; }), 3);
  for (int play = 0; play < 4; ++play) batch.Play();
  // Three copies sound together and the fourth Play adds nothing. The asset's volume of 0.5 is
  // heard as an eighth, 0.0625 of a tone's 0.5, unlike SetVolume, which halves the level.
  EXPECT_NEAR(HearLevel().Left, 3 * 0.0625, 0.005);
  EXPECT_FALSE(batch.CanPlay());
  batch.Stop();
  EXPECT_THAT(Sounding(), IsEmpty());

  // Each copy needs a source for both of its children, so four sources are enough for two of the
  // three copies asked for, and the third causes the error.
  AudioPlayableBatch steps(*NewLocation(4),
                           AudioVariationAsset::CreateAudioVariationAsset(
                               {Tone(600, 0.1), Tone(800, 0.1)}, VariationType::ChooseAnyWithoutRepeatPrevious),
                           3);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("Location has no free audio sources.")));
  // Discards the clips started by the first batch.
  Started();
  for (int round = 0; round < 2; ++round) {
    steps.Play();
    steps.Play();
    StepSeconds(0.2);
  }
  // Both copies play at once in each round, yet they share one memory of the last choice. With two
  // children and no repeats, that leaves strict alternation, beginning with the second child.
  EXPECT_THAT(Started(), ElementsAre("800", "600", "800", "600"));
}

}  // namespace
}  // namespace Tevo::Components::Audio
