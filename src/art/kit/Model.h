#pragma once

#include "art/kit/Shape.h"

namespace Tevo::Art {

/// How much of a model is worth building for the distance it is seen from.
enum class Detail { Near, Middle, Far };

template <class Value>
Value ByDetail(Detail detail, Value near, Value middle, Value far) {
  return detail == Detail::Near ? near : detail == Detail::Middle ? middle : far;
}

/// The three sub-meshes of everything in the world, in the order of a renderer's materials.
struct Model {
  Shape Solid;
  /// Blended over what lies behind it.
  Shape Shadow;
  /// Added to what lies behind it.
  Shape Light;
  /// Moves the finished corners of the solid. Models that differ only in this have equal corners, so one can turn into
  /// another.
  std::function<Vector3(Vector3)> Pose;
  /// How often a texture repeats along z. With 0, all of the model takes one colour from it.
  float TexturesInAUnit = 0;

  Model& Move(float x, float y, float z) {
    for (Shape* shape : {&Solid, &Shadow, &Light}) shape->Move(x, y, z);
    return *this;
  }
};

/// Shadows float this far above the sleepers.
inline constexpr float ShadowHeight = .3f;
/// Long things are cut into pieces of this length, so that they follow the bend of the world.
inline constexpr float BendStep = 22.5f;

}  // namespace Tevo::Art
