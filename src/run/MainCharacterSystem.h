#pragma once

#include "core/systems/SystemAsset.h"
#include "run/fwd.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {

/// Finds the runner and the run camera for everybody else: on first use, and again once they have been destroyed.
/// Each is missing while the scene has none.
class MainCharacterSystem : public Common::SystemAsset, public IMainCharacterSystem {
 public:
  const Handle<CharacterInfo>& MainCharacter();
  const Handle<CameraController>& MainCamera();
  const Handle<CameraRigController>& MainCameraRig();

  CharacterMotor* Motor() override;
  ICameraEnvironmentRegistry* EnvironmentModifier() override;

 private:
  Handle<CharacterInfo> _characterInfo;
  Handle<CameraController> _cameraController;
  Handle<CameraRigController> _cameraRigController;
  Handle<CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
