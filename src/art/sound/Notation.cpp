/*
 * Reads pitches, glides and phrases from text. A phrase is split into cells, each cell into chord
 * notes, and each note goes through the same pitch parser that glides use. Failure travels up as
 * an empty optional, so one bad note rejects the whole phrase.
 */
#include "art/sound/Notation.h"

#include <cmath>

#include "platform/fwd.h"
#include "platform/text/Numbers.h"
#include "platform/text/Text.h"

namespace Tevo::Art {
namespace {

/// Takes the letter off the front, or off the back, when it is there.
bool TakeFirst(std::string_view& text, char letter) {
  return text.starts_with(letter) && (text.remove_prefix(1), true);
}
bool TakeLast(std::string_view& text, char letter) { return text.ends_with(letter) && (text.remove_suffix(1), true); }

std::optional<double> ParseNote(std::string_view text) {
  // The place of a letter is its distance from C in semitones, with spaces for the black keys.
  constexpr std::string_view Keyboard = "C D EF G A B";
  constexpr int KeyOfA4 = 4 * 12 + 9;
  // The check for a letter comes first because a space would also be found on the keyboard.
  if (text.empty() || !IsAsciiLetter(text[0]) || !Contains(Keyboard, text.substr(0, 1))) return std::nullopt;
  int key = static_cast<int>(Keyboard.find(text[0]));
  text.remove_prefix(1);
  key += TakeFirst(text, '#') ? 1 : TakeFirst(text, 'b') ? -1 : 0;
  if (text.size() != 1 || !IsAsciiDigit(text[0])) return std::nullopt;
  // A4 is key 57 and gives 440; C4 is key 48, nine semitones lower, and gives about 261.6.
  return 440 * std::exp2((key + 12 * (text[0] - '0') - KeyOfA4) / 12.0);
}

bool AddChord(Phrase& phrase, const std::string& cell) {
  int place = 0;
  for (const std::string& written : Split(cell, '+')) {
    std::string_view note = written;
    const double decibels = TakeLast(note, '!') ? 3 : TakeLast(note, '?') ? -6 : 0;
    // A parsed pitch is above 0, so the 0 of "x" cannot be mistaken for one.
    const std::optional<double> pitch = note == "x" ? 0 : ParsePitch(note);
    if (!pitch) return false;
    phrase.Strokes.push_back({phrase.CellCount, 1, place++, *pitch, decibels});
  }
  return true;
}

void HoldOn(Phrase& phrase) {
  // Only strokes that reach right up to this cell grow, all notes of a chord alike. In "A4 - . -"
  // the note is held for 2 cells, as the rest has cut it off.
  for (Phrase::Stroke& stroke : phrase.Strokes)
    if (stroke.Cell + stroke.HeldCells == phrase.CellCount) ++stroke.HeldCells;
}

}  // namespace

std::optional<double> ParsePitch(std::string_view text) {
  const std::optional<double> number = TryParseNumber<double>(text);
  if (!number) return ParseNote(text);
  return *number > 0 && std::isfinite(*number) ? number : std::nullopt;
}

std::optional<Glide> Glide::Parse(std::string_view text) {
  if (text == "0") return Glide();
  const std::size_t arrow = text.find('>');
  const std::optional<double> from = ParsePitch(text.substr(0, arrow));
  const std::optional<double> to = arrow == text.npos ? from : ParsePitch(text.substr(arrow + 1));
  if (!from || !to) return std::nullopt;
  return Glide{*from, *to};
}

std::string Glide::ToString() const { return ShortestText(From) + (Moves() ? ">" + ShortestText(To) : ""); }

// Halfway from 400 to 1600 is 800. A glide that stands still returns early, which also keeps an
// unset one from dividing 0 by 0.
double Glide::At(double share) const { return !Moves() || share >= 1 ? To : From * std::pow(To / From, share); }

std::optional<Phrase> Phrase::Parse(std::string_view text) {
  Phrase phrase{std::string(text)};
  for (const std::string& cell : Split(text, ' ', EmptyPieces::Drop)) {
    if (cell == "-")
      HoldOn(phrase);
    else if (cell != "." && !AddChord(phrase, cell))
      return std::nullopt;
    // Counted last, so that strokes and holds above see the index of their own cell.
    ++phrase.CellCount;
  }
  return phrase;
}

}  // namespace Tevo::Art
