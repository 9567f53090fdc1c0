#pragma once

#include "platform/maths/Vector.h"

/// How the bend of the world moves a point that is measured from the eye: by `bend` for each square unit of the
/// distance ahead. The text is both C++ and GLSL. Every vertex shader begins with it, and it is compiled below for
/// culling, so what is drawn and what is culled cannot differ.
#define PLATFORM_BEND_POINT                         \
  vec3 BendPoint(vec3 point, vec2 bend) {           \
    float ahead = max(point.z, float(0));           \
    return point + vec3(bend * (ahead * ahead), 0); \
  }
#define PLATFORM_TEXT(...) #__VA_ARGS__
#define PLATFORM_TEXT_OF(macro) PLATFORM_TEXT(macro)

namespace Platform::WorldBend {

using glm::max;
using glm::vec2;
using glm::vec3;

inline PLATFORM_BEND_POINT

}  // namespace Platform::WorldBend
