#pragma once

#include <algorithm>
#include <vector>

#include "art/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo::Art {

/// A number for each crossing of evenly spaced meridians and parallels. Places are longitude and latitude in degrees.
class GlobeGrid {
 public:
  static constexpr float Step = 1.5f;
  static constexpr int Columns = 240, Rows = 121;

  /// Degrees to the nearest coast, positive on land, with the corners rounded off. The poles are ice.
  static GlobeGrid DistanceInland(const std::vector<std::vector<Vector2>>& coasts);
  /// 1 inside any of the ovals, each a place and two radii, and fading to 0 around them.
  static GlobeGrid Patches(const std::vector<Vector4>& ovals);

  static float LongitudeOf(int column) { return static_cast<float>(column) * Step; }
  static float LatitudeOf(int row) { return static_cast<float>(row) * Step - 90; }

  /// Columns wrap around, and rows stop at the poles.
  float At(int column, int row) const { return _values[IndexOf(column, row)]; }

 private:
  explicit GlobeGrid(float value) : _values(Columns * Rows, value) {}

  static int IndexOf(int column, int row) {
    return (row < 0 ? 0 : row < Rows ? row : Rows - 1) * Columns + (column + 2 * Columns) % Columns;
  }
  /// Calls `change(value, longitude, latitude)` for the crossings in a box.
  template <class Change>
  void ChangeBox(Vector2 min, Vector2 max, Change change);
  void Approach(Vector2 from, Vector2 to);
  void NegateInside(const std::vector<Vector2>& outline);
  void Blur(int columnStep, int rowStep);

  std::vector<float> _values;
};

}  // namespace Tevo::Art
