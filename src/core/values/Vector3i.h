/*
 * Holds three ints with value equality, arithmetic, named directions and a hash. The operators all
 * go through Plus, which is the one place that deals with overflow. std::hash builds on
 * GetHashCode, so the vectors can be keys in unordered containers.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

namespace Tevo {

/// A size or place on a grid. Its arithmetic wraps around.
struct Vector3i {
  int x = 0, y = 0, z = 0;

  // Defined below the struct, because the type is still incomplete here.
  static const Vector3i zero, one, forward, back, up, down, right, left;

  constexpr Vector3i() = default;
  constexpr Vector3i(int x, int y, int z) : x(x), y(y), z(z) {}

  Vector3 AsVector3() const { return Vector3(x, y, z); }
  operator Vector3() const { return AsVector3(); }

  bool operator==(const Vector3i&) const = default;
  constexpr Vector3i operator+(Vector3i other) const { return Plus(other, 1); }
  constexpr Vector3i operator-(Vector3i other) const { return Plus(other, -1); }
  constexpr Vector3i operator*(int scale) const { return Vector3i().Plus(*this, scale); }

  // The `u` makes the whole sum unsigned, so that it wraps instead of overflowing. The order of
  // the axes counts: (1,0,0) gives 207368 and (0,1,0) gives 206862.
  constexpr int GetHashCode() const { return static_cast<int>(((17 * 23u + x) * 23 + y) * 23 + z); }
  std::string ToString() const;
  /// The distance along the axes.
  static int Manhatten(Vector3i a, Vector3i b);

  static void Describe(TypeBuilder<Vector3i>& type);

 private:
  // Two ints multiplied in 64 bits leave room for the sum, and the cast then wraps it: the largest
  // int plus 1 becomes the smallest.
  constexpr Vector3i Plus(Vector3i other, std::int64_t times) const {
    return {static_cast<int>(x + other.x * times), static_cast<int>(y + other.y * times),
            static_cast<int>(z + other.z * times)};
  }
};

inline constexpr Vector3i Vector3i::zero{0, 0, 0};
inline constexpr Vector3i Vector3i::one{1, 1, 1};
inline constexpr Vector3i Vector3i::forward{0, 0, 1};
inline constexpr Vector3i Vector3i::back{0, 0, -1};
inline constexpr Vector3i Vector3i::up{0, 1, 0};
inline constexpr Vector3i Vector3i::down{0, -1, 0};
inline constexpr Vector3i Vector3i::right{1, 0, 0};
inline constexpr Vector3i Vector3i::left{-1, 0, 0};

}  // namespace Tevo

template <>
struct std::hash<Tevo::Vector3i> {
  // Through unsigned a negative hash is not sign-extended: -1 becomes 4294967295.
  std::size_t operator()(Tevo::Vector3i vector) const { return static_cast<unsigned>(vector.GetHashCode()); }
};
