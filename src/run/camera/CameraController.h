#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "run/BetweenSteps.h"
#include "run/camera/CameraConfigWrapper.h"
#include "run/fwd.h"
#include "track/furniture/ICameraEnvironment.h"

namespace Tevo::Vaskor {

/// Moves the run's camera. In every step the config in force says, through its modifiers, where the camera wants to
/// be; it eases there, and frames show it between two steps. Its pose is local to the rig, which rests during a run.
class CameraController : public Component {
 public:
  static void Describe(TypeBuilder<CameraController>& type);

  void Initialize(CharacterInfo* character);
  // One of these runs in every fixed step.
  void UpdateGameplay();
  void UpdateMenu();

  void WorldReposition(float amount) { _position.Shift({0, 0, -amount}); }
  /// Before every run.
  void ResetController();
  /// For so many seconds, unless it is to shake longer already.
  void Shake(float length) { _shakeLength = std::max(_shakeLength, length); }

  /// Holds until the next choice of a state.
  void SetCameraConfig(CameraConfig* config);
  void ResetCameraConfig() { _config = _defaultConfig; }
  const Handle<CameraConfig>& Config() const { return _config; }

  bool CameraEnabled() const;
  void SetCameraEnabled(bool isEnabled);

  const Handle<CameraEffectsController>& Effects() const { return _effects; }
  const Handle<CameraEnvironmentModifier>& EnvironmentModifier() const { return _environmentModifier; }
  const Handle<SceneObject>& ArrowRoot() const { return _arrowRoot; }

 private:
  void HandleLateFrame() override;
  void ReleaseOnDestroy() override;

  void HandleFlightStarted() { _flightConfigWrapper.SetIsActive(true); }
  void HandleFlightFinished() { _flightConfigWrapper.SetIsActive(false); }
  void HandleStateChanged(const Handle<CameraConfig>&) { ChooseState(); }
  void ChooseState();
  Vector3 NextShakeOffset();

  Handle<Camera> _camera;
  Handle<Common::CameraFovScreenAspectAdjuster> _aspectAdjuster;
  /// The direction in which it looks.
  Vector3 _focus;
  /// The share of the way to the config's field of view that it makes in a second.
  float _fovSpeed = 1;
  /// In world units.
  float _shakePower = 3;
  Handle<CameraEffectsController> _effects;
  Handle<SceneObject> _arrowRoot;
  Handle<CameraConfig> _defaultConfig;
  Handle<CameraConfig> _menuConfig;
  CameraConfigWrapper _flightConfigWrapper;
  std::vector<CameraConfigEventWrapper> _eventStates;
  std::vector<CameraConfigAbilityWrapper> _abilityStates;
  Handle<CameraEnvironmentModifier> _environmentModifier;
  Handle<Common::BoolVariable> _isAlive;
  /// The rig sets it; the camera follows only while it is true.
  Handle<Common::BoolVariable> _cameraGameplay;

  Handle<CharacterInfo> _character;
  CameraContext _context;
  Handle<CameraConfig> _config;
  float _tiltOffset = 0;
  /// Seconds left.
  float _shakeLength = 0;
  /// Those above, by the priority of their configs.
  std::vector<CameraConfigWrapper*> _configStates;

  BetweenSteps<Vector3> _position;
  BetweenSteps<Vector3> _lookDirection;
  BetweenSteps<float> _fieldOfView;
};

}  // namespace Tevo::Vaskor
