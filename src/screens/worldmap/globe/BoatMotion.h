#pragma once

#include "platform/objects/Component.h"
#include "platform/physics/fwd.h"
#include "screens/worldmap/fwd.h"

namespace Tevo::Vaskor {

/// Steers one boat over the globe. It keeps its bearing, and turns away from the colliders of its own layer.
class BoatMotion : public Component {
 public:
  static void Describe(TypeBuilder<BoatMotion>& type);

  void Initialize(Handle<SceneObject> pivotTransform, Handle<Collider> collider);
  /// One frame's step.
  void UpdatePosition();

  float Speed() const { return _boatTranslationAcceleration; }
  /// In degrees a second, while something is ahead.
  float TurnRate() const { return _rotationAcceleration * _rotationDirection; }

 private:
  bool IsBlocked(Vector3 course, Vector3 toCentre) const;
  void Turn(float degrees);

  /// It steers by turning this about its z axis.
  Handle<SceneObject> _rotationObject;
  /// Its course runs from the second to the first.
  Handle<SceneObject> _pivotForward, _pivotRayCast;
  /// In world units a second.
  float _boatSpeed = .1f;
  /// After so many seconds in open water it will turn the other way.
  float _timeToChangeRotationDirection = 5;
  /// Degrees a second as a turn begins, the share by which that grows in a second, and its limit.
  float _rotationSpeed = 5;
  float _rotationAccelerationPerSecond = .4f;
  float _maxRotationAcceleration = 90;
  /// How far to the side the outer rays aim for the length of the course.
  float _searchAperture = 3;
  float _searchRayLength = 2;

  Handle<Collider> _globeCollider;
  Handle<SceneObject> _globePivot;
  float _rotationAcceleration = 0;
  float _boatTranslationAcceleration = 0;
  float _time = 0;
  float _rotationDirection = 1;
};

}  // namespace Tevo::Vaskor
