#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// How the values of sounds are written in content.
namespace Tevo::Art {

/// "440", or a note such as "A4", "G#5" or "Bb3", in Hz.
std::optional<double> ParsePitch(std::string_view text);

/// A value above 0 that may move: 900, "A4" or "1700>500". Where it can be left out, 0 says so.
struct Glide {
  double From = 0;
  double To = 0;

  static std::optional<Glide> Parse(std::string_view text);
  std::string ToString() const;

  bool Moves() const { return From != To; }
  /// Evenly in octaves; past a share of 1 it stays.
  double At(double share) const;
};

/// Notes that share a stretch of time evenly: "F4! . A3+C4? - x". A cell is a note, a chord joined by "+", "x" for an
/// instrument's own pitch, "-" to hold the cell before, or "." for a rest; "!" plays a note louder and "?" softer.
struct Phrase {
  struct Stroke {
    int Cell = 0;
    int HeldCells = 1;
    int PlaceInChord = 0;
    double Pitch = 0;  ///< 0 for the instrument's own.
    double Decibels = 0;
  };

  std::string Text;
  int CellCount = 0;
  std::vector<Stroke> Strokes;

  static std::optional<Phrase> Parse(std::string_view text);
  std::string ToString() const { return Text; }
};

}  // namespace Tevo::Art
