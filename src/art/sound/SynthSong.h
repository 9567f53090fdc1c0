#pragma once

#include "art/sound/Arrangement.h"
#include "art/sound/Instrument.h"
#include "platform/audio/AudioClip.h"

namespace Tevo::Art {

/// What one instrument plays in a verse.
struct SongPart {
  static void Describe(TypeBuilder<SongPart>& type);

  Handle<Tevo::Art::Instrument> Instrument;
  /// In which verses, from 1.
  std::vector<int> Verses;
  double Decibels = 0;
  float Pan = 0;
  float Room = 0;
  /// Fewer than a verse has are repeated.
  std::vector<Phrase> Bars;
};

/// A theme in four-four time that loops without a seam. It makes itself from the front, far faster than it plays, so
/// it can be heard at once.
class SynthSong : public AudioClip {
 public:
  static void Describe(TypeBuilder<SynthSong>& type);

  double BeatsPerMinute = 120;
  int BarsPerVerse = 10;
  int VerseCount = 1;
  /// So many of them, from the first, are left out when the song loops.
  int VersesHeardOnce = 0;
  /// The first sixteenth's share of a pair; 0.5 is straight.
  double Swing = 0.5;
  /// The level of the whole. It cannot be measured before the song is heard, so it is set by hand.
  double Decibels = 0;
  Acoustics Space;
  std::vector<SongPart> Parts;
  /// Has the tune. May be missing.
  Handle<Instrument> Lead;

  std::unique_ptr<SampleStream> OpenStream() const override { return OpenStreamWith(Lead); }
  /// With that instrument in the lead's place.
  std::unique_ptr<SampleStream> OpenStreamWith(const Instrument* lead) const;
};

/// A song as others play it.
class SynthCover : public AudioClip {
 public:
  static void Describe(TypeBuilder<SynthCover>& type);

  Handle<SynthSong> Song;
  Handle<Instrument> Lead;

  std::unique_ptr<SampleStream> OpenStream() const override;
};

}  // namespace Tevo::Art
