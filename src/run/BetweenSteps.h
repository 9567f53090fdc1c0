#pragma once

#include "platform/loop/Time.h"
#include "platform/maths/Scalar.h"

namespace Tevo::Vaskor {

/// A value that changes in fixed steps and is drawn in frames. A frame shows it on its way from the step before the
/// last to the last, in time with `CharacterMotor::DrawnPosition`.
template <class T>
class BetweenSteps {
 public:
  const T& Value() const { return _value; }

  T Drawn() const {
    const float share = Clamp01(static_cast<float>(Time::Now() - _stepTime) / Time::FixedStep());
    return _before + (_value - _before) * share;
  }

  /// Once in a fixed step.
  void StepTo(const T& value) {
    _before = _value;
    _value = value;
    _stepTime = Time::Now();
  }

  void JumpTo(const T& value) { _before = _value = value; }

  /// Moves the value and the one before it.
  void Shift(const T& by) {
    _before += by;
    _value += by;
  }

 private:
  T _before{};
  T _value{};
  double _stepTime = 0;
};

}  // namespace Tevo::Vaskor
