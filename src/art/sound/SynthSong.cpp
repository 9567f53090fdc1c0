/*
 * Checks a song, copies it into a score of plain values and streams it as stereo, a second at a
 * time. OpenStreamWith works out the times of verses, introduction and loop, but writes no notes.
 * The stream adds them at its first read, then keeps one performance and one limiter going from
 * read to read. A cover takes the same path with another instrument in the lead's place.
 */
#include "art/sound/SynthSong.h"

#include <algorithm>

#include "art/sound/Performance.h"
#include "art/sound/Score.h"
#include "platform/audio/signal/Limiter.h"
#include "platform/base/Errors.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Art {
namespace {

class SongStream : public SampleStream {
 public:
  /// The arrangement has no notes yet.
  SongStream(Score score, Arrangement arrangement)
      : _format{.Channels = 2, .FrameCount = arrangement.FrameCount(), .LoopStart = arrangement.LoopStart()},
        _score(std::move(score)),
        _arrangement(std::move(arrangement)) {}

  AudioFormat Format() const override { return _format; }

  std::vector<float> ReadNext() override {
    // Happens once, at the first read, so opening a song stays quick. The arrangement is moved
    // into the performance and must not be used afterwards.
    if (!_performance) {
      _score.AddNotesTo(_arrangement);
      _performance.emplace(std::move(_arrangement));
      // These frames are thrown away: they are the silence that the limiter's delay puts in front,
      // and would otherwise shift the song against its loop points.
      PlayOn(Limiter::Latency);
    }
    std::vector<float> samples;
    samples.reserve(2 * MixRate);
    // One second of frames, with left and right taking turns in the samples.
    for (const StereoFrame& frame : PlayOn(MixRate)) {
      samples.push_back(frame.Left);
      samples.push_back(frame.Right);
    }
    return samples;
  }

 private:
  std::vector<StereoFrame> PlayOn(std::size_t frameCount) {
    std::vector<StereoFrame> frames = _performance->PlayOn(frameCount);
    // The same limiter must see the pieces in order, as it holds back the last frames of one for
    // the next.
    _limiter.Process(frames);
    return frames;
  }

  // Set before _arrangement, because its values are read from the constructor's argument before
  // that is moved away.
  AudioFormat _format;
  Score _score;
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
  // At least one verse has to remain after the introduction, or the loop would have no length.
  if (VersesHeardOnce < 0 || VersesHeardOnce >= VerseCount) throw FormatError("no verse is left for its loop");
  // Four beats to a bar: at 120 beats per minute a bar lasts 2 seconds.
  Score score{.BarSeconds = 4 * 60 / BeatsPerMinute, .BarsPerVerse = BarsPerVerse, .Swing = Swing};
  for (const SongPart& part : Parts) {
    // Parts that name the song's own lead get the given one, others keep theirs. Without a
    // substitute the two are the same.
    const Instrument* instrument = part.Instrument == Lead ? lead : part.Instrument.Get();
    if (!instrument || part.Bars.empty()) throw FormatError("every part needs an instrument and bars");
    if (std::ranges::any_of(part.Verses, [&](int verse) { return verse < 1 || verse > VerseCount; }))
      throw FormatError("a part plays in a verse that it does not have");
    // The tones and bars are copied, so the score does not lean on the song's parts. Levels add
    // up: -3 for the song and -6 for the part give -9.
    score.Parts.push_back({instrument->Tones, part.Verses, Decibels + part.Decibels, part.Pan, part.Room, part.Bars});
  }
  const double verseSeconds = score.BarSeconds * BarsPerVerse;
  // With 20 seconds to a verse, four verses and one of them heard once, the introduction takes 20
  // seconds and the loop 60.
  Arrangement arrangement{.Space = Space,
                          .LoopSeconds = verseSeconds * (VerseCount - VersesHeardOnce),
                          .IntroductionSeconds = verseSeconds * VersesHeardOnce};
  return std::make_unique<SongStream>(std::move(score), std::move(arrangement));
}

void SynthCover::Describe(TypeBuilder<SynthCover>& type) {
  type.Base<AudioClip>();
  type.Field("Song", &SynthCover::Song);
  type.Field("Lead", &SynthCover::Lead);
}

std::unique_ptr<SampleStream> SynthCover::OpenStream() const {
  // Both are checked here, so that a missing lead is reported as the cover's and not as that of a
  // part in the song.
  if (!Song || !Lead) throw FormatError("it needs a song and a lead");
  return Song->OpenStreamWith(Lead);
}

}  // namespace Tevo::Art
