#pragma once

#include "platform/maths/Vector.h"

namespace Platform {

/// Turns about z, then x, then y.
Quaternion FromEuler(Vector3 degrees);
inline Quaternion FromEuler(float x, float y, float z) { return FromEuler(Vector3(x, y, z)); }
/// Each angle in 0..360. Looking straight up or down, the whole turn is given to y.
Vector3 ToEuler(Quaternion rotation);

Quaternion AngleAxis(float degrees, Vector3 axis);
/// Points z along `forward` and y as near to `up` as it can. No rotation when `forward` has no length.
Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3(0, 1, 0));
/// The shortest rotation that turns one direction into the other.
Quaternion FromToRotation(Vector3 from, Vector3 to);

/// In degrees, 0..180.
float Angle(Quaternion from, Quaternion to);

}  // namespace Platform
