/*
 * Turns outlines and ovals in degrees into numbers on a grid that wraps round the globe. For
 * coasts, the order matters: first every crossing gets minus its distance to the nearest line,
 * then the insides change sign, then the ice is laid on, and last the land is swollen and blurred.
 * `ChangeBox` does the writing for all but the blur and the swelling, and visits only crossings
 * within a box.
 */
#include "art/globe/GlobeGrid.h"

#include <cmath>

#include "platform/maths/Scalar.h"

namespace Tevo::Art {
namespace {

/// In degrees. Greater distances are all the same.
constexpr float CoastReach = 7;
/// Land is swollen by this, so that narrow islands outlast the blur.
constexpr float CoastSwelling = .65f;

}  // namespace

template <class Change>
void GlobeGrid::ChangeBox(Vector2 min, Vector2 max, Change change) {
  // Rows are cut off at the poles, but columns may run over, since `IndexOf` wraps them. A box
  // from -181 to -178 visits columns -120 and -119, stored as 120 and 121. The callback still gets
  // the unwrapped longitude, which can be compared with the outline's own. `IndexOf` adds two
  // turns, so columns must not go below -480.
  const int lastRow = std::min(FloorToInt((max.y + 90) / Step), Rows - 1);
  const int firstColumn = CeilToInt(min.x / Step), lastColumn = FloorToInt(max.x / Step);
  for (int row = std::max(CeilToInt((min.y + 90) / Step), 0); row <= lastRow; ++row)
    for (int column = firstColumn; column <= lastColumn; ++column)
      change(_values[IndexOf(column, row)], LongitudeOf(column), LatitudeOf(row));
}

GlobeGrid GlobeGrid::DistanceInland(const std::vector<std::vector<Vector2>>& coasts) {
  GlobeGrid grid(-CoastReach);
  for (const std::vector<Vector2>& coast : coasts)
    for (std::size_t point = 0; point < coast.size(); ++point)
      grid.Approach(coast[point], coast[(point + 1) % coast.size()]);
  // Only after all distances are in, as `Approach` writes negative values and would undo a flip. A
  // lake lies inside two lines, so -3 becomes 3 and then -3 again.
  for (const std::vector<Vector2>& coast : coasts) grid.NegateInside(coast);

  const auto freeze = [](float& value, float longitude, float latitude) {
    // Whole numbers of waves per turn, so the edge of the ice meets itself at 360 degrees.
    const float angle = longitude * DegreesToRadians, waves = 2 * std::sin(3 * angle + 1) + std::sin(7 * angle);
    value = std::max(value, latitude < 0 ? -70 - latitude + waves : latitude - 85);
  };
  // The boxes reach as far as the ice can matter. The waves add 3 at most, so at -60 the value is
  // no more than -7, the same as open sea; at 78 it is -7 too.
  grid.ChangeBox({0, -90}, {360 - Step, -60}, freeze);
  grid.ChangeBox({0, 78}, {360 - Step, 90}, freeze);

  for (float& value : grid._values) value += CoastSwelling;
  // Across and then along, each with weights of a quarter, a half and a quarter. A lone 1 thus
  // keeps a quarter of itself.
  grid.Blur(1, 0);
  grid.Blur(0, 1);
  return grid;
}

// Brings the crossings near a piece of coast up to minus their distance from it. So near, the globe counts as flat.
void GlobeGrid::Approach(Vector2 from, Vector2 to) {
  // A degree of longitude shrinks towards the poles, to half its length at 60 degrees. The box
  // below widens to match, but to no more than 35 degrees.
  const float narrowing = std::cos((from.y + to.y) / 2 * DegreesToRadians);
  const float alongX = (to.x - from.x) * narrowing, alongY = to.y - from.y;
  // The lower bound lets a piece whose ends coincide count as a point, instead of dividing by
  // zero.
  const float lengthSquared = std::max(alongX * alongX + alongY * alongY, 1e-6f);
  const Vector2 reach(CoastReach / std::max(narrowing, .2f), CoastReach);
  ChangeBox(glm::min(from, to) - reach, glm::max(from, to) + reach, [&](float& value, float longitude, float latitude) {
    const float x = (longitude - from.x) * narrowing, y = latitude - from.y;
    const float share = Clamp01((x * alongX + y * alongY) / lengthSquared);
    const float offX = x - share * alongX, offY = y - share * alongY, squared = offX * offX + offY * offY;
    // Squares are compared, so the sign does not matter: at -3, a coast 5 away changes nothing,
    // and one 2 away gives -2.
    if (squared < value * value) value = -std::sqrt(squared);
  });
}

// Along each parallel, the inside lies between every other pair of the outline's crossings.
void GlobeGrid::NegateInside(const std::vector<Vector2>& outline) {
  std::vector<float> crossings;
  for (int row = 0; row < Rows; ++row) {
    const float latitude = LatitudeOf(row);
    crossings.clear();
    for (std::size_t point = 0; point < outline.size(); ++point) {
      const Vector2 &from = outline[point], &to = outline[(point + 1) % outline.size()];
      // Counting just one end as on the line makes a corner on the parallel count correctly. It
      // also skips level pieces, which would divide by zero, and gives a closed outline an even
      // number of crossings, as the pairs below need.
      if ((from.y <= latitude) != (to.y <= latitude))
        crossings.push_back(LerpUnclamped(from.x, to.x, (latitude - from.y) / (to.y - from.y)));
    }
    std::ranges::sort(crossings);
    for (std::size_t pair = 0; pair < crossings.size(); pair += 2)
      ChangeBox({crossings[pair], latitude}, {crossings[pair + 1], latitude},
                [](float& value, float, float) { value = -value; });
  }
}

void GlobeGrid::Blur(int columnStep, int rowStep) {
  // The copy keeps each crossing from reading neighbours that are already blurred.
  const GlobeGrid sharp = *this;
  for (int row = 0; row < Rows; ++row) {
    for (int column = 0; column < Columns; ++column) {
      const float around = sharp.At(column - columnStep, row - rowStep) + sharp.At(column + columnStep, row + rowStep);
      _values[row * Columns + column] = sharp.At(column, row) / 2 + around / 4;
    }
  }
}

GlobeGrid GlobeGrid::Patches(const std::vector<Vector4>& ovals) {
  constexpr float Solid = .65f, Gone = 1.35f;  // In radii.
  constexpr float Wobble = 1.6f;               // In degrees; it keeps the ovals from looking drawn with compasses.
  GlobeGrid grid(0);
  for (const Vector4& oval : ovals) {
    const Vector2 middle(oval.x, oval.y), reach = Vector2(oval.z, oval.w) * Gone + Wobble;
    grid.ChangeBox(middle - reach, middle + reach, [&](float& value, float longitude, float latitude) {
      const float x = (longitude - oval.x + Wobble * std::sin(26 * latitude * DegreesToRadians)) / oval.z;
      const float y = (latitude - oval.y + Wobble * std::sin(11 * longitude * DegreesToRadians)) / oval.w;
      // On the oval's nominal edge this is a half: 1 lies midway between 1.35 and .65. Overlapping
      // ovals take the greater value and do not add up.
      value = std::max(value, SmoothStep(0, 1, InverseLerp(Gone, Solid, std::sqrt(x * x + y * y))));
    });
  }
  return grid;
}

}  // namespace Tevo::Art
