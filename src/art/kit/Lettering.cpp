/*
 * Writes text as bent tubes. Lettering places one sign after another, SignNamed looks up a sign
 * and splits its strokes at the spaces, and Stroke turns the digits of one stroke into a solid.
 */
#include "art/kit/Lettering.h"

#include "art/kit/Solids.h"

namespace Tevo::Art {
namespace {

/// A stroke is a smooth line through points written as two digits: x from 0 to 6, then y from 0 to 8.
struct Sign {
  char Name;
  std::string_view Strokes;
};

// In 'A', "1252" is the crossbar from (1, 2) to (5, 2).
constexpr Sign Signs[] = {
    {'A', "0038 3860 1252"},
    {'B', "1018 1838574514 1444624010"},
    {'C', "674817041140 4061"},
    {'D', "1018 183857645130 3010"},
    {'E', "1018 1858 1444 1050"},
    {'F', "1018 1858 1444"},
    {'G', "573817041130516364 6444"},
    {'H', "0008 6068 0464"},
    {'I', "3038 1858 1050"},
    {'J', "5853 5351301112"},
    {'K', "1018 5814 2560"},
    {'L', "1018 1050"},
    {'M', "0008 0833 3368 6860"},
    {'N', "0008 0860 6068"},
    {'O', "381704113051645738"},
    {'P', "1018 183857553414"},
    {'Q', "381704113051645738 4260"},
    {'R', "1018 183857553414 3460"},
    {'S', "573817153453513011"},
    {'T', "3038 0868"},
    {'U', "0803 0311305163 6368"},
    {'V', "0830 3068"},
    {'W', "0810 1035 3550 5068"},
    {'X', "0068 0860"},
    {'Y', "0834 6834 3430"},
    {'Z', "0868 6800 0060"},
    {'2', "1627475644 4410 1050"},
    {'?', "16274857553433 3030"},
    {'x', "1256 1652"},
};

// Subtracting 3 and 4 centres the grid, and the quarter scales it: x runs from -.75 to .75, y from
// -1 to 1. Two points make a straight capsule, more a smoothed tube.
Shape Stroke(std::string_view digits, float radius) {
  Path points;
  for (std::size_t i = 0; i + 1 < digits.size(); i += 2)
    points.emplace_back((digits[i] - '3') / 4.f, (digits[i + 1] - '4') / 4.f, 0);
  return points.size() == 2 ? Capsule(points[0], points[1], radius, 8) : Tube(Smooth(points, 3), radius);
}

Shape SignNamed(char name, float radius) {
  Shape shape;
  for (const Sign& sign : Signs) {
    if (sign.Name != name) continue;
    for (std::size_t start = 0; start < sign.Strokes.size();) {
      // After the last stroke `find` returns the largest number, which the minimum cuts to the end
      // of the text.
      const std::size_t end = std::min(sign.Strokes.find(' ', start), sign.Strokes.size());
      shape.Add(Stroke(sign.Strokes.substr(start, end - start), radius));
      start = end + 1;
    }
  }
  return shape;
}

}  // namespace

// Offsets are counted from the middle of the text: three signs stand at -1.6, 0 and 1.6. Unknown
// signs add nothing but keep their place.
Shape Lettering(std::string_view text, float strokeRadius) {
  constexpr float Advance = 1.6f;
  Shape line;
  for (std::size_t i = 0; i < text.size(); ++i)
    line.Add(SignNamed(text[i], strokeRadius).Move((i - (text.size() - 1) / 2.f) * Advance, 0, 0));
  return line;
}

}  // namespace Tevo::Art
