#pragma once

#include <memory>
#include <vector>

#include "core/values/ToggleValue.h"
#include "platform/maths/Curve.h"
#include "run/camera/CameraConfig.h"

namespace Tevo::RunnerCore::Character {
class CustomJumpingState;
}

namespace Tevo::Vaskor {

/// Puts the camera at the config's offset. It overwrites the position, so it stands first in a list.
class CameraOffsetModifier : public CameraModifier {
 public:
  static Vector3 AddBias(Vector3 position, Vector3 bias) { return position * bias; }

  bool Apply(CameraContext& context) override;
};

/// Base of the modifiers that go by what the runner is doing.
class CameraRunnerModifier : public CameraModifier {
 public:
  static void Describe(TypeBuilder<CameraRunnerModifier>& type);

 protected:
  CharacterMotor& Motor() const;

 private:
  Handle<MainCharacterSystem> _mainCharacterSystem;
};

/// During a jump the camera stays at the level from which he took off.
class CameraGroundedModifier : public CameraRunnerModifier {
 public:
  bool Apply(CameraContext& context) override;
};

/// Base of the modifiers that add curves over the progress of a climb.
class CameraCurveModifier : public CameraRunnerModifier {
 public:
  static void Describe(TypeBuilder<CameraCurveModifier>& type);

 protected:
  void ApplyCurves(CameraContext& context, float progress, float positionScale) const;

 private:
  Curve _yPositionOffset;
  Curve _zPositionOffset;
  Curve _yFocusOffset;
};

/// Over the share of a flight's height that he has reached.
class CameraFlyModifier : public CameraCurveModifier {
 public:
  bool Apply(CameraContext& context) override;
};

/// Over the share of a custom jump's height, until he lands.
class CameraJumpModifier : public CameraCurveModifier {
 public:
  static void Describe(TypeBuilder<CameraJumpModifier>& type);

  bool Apply(CameraContext& context) override;

 private:
  /// When on, the position curves are multiplied by this value over the jump's height.
  Common::ToggleFloat _normalize{false, 20};

  std::shared_ptr<RunnerCore::Character::CustomJumpingState> _jumpState;
};

/// Lets the tunnel or gate that the runner is in move the camera; of several, the one that he entered first.
class CameraEnvironmentModifier : public CameraModifier, public ICameraEnvironmentRegistry {
 public:
  void Register(ICameraEnvironment* environment) override;
  void Unregister(ICameraEnvironment* environment) override { std::erase(_environments, environment); }

  bool Apply(CameraContext& context) override;

 private:
  /// They unregister when they are disabled.
  std::vector<ICameraEnvironment*> _environments;
};

}  // namespace Tevo::Vaskor
