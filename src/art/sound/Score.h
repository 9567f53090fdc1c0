#pragma once

#include "art/sound/Arrangement.h"

namespace Tevo::Art {

class WhiteNoise;

/// The notation of a song, as plain values, so that a worker can write out its many notes.
struct Score {
  struct Part {
    std::vector<Tone> Instrument;
    std::vector<int> Verses;
    double Decibels = 0;
    float Pan = 0;
    float Room = 0;
    std::vector<Phrase> Bars;
  };

  double BarSeconds = 0;
  int BarsPerVerse = 0;
  double Swing = 0;
  std::vector<Part> Parts;

  void AddNotesTo(Arrangement& arrangement) const;

 private:
  Arrangement::Note NoteOf(const Phrase& bar, const Phrase::Stroke& stroke, WhiteNoise& hand) const;
};

}  // namespace Tevo::Art
