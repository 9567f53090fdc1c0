/*
 * Checks synthesised sounds by measuring their samples. Clips come from the game's content or from
 * text written inside a test; SoundOf renders a clip completely, and the measurements of loudness,
 * peak, pitch level and sharpest kink work on that copy. Tests of the notation and of the loudness
 * measure itself need no engine and stand apart from the fixture.
 */
#include <gmock/gmock.h>

#include "art/ArtTypes.h"
#include "art/sound/Loudness.h"
#include "art/sound/Performance.h"
#include "art/sound/SynthEffect.h"
#include "art/sound/SynthSong.h"
#include "harness/Content.h"
#include "harness/EngineTest.h"
#include "harness/Hearing.h"
#include "platform/audio/mixing/SampleBuffer.h"
#include "platform/content/Resources.h"
#include "platform/storage/Files.h"

namespace Tevo::Art {
namespace {

using namespace Harness;
using testing::ElementsAre;
using testing::HasSubstr;

// Throws when the note cannot be parsed, so a misspelt note in a test does not pass as silence.
double Hertz(const char* note) { return ParsePitch(note).value(); }

Sound SoundOf(const AudioClip& clip) {
  SampleBuffer& samples = *clip.Samples();
  Sound sound(samples.Format().FrameCount);
  // Samples are rendered on demand, so they have to be filled up to the end before they are read.
  samples.FillUpTo(sound.size());
  for (std::size_t i = 0; i < sound.size(); ++i) sound[i] = samples.At(i);
  return sound;
}

/// The kink where the end meets the start, against the sharpest nearby: below 1 it cannot be heard.
float SeamOf(SoundView loop) {
  constexpr std::size_t Nearby = 2000;
  // The last two samples followed by the first two, as they are heard when the loop starts over.
  const Sound across{loop.rbegin()[1], loop.back(), loop[0], loop[1]};
  return SharpestKink(across) / std::max(SharpestKink(loop.first(Nearby)), SharpestKink(loop.last(Nearby)));
}

class Sounds : public EngineTest {
 protected:
  Sounds() {
    RegisterArtTypes();
    OpenGameContent();
  }

  template <class Clip = AudioClip>
  static Clip& Load(const std::string& name) {
    return *Resources::Load<Clip>("art/sound/" + name);
  }
  // The name must be new to the test, and the text must be added before the load that looks for
  // it.
  static AudioClip& Author(const std::string& name, const std::string& text) {
    AddResource("art/sound/" + name, text);
    return Load(name);
  }

  // Goes by the files in the source folder, so a new effect is tested without being listed here. A
  // file's own type decides whether its assets count.
  static std::vector<Handle<SynthEffect>> AllEffects() {
    std::vector<Handle<SynthEffect>> effects;
    for (const auto& file : std::filesystem::directory_iterator(SourceFolder() / "content/resources/art/sound")) {
      const Document text = Components::Json::ReadAuthoredText(Files::ReadText(file.path()));
      if (text.TextOf("type") != "SynthEffect") continue;
      for (const Document& asset : text.Find("assets")->Items)
        effects.push_back(&Load<SynthEffect>(std::string(asset.TextOf("name"))));
    }
    return effects;
  }
};

TEST(SoundNotation, ReadsNotesChordsAndHolds) {
  EXPECT_EQ(Hertz("A4"), 440);
  EXPECT_NEAR(Hertz("G#5"), 830.61, 0.01);
  EXPECT_NEAR(Hertz("Bb2"), 116.54, 0.01);
  for (const char* wrong : {"", "H4", "A", "A44", " 4x", "-3", "0", "NaN"})
    EXPECT_EQ(ParsePitch(wrong), std::nullopt) << wrong;

  using testing::FieldsAre;
  // The five cells are a chord, a hold, a rest, a hold and an unpitched stroke. The first hold
  // stretches both chord notes to 2 cells, while the one after the rest has nothing to stretch.
  // The marks \"!\" and \"?\" come out as 3 and -6.
  const Phrase phrase = Phrase::Parse("A4!+220? - . - x").value();
  EXPECT_EQ(phrase.CellCount, 5);
  EXPECT_THAT(phrase.Strokes,
              ElementsAre(FieldsAre(0, 2, 0, 440, 3), FieldsAre(0, 2, 1, 220, -6), FieldsAre(4, 1, 0, 0, 0)));
}

TEST(SoundLoudness, OfAFullKilohertzOnOneSideIsTheStandardsMinusThree) {
  Sound sine(MixRate);
  // Only the left side is written; the right one stays silent.
  for (std::size_t i = 0; i < sine.size(); ++i) sine[i].Left = std::sin(FullTurn * 997 * i / MixRate);
  EXPECT_NEAR(LoudnessOfMusic(sine), -3.01, 0.05);
  // A fifth of a second is expected to measure 3.01 lower than the full second, which is what half
  // the power amounts to.
  EXPECT_NEAR(LoudnessOfEffect(SoundView(sine).first(MixRate / 5)), -6.02, 0.1);
}

TEST_F(Sounds, EveryEffectIsAsLoudAsItSaysAndNeitherClipsNorClicks) {
  const auto effects = AllEffects();
  ASSERT_GT(effects.size(), 70u);
  for (const SynthEffect* effect : effects) {
    SCOPED_TRACE(effect->Name());
    const Sound sound = SoundOf(*effect);
    const float peak = PeakOf(sound);
    EXPECT_NEAR(LoudnessOfEffect(sound), effect->Loudness, 0.5);
    EXPECT_LE(DecibelsOfGain(peak), CeilingDecibels + 0.01);
    // A loop is judged by its seam, because it need not begin or end in silence. A single sound
    // must instead start below a hundredth of its peak and have fallen below that again in its
    // last 5 ms.
    if (effect->LoopSeconds > 0) {
      EXPECT_EQ(effect->Length(), effect->LoopSeconds);
      EXPECT_LT(SeamOf(sound), 1);
    } else {
      EXPECT_LT(effect->Length(), 2.5f);
      EXPECT_LT(sound.front().Peak(), peak / 100);
      EXPECT_LT(PeakOf(SoundView(sound).last(MixRate / 200)), peak / 100) << "It is cut off before it has died away.";
    }
  }
}

TEST_F(Sounds, ThePickupIsTheSwitchAndADodgeMovesItsAir) {
  const Sound pickup = SoundOf(Load("PickupSound"));
  const auto level = [](SoundView sound, const char* note) { return LevelAt(sound, Hertz(note)).Left; };
  const SoundView first = Between(pickup, 0, 0.08), second = Between(pickup, 0.09, 0.17);
  // Nothing sounds before the first pair of notes, so it can be asked to stand out tenfold. The
  // second pair only has to be the louder one, as the first may still be ringing.
  EXPECT_GT(std::min(level(first, "A5"), level(first, "C6")), 10 * std::max(level(first, "G5"), level(first, "D6")));
  EXPECT_GT(std::min(level(second, "G5"), level(second, "D6")), std::max(level(second, "A5"), level(second, "C6")));

  const auto rise = [&](const char* name) {
    const Sound sound = SoundOf(Load(name));
    // Dividing by the peak takes the volume out, so that only the sharpness of the wave is
    // compared.
    const auto brightness = [](SoundView part) { return SharpestKink(part) / PeakOf(part); };
    return brightness(Between(sound, 0.16, 0.2)) / brightness(Between(sound, 0.02, 0.06));
  };
  // The ratio is late over early: below 1 the sound grows duller, above 1 brighter. The two limits
  // mirror each other, as 1 / 0.8 = 1.25.
  EXPECT_LT(rise("DodgeLeftSound"), 0.8f);
  EXPECT_GT(rise("DodgeRightSound"), 1.25f);
}

TEST_F(Sounds, EveryPitchedGeneratorIsInTune) {
  for (const std::string kind : {"Sine", "Triangle", "Saw", "Pulse", "Modulated", "String", "Tongue", "Bar", "Bell"}) {
    const Sound sound = SoundOf(
        Author(kind, R"({"type": "SynthEffect", "layers": [{"notes": "A4", "decay": 2, "kind": ")" + kind + "\"}]}"));
    // The neighbours lie 1.5 Hz away, about 6 hundredths of a semitone. Half a second of sound is
    // needed to tell such close pitches apart, which is why the decay is long.
    const auto level = [&](double frequency) { return LevelAt(Between(sound, 0.1, 0.6), frequency).Left; };
    EXPECT_GT(level(440), 1.2f * std::max(level(438.5), level(441.5))) << kind;
  }
}

TEST_F(Sounds, TheThemesAreLevelAndLoopOnTheSample) {
  for (const auto& [name, loopSeconds] : {std::pair("RunTheme", 100), std::pair("MenuTheme", 60)}) {
    SCOPED_TRACE(name);
    const std::size_t loopStart = Load(name).Format().LoopStart;
    const Sound theme = SoundOf(Load(name));
    EXPECT_EQ(theme.size() - loopStart, std::size_t(loopSeconds * MixRate));
    EXPECT_NEAR(LoudnessOfMusic(theme), -16, 0.2);
    EXPECT_LE(DecibelsOfGain(PeakOf(theme)), CeilingDecibels + 0.01);
    // Without a lead-in the clip's end runs straight into its first sample. The opening 20 samples
    // must then already hold sound, namely what is left of the last bar.
    if (loopStart == 0) {
      EXPECT_LT(SeamOf(theme), 0.1f);
      EXPECT_GT(PeakOf(SoundView(theme).first(20)), 0.005f) << "The last bar rings on into the first.";
    }
    // With a lead-in, playback jumps from the end back to loopStart. What comes just before both
    // places must be alike, or the jump would be heard. For loopStart 0 the loop does not run.
    for (std::size_t before = 1; before <= std::min<std::size_t>(loopStart, 2000); ++before)
      ASSERT_LT((theme[theme.size() - before] - theme[loopStart - before]).Peak(), 0.01f) << "It goes on as it came.";
  }
}

TEST_F(Sounds, AThemeCostsNothingUnheardAndBeginsBeforeItIsWhole) {
  AudioClip& theme = Load("RunTheme");
  EXPECT_GT(theme.Length(), 120);
  Step();
  // A step alone renders nothing. One call of FillMore then gives one second, enough to begin with
  // long before the rest is there.
  EXPECT_EQ(theme.Samples()->ReadyFrames(), 0);
  theme.Samples()->FillMore();
  EXPECT_EQ(theme.Samples()->ReadyFrames(), MixRate);
}

TEST_F(Sounds, PartsPlayInTheirVersesOnTheirSideWithSwing) {
  const Sound song = SoundOf(Author("Song", R"({"type": "SynthSong", "barsPerVerse": 1, "verseCount": 2, "swing": 0.7,
      "parts": [{"instrument": "@Marimba", "verses": [2], "pan": -1, "bars": [". . . . . C5 . . . . . . . . . ."]}]})"));
  // The first verse lasts 2 s and has no part. In the second, C5 stands in cell 5, the latter half
  // of the pair that starts at 0.5 s; a pair lasts 0.25 s and swing 0.7 puts its second half at
  // 0.175 s, so the note falls at 2.675 s.
  const double struck = 2 + 0.5 + 0.7 * 0.25;
  EXPECT_EQ(PeakOf(Between(song, 0, struck)), 0);
  EXPECT_GT(PeakOf(Between(song, struck, struck + 0.01)), 0.2f);
  // Panned fully to the left, the note must leave exactly nothing on the right.
  EXPECT_THAT(LevelAt(Between(song, struck, struck + 0.1), Hertz("C5")), testing::FieldsAre(testing::Gt(0.1f), 0));
}

TEST_F(Sounds, MistakesAreNamed) {
  Author("Wrong", "{\"type\": \"SynthEffect\", \"layers\": [\n{\"notes\": \"A4 H4\"},\n{\"lowPass\": \"900>\"}]}");
  EXPECT_THAT(Lines.TakeErrors(),
              ElementsAre(testing::AllOf(HasSubstr(":2"), HasSubstr("Phrase"), HasSubstr(":3"), HasSubstr("Glide"))));
  // A song that cannot be played still loads, as a clip of length 0.
  EXPECT_EQ(Author("Lost", R"({"type": "SynthSong", "parts": [{"verses": [1], "bars": ["x"]}]})").Length(), 0);
  EXPECT_THAT(Lines.TakeErrors(), ElementsAre(HasSubstr("needs an instrument")));
}

}  // namespace
}  // namespace Tevo::Art
