/*
 * Makes chains of points for flat shapes, either from SVG path text or from a few measures.
 * `PathReader` eats the text from the front of `_rest`, one command at a time, and the last point
 * of the last chain serves as its pen. Curves and arcs become short straight pieces at once, so
 * `Placed` and `Bounds` deal with nothing but points. Ovals, boxes and stars repeat their first
 * point at the end to close the line.
 */
#include "art/interface/Contour.h"

#include <cctype>
#include <charconv>
#include <string>

#include "platform/base/Errors.h"
#include "platform/maths/Scalar.h"

namespace Tevo::Art {
namespace {

using Chain = std::vector<Vector2>;

Vector2 Direction(float radians) { return {std::cos(radians), std::sin(radians)}; }

/// Adds the points of an arc after its first, so close together that no corner shows.
void AddArc(Chain& chain, Vector2 centre, Vector2 radii, float from, float sweep) {
  // Pieces grow with the root of the radius: a full circle of radius 100 gets 101, since 6.28 x 10
  // x 1.6 is just over 100. Even the smallest arc gets 2.
  const int steps = std::max(2, CeilToInt(std::abs(sweep) * std::sqrt(std::max(radii.x, radii.y)) * 1.6f));
  for (int i = 1; i <= steps; ++i) chain.push_back(centre + radii * Direction(from + sweep * i / steps));
}

class PathReader {
 public:
  explicit PathReader(std::string_view data) : _data(data), _rest(data) {}

  Contour Read() {
    char command = 0;
    while (SkipSeparators()) {
      // Without a new letter the last command is obeyed again with the next numbers. `Z` takes no
      // numbers, so repeating it would never move on; that is why it fails. Numbers before any
      // letter fail in `Obey`.
      if (std::isalpha(static_cast<unsigned char>(_rest.front()))) {
        command = _rest.front();
        _rest.remove_prefix(1);
      } else if (std::toupper(command) == 'Z') {
        Fail();
      }
      Obey(command);
      if (std::toupper(command) == 'M') command = command == 'M' ? 'L' : 'l';  // Further points draw lines.
    }
    return std::move(_contour);
  }

 private:
  void Obey(char command) {
    const char kind = static_cast<char>(std::toupper(command));
    if (kind != 'M' && _contour.Chains.empty()) Fail();
    const Vector2 pen = _contour.Chains.empty() ? Vector2() : Current().back();
    // Taken before the direction is cleared below. Commands other than curves leave it at zero,
    // and a following `S` then starts with its handle on the pen.
    const Vector2 mirroredHandle = pen + _leavingDirection;
    // Small letters count from the pen and capitals from zero. With the pen at (10, 10), `l 5 0`
    // leads to (15, 10) and `L 5 0` to (5, 0). It stays fixed for the whole command, so all points
    // of a curve count from its start.
    _origin = kind == command ? Vector2() : pen;
    _leavingDirection = {};
    switch (kind) {
      case 'M': _contour.Chains.push_back({Point()}); break;
      case 'L': Current().push_back(Point()); break;
      case 'H': Current().emplace_back(_origin.x + Number(), pen.y); break;
      case 'V': Current().emplace_back(pen.x, _origin.y + Number()); break;
      case 'C': ReadCurve(pen, Point()); break;
      case 'S': ReadCurve(pen, mirroredHandle); break;
      case 'A': ReadArc(pen); break;
      // The pen returns to the start. Lines that follow without an `M` carry on in this same
      // chain.
      case 'Z': Current().push_back(Current().front()); break;
      default: Fail();
    }
  }

  void ReadCurve(Vector2 start, Vector2 firstHandle) {
    constexpr int Steps = 14;
    const Vector2 secondHandle = Point();
    const Vector2 end = Point();
    for (int i = 1; i <= Steps; ++i) {
      const float t = static_cast<float>(i) / Steps, u = 1 - t;
      Current().push_back(u * u * u * start + 3 * u * u * t * firstHandle + 3 * u * t * t * secondHandle +
                          t * t * t * end);
    }
    // An `S` that comes next leaves in this direction, so the two curves join smoothly.
    _leavingDirection = end - secondHandle;
  }

  void ReadArc(Vector2 start) {
    const float wantedRadius = Number();
    // They still have to be read, to get to the flags behind them.
    Number();  // The second radius and the tilt say nothing about a circle.
    Number();
    const bool isLarge = Number() != 0;
    const bool isClockwise = Number() != 0;
    const Vector2 end = Point();
    // Without a chord there is no direction to normalise, and no arc to draw.
    if (end == start) return;

    const float halfChord = glm::distance(start, end) / 2;
    // A radius too short to span the ends is raised to half their distance: ends 10 apart with
    // radius 3 get a half circle of radius 5.
    const float radius = std::max(wantedRadius, halfChord);
    const Vector2 along = glm::normalize(end - start);
    // Two circles pass through both ends, and the flags pick one. From (0, 0) to (6, 0) with
    // radius 5, the centre lies 4 off the chord; the short clockwise arc takes (3, 4) and sweeps
    // 1.29 radians.
    const float toCentre = std::sqrt(radius * radius - halfChord * halfChord) * (isLarge == isClockwise ? -1 : 1);
    const Vector2 centre = (start + end) / 2.f + Vector2(-along.y, along.x) * toCentre;
    const float shortWay = 2 * std::asin(halfChord / radius);
    const float sweep = (isLarge ? 2 * Pi - shortWay : shortWay) * (isClockwise ? 1 : -1);
    AddArc(Current(), centre, Vector2(radius), std::atan2(start.y - centre.y, start.x - centre.x), sweep);
  }

  Vector2 Point() {
    const float x = Number();
    // x is read on its own line, because C++ does not fix the order in which two arguments are
    // worked out.
    return _origin + Vector2(x, Number());
  }

  float Number() {
    SkipSeparators();
    float value = 0;
    // Reading stops at the first character that cannot belong to the number, so `1-2` gives 1 and
    // then -2 without a separator.
    const auto [end, error] = std::from_chars(_rest.data(), _rest.data() + _rest.size(), value);
    if (error != std::errc() || !std::isfinite(value)) Fail();
    _rest.remove_prefix(end - _rest.data());
    return value;
  }

  bool SkipSeparators() {
    // When nothing but separators is left, the search finds no position and the minimum takes away
    // all that remains.
    _rest.remove_prefix(std::min(_rest.find_first_not_of(" ,\n"), _rest.size()));
    return !_rest.empty();
  }

  Chain& Current() { return _contour.Chains.back(); }

  [[noreturn]] void Fail() const {
    throw FormatError("The path \"" + std::string(_data) + "\" makes no sense at character " +
                      std::to_string(_data.size() - _rest.size()) + ".");
  }

  std::string_view _data;
  std::string_view _rest;
  Contour _contour;
  Vector2 _origin;
  Vector2 _leavingDirection;
};

Contour Closed(Chain chain) {
  // The chain must have at least one point.
  chain.push_back(chain.front());
  return {{std::move(chain)}};
}

}  // namespace

Contour Contour::Parse(std::string_view data) { return PathReader(data).Read(); }

Contour Contour::Oval(Vector2 centre, Vector2 radii) {
  Chain chain;
  // `AddArc` leaves out the point at angle 0, but after a full turn its last point falls there.
  AddArc(chain, centre, radii, 0, 2 * Pi);
  return Closed(std::move(chain));
}

Contour Contour::Box(const Rect& box, float cornerRadius) {
  // Corners may take up no more than half of either side: a box of 10 by 4 with corners of 3 gets
  // 2.
  const float radius = std::min({cornerRadius, box.Width / 2, box.Height / 2});
  const Vector2 low = box.Min() + radius, high = box.Max() - radius;
  Chain chain;
  float angle = 0;
  // The centres go round in step with the angle, so each corner begins where the side from the
  // last one ends. With no radius, each gives a single sharp point.
  for (const Vector2& centre : {high, Vector2(low.x, high.y), low, Vector2(high.x, low.y)}) {
    chain.push_back(centre + radius * Direction(angle));
    if (radius > 0) AddArc(chain, centre, Vector2(radius), angle, Pi / 2);
    angle += Pi / 2;
  }
  return Closed(std::move(chain));
}

Contour Contour::Star(int tips, Vector2 centre, float outerRadius, float innerRadius) {
  Chain chain;
  for (int i = 0; i < std::max(tips, 1) * 2; ++i) {
    // Starts a quarter turn back, so that the first tip points up where y runs down. Five tips
    // make ten points, 36 degrees apart.
    chain.push_back(centre + (i % 2 == 0 ? outerRadius : innerRadius) * Direction(Pi * i / std::max(tips, 1) - Pi / 2));
  }
  return Closed(std::move(chain));
}

Contour Contour::Placed(float scale, float degrees, Vector2 pivot, Vector2 shift) const {
  const Vector2 right = Direction(degrees * DegreesToRadians), down(-right.y, right.x);
  Contour placed = *this;
  for (Chain& chain : placed.Chains) {
    for (Vector2& point : chain) {
      // Scaling comes first, so the pivot is measured in the scaled shape. Point (4, 0) at scale
      // 2, turned 90 degrees about (5, 0), is 3 from the pivot and lands on (5, 3) before the
      // shift.
      const Vector2 fromPivot = point * scale - pivot;
      point = pivot + right * fromPivot.x + down * fromPivot.y + shift;
    }
  }
  return placed;
}

Rect Contour::Bounds() const {
  // Without this, an empty contour would return the infinite limits that the search starts from.
  if (Chains.empty()) return {};
  Vector2 low(Infinity), high(-Infinity);
  for (const Chain& chain : Chains) {
    for (const Vector2& point : chain) {
      low = glm::min(low, point);
      high = glm::max(high, point);
    }
  }
  return Rect::FromMinMax(low, high);
}

}  // namespace Tevo::Art
