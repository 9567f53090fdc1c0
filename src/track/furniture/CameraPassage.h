#pragma once

#include "platform/maths/Bounds.h"
#include "platform/maths/Curve.h"
#include "platform/objects/Component.h"
#include "platform/physics/fwd.h"
#include "track/furniture/ICameraEnvironment.h"

namespace Tevo::Vaskor {

/// A volume along the track that moves the camera while the runner is inside.
class CameraPassage : public Component, public ICameraEnvironment {
 public:
  static void Describe(TypeBuilder<CameraPassage>& type);

  // To be bound to a character trigger on the same object.
  void OnCharacterEnter(CharacterMotor* motor);
  void OnCharacterExit();

  bool Apply(CameraContext& context) override;

 private:
  /// `progress` runs from 0 at the entrance to 1 at the exit.
  virtual void Steer(CameraContext& context, const Bounds& bounds, float progress) const = 0;

  void HandleDisable() override { OnCharacterExit(); }

  Handle<Collider> _collider;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
  Handle<CharacterMotor> _characterMotor;
  Handle<ICameraEnvironmentRegistry> _environmentModifier;
};

/// Keeps the camera between the tunnel's floor and ceiling.
class TunnelController : public CameraPassage {
 private:
  void Steer(CameraContext& context, const Bounds& bounds, float progress) const override;
};

/// Ducks the camera under a gate, while it goes on looking at the same point.
class GateController : public CameraPassage {
 public:
  static void Describe(TypeBuilder<GateController>& type);

 private:
  void Steer(CameraContext& context, const Bounds& bounds, float progress) const override;

  Curve _cameraOffset;
};

}  // namespace Tevo::Vaskor
