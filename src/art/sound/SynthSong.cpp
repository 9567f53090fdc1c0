#include "art/sound/SynthSong.h"

#include "art/sound/Performance.h"
#include "art/sound/WhiteNoise.h"
#include "platform/audio/signal/Limiter.h"
#include "platform/base/Errors.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

class SongStream : public SampleStream {
 public:
  explicit SongStream(Arrangement arrangement)
      : _format{.Channels = 2, .FrameCount = arrangement.FrameCount(), .LoopStart = arrangement.LoopStart()},
        _arrangement(std::move(arrangement)) {}

  AudioFormat Format() const override { return _format; }

  std::vector<float> ReadNext() override {
    if (!_performance) {
      _performance.emplace(std::move(_arrangement));
      PlayOn(Limiter::Latency);
    }
    std::vector<float> samples;
    samples.reserve(2 * MixRate);
    for (const StereoFrame& frame : PlayOn(MixRate)) {
      samples.push_back(frame.Left);
      samples.push_back(frame.Right);
    }
    return samples;
  }

 private:
  std::vector<StereoFrame> PlayOn(std::size_t frameCount) {
    std::vector<StereoFrame> frames = _performance->PlayOn(frameCount);
    _limiter.Process(frames);
    return frames;
  }

  AudioFormat _format;
  Arrangement _arrangement;
  std::optional<Performance> _performance;
  Limiter _limiter{CeilingDecibels};
};

}  // namespace

void SongPart::Describe(TypeBuilder<SongPart>& type) {
  type.Field("Instrument", &SongPart::Instrument);
  type.Field("Verses", &SongPart::Verses);
  type.Field("Decibels", &SongPart::Decibels);
  type.Field("Pan", &SongPart::Pan);
  type.Field("Room", &SongPart::Room);
  type.Field("Bars", &SongPart::Bars);
}

void SynthSong::Describe(TypeBuilder<SynthSong>& type) {
  type.Base<AudioClip>();
  type.Field("BeatsPerMinute", &SynthSong::BeatsPerMinute);
  type.Field("BarsPerVerse", &SynthSong::BarsPerVerse);
  type.Field("VerseCount", &SynthSong::VerseCount);
  type.Field("VersesHeardOnce", &SynthSong::VersesHeardOnce);
  type.Field("Swing", &SynthSong::Swing);
  type.Field("Decibels", &SynthSong::Decibels);
  type.Field("Space", &SynthSong::Space);
  type.Field("Parts", &SynthSong::Parts);
  type.Field("Lead", &SynthSong::Lead);
}

std::unique_ptr<SampleStream> SynthSong::OpenStreamWith(const Instrument* lead) const {
  if (BeatsPerMinute <= 0 || BarsPerVerse <= 0 || VerseCount <= 0)
    throw FormatError("it needs a tempo, bars and verses");
  if (VersesHeardOnce < 0 || VersesHeardOnce >= VerseCount) throw FormatError("no verse is left for its loop");
  const double verseSeconds = BarSeconds() * BarsPerVerse;
  Arrangement arrangement{.Space = Space,
                          .LoopSeconds = verseSeconds * (VerseCount - VersesHeardOnce),
                          .IntroductionSeconds = verseSeconds * VersesHeardOnce};
  WhiteNoise hand(1);
  for (const SongPart& part : Parts) {
    const Instrument* instrument = part.Instrument == Lead ? lead : part.Instrument.Get();
    if (!instrument || part.Bars.empty()) throw FormatError("every part needs an instrument and bars");
    Arrange(part, *instrument, hand, arrangement);
  }
  return std::make_unique<SongStream>(std::move(arrangement));
}

void SynthSong::Arrange(const SongPart& part, const Instrument& instrument, WhiteNoise& hand,
                        Arrangement& arrangement) const {
  const Arrangement::Player player = arrangement.AddPlayer(instrument.Tones);
  for (const int verse : part.Verses) {
    if (verse < 1 || verse > VerseCount) throw FormatError("a part plays in a verse that it does not have");
    for (int barIndex = 0; barIndex < BarsPerVerse; ++barIndex) {
      const Phrase& bar = part.Bars[barIndex % part.Bars.size()];
      for (const Phrase::Stroke& stroke : bar.Strokes) {
        Arrangement::Note note = NoteOf(bar, stroke, hand);
        note.At += ((verse - 1) * BarsPerVerse + barIndex) * BarSeconds();
        note.Decibels += Decibels + part.Decibels;
        note.Pan = part.Pan;
        note.Room = part.Room;
        arrangement.Play(player, note);
      }
    }
  }
}

/// As a hand would play it: chords are strummed, and no two strokes are quite alike.
Arrangement::Note SynthSong::NoteOf(const Phrase& bar, const Phrase::Stroke& stroke, WhiteNoise& hand) const {
  constexpr double StrumSeconds = 0.012, SloppySeconds = 0.002, SloppyDecibels = 0.8, HeldShare = 0.95;
  constexpr int Takes = 8;
  const double cellSeconds = BarSeconds() / bar.CellCount;
  const bool isSwung = bar.CellCount == 16 && stroke.Cell % 2 == 1;
  const double cell = stroke.Cell + (isSwung ? 2 * Swing - 1 : 0);
  return {
      .At = cell * cellSeconds + stroke.PlaceInChord * StrumSeconds + (1 + hand.Next()) * SloppySeconds,
      .How = {stroke.Pitch, stroke.HeldCells * cellSeconds * HeldShare, std::uint32_t(std::abs(hand.Next()) * Takes)},
      .Decibels = stroke.Decibels + hand.Next() * SloppyDecibels};
}

void SynthCover::Describe(TypeBuilder<SynthCover>& type) {
  type.Base<AudioClip>();
  type.Field("Song", &SynthCover::Song);
  type.Field("Lead", &SynthCover::Lead);
}

std::unique_ptr<SampleStream> SynthCover::OpenStream() const {
  if (!Song || !Lead) throw FormatError("it needs a song and a lead");
  return Song->OpenStreamWith(Lead);
}

}  // namespace Tevo::Art
