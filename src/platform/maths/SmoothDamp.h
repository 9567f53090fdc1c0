#pragma once

#include "platform/maths/Scalar.h"
#include "platform/maths/Vector.h"

namespace Platform {

/// One step of a critically damped spring that takes about `smoothTime` to arrive and never passes the target.
/// `velocity` carries over from one step to the next.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float deltaTime,
                 float maxSpeed = Infinity);
Vector3 SmoothDamp(Vector3 current, Vector3 target, Vector3& velocity, float smoothTime, float deltaTime,
                   float maxSpeed = Infinity);
/// In degrees, along the shortest turn. The result is not wrapped.
float SmoothDampAngle(float current, float target, float& velocity, float smoothTime, float deltaTime,
                      float maxSpeed = Infinity);

}  // namespace Platform
