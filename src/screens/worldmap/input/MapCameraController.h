#pragma once

#include "platform/tasks/Future.h"
#include "screens/worldmap/config/MapPanelPart.h"

namespace Tevo::Vaskor {

/// The globe stands still, and the camera goes round it: one node turns, one under it tilts. Angles are degrees.
class MapCameraController : public MapPanelPart {
 public:
  static void Describe(TypeBuilder<MapCameraController>& type);

  Handle<Camera> MapCamera() const { return _mapCamera; }
  float CurrentFOV() const;
  /// The tilt in x and the turn in y, each from 0 to 360.
  Vector2 CurrentRotation() const;

  void SetFieldOfViewClamped(float fov);
  /// The turn is added, and the tilt is taken off and stops short of the poles.
  void RotateCamera(float yAxisRotation, float xAxisRotation);
  /// Without any limit.
  void SetRotation(float yAxisRotation, float xAxisRotation);
  /// Slides the globe into the middle of the room that the list leaves.
  void SetLensShift(bool isCityListShown);

 private:
  void HandlePrepareShow() override;

  Handle<Common::BoolVariable> _isCityListShown;
  Handle<MapConfig> _mapConfig;
  Handle<SceneObject> _yAxis;
  Handle<SceneObject> _xAxis;
  Handle<Camera> _mapCamera;

  float _absoluteXRotation = 0;
  Routine _lensShiftRoutine;
};

}  // namespace Tevo::Vaskor
