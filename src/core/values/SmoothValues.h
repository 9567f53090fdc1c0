#pragma once

#include "platform/fwd.h"
#include "platform/maths/Vector.h"

// Values that ease toward a target in about `Duration` seconds. The owner calls Update once in each frame or fixed
// step. Writing `Value` jumps, and leaves the velocity as it is. A step that gives no number changes nothing.
namespace Tevo::Common {

class SmoothFloat {
 public:
  SmoothFloat(float value = 0) : Value(value), Target(value) {}
  operator float() const { return Value; }
  void Update();

  float Value;
  float Target;
  float Duration = 0;

 private:
  float _velocity = 0;
};

class SmoothInt {
 public:
  SmoothInt(int value = 0) : Value(value), Target(value) {}
  operator int() const { return Value; }
  /// Rounds toward the target, so that it arrives from either side. Returns the change.
  int Update();

  int Value;
  int Target;
  float Duration = 0;

 private:
  float _velocity = 0;
};

/// Each axis has a duration of its own.
class SmoothVector3 {
 public:
  SmoothVector3(Vector3 value = {}) : Value(value), Target(value) {}
  operator Vector3() const { return Value; }
  void Update();

  Vector3 Value;
  Vector3 Target;
  Vector3 Duration;

 private:
  Vector3 _velocity;
};

}  // namespace Tevo::Common
