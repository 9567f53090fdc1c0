/*
 * Writes a score's parts into an arrangement, verse by verse and bar by bar. NoteOf places a
 * stroke within its bar with small irregularities, and AddNotesTo moves it to its bar and adds the
 * part's own settings.
 */
#include "art/sound/Score.h"

#include <cmath>

#include "art/sound/WhiteNoise.h"

namespace Tevo::Art {

void Score::AddNotesTo(Arrangement& arrangement) const {
  // One source of chance runs through all parts, so an added stroke changes the draws of those
  // after it.
  WhiteNoise hand(1);
  for (const Part& part : Parts) {
    const Arrangement::Player player = arrangement.AddPlayer(part.Instrument);
    for (const int verse : part.Verses) {
      for (int barIndex = 0; barIndex < BarsPerVerse; ++barIndex) {
        // A part with fewer bars than a verse starts them over.
        const Phrase& bar = part.Bars[barIndex % part.Bars.size()];
        for (const Phrase::Stroke& stroke : bar.Strokes) {
          Arrangement::Note note = NoteOf(bar, stroke, hand);
          // Verses count from 1: with 8 bars each, bar index 3 of verse 2 starts after 11 bars.
          note.At += ((verse - 1) * BarsPerVerse + barIndex) * BarSeconds;
          note.Decibels += part.Decibels;
          note.Pan = part.Pan;
          note.Room = part.Room;
          arrangement.Play(player, note);
        }
      }
    }
  }
}

/// As a hand would play it: chords are strummed, and no two strokes are quite alike.
Arrangement::Note Score::NoteOf(const Phrase& bar, const Phrase::Stroke& stroke, WhiteNoise& hand) const {
  constexpr double StrumSeconds = 0.012, SloppySeconds = 0.002, SloppyDecibels = 0.8, HeldShare = 0.95;
  constexpr int Takes = 8;
  const double cellSeconds = BarSeconds / bar.CellCount;
  const bool isSwung = bar.CellCount == 16 && stroke.Cell % 2 == 1;
  // A Swing of 0.5 is even; 0.6 delays every second sixteenth by 0.2 cells.
  const double cell = stroke.Cell + (isSwung ? 2 * Swing - 1 : 0);
  return {
      .At = cell * cellSeconds + stroke.PlaceInChord * StrumSeconds + (1 + hand.Next()) * SloppySeconds,
      .How = {stroke.Pitch, stroke.HeldCells * cellSeconds * HeldShare, std::uint32_t(std::abs(hand.Next()) * Takes)},
      .Decibels = stroke.Decibels + hand.Next() * SloppyDecibels};
}

}  // namespace Tevo::Art
