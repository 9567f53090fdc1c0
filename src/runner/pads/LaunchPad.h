#pragma once

#include "platform/objects/Component.h"
#include "runner/fwd.h"
#include "runner/pads/IJumpCurve.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// What all pads that throw the runner share.
class LaunchPad : public Component, public IJumpCurve {
 public:
  static void Describe(TypeBuilder<LaunchPad>& type);

  float Speed() const override { return _targetSpeed; }
  float Height() const override { return _height; }
  float EndOffsetY() const override { return _endOffsetY; }

 protected:
  explicit LaunchPad(float targetSpeed = 18) : _targetSpeed(targetSpeed) {}

  /// The arc starts `offsetZ` beyond the pad's object.
  void Launch(Character::CharacterMotor& motor, float offsetZ) const;

 private:
  float _targetSpeed;
  float _endOffsetY = 0;
  float _height = 10;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
