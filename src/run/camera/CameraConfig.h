#pragma once

#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Asset.h"
#include "run/fwd.h"
#include "track/furniture/ICameraEnvironment.h"

namespace Tevo::Vaskor {

/// One step in working out where the camera wants to be.
class CameraModifier : public Asset {
 public:
  static void Describe(TypeBuilder<CameraModifier>& type);

  /// Returns whether it has had an effect.
  virtual bool Apply(CameraContext& context) = 0;

  /// The one that is applying it.
  Handle<CameraConfig> Config;
};

/// One tuning of the run's camera.
class CameraConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CameraConfig>& type);

  void ApplyModifiers(CameraContext& context);

  /// The lowest wins.
  int Priority() const { return _priority; }
  /// For each axis, the share of the way that the camera makes in a second. That of y also eases the tilt.
  Vector3 Speed() const { return _speed; }
  /// From the runner.
  Vector3 Offset() const { return _offset; }
  /// Multiplies his position plus the offset.
  Vector3 OffsetBias() const { return _offsetBias; }
  /// Vertical, in degrees.
  float FieldOfView() const { return _fieldOfView; }
  /// It may take over while he is in the air.
  bool ApplyInstantly() const { return _applyInstantly; }

 private:
  int _priority = 0;
  Vector3 _speed{1, 1, 1};
  Vector3 _offset{1, 1, 1};
  Vector3 _offsetBias{1, 1, 1};
  float _fieldOfView = 68;
  bool _applyInstantly = false;
  std::vector<Handle<CameraModifier>> _modifiers;
};

}  // namespace Tevo::Vaskor
