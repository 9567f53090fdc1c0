/*
 * Moves a boat by small steps along a sphere-like collider. In a step it faces the globe's centre,
 * snaps back to the surface, advances along its course, and then probes ahead with three rays. A
 * hit makes it turn ever faster while it slows down; open water restores the turn rate at once and
 * the speed gradually. Initialize must run first, as it supplies the globe and the starting rates.
 */
#include "screens/worldmap/globe/BoatMotion.h"

#include "platform/loop/Time.h"
#include "platform/maths/Random.h"
#include "platform/maths/Rotation.h"
#include "platform/maths/VectorMaths.h"
#include "platform/physics/Queries.h"
#include "platform/types/TypeBuilder.h"
#include "ui/checks/FieldMarks.h"

namespace Tevo::Vaskor {

void BoatMotion::Describe(TypeBuilder<BoatMotion>& type) {
  type.Base<Component>();
  type.Field("_rotationObject", &BoatMotion::_rotationObject, UI::Required());
  type.Field("_pivotForward", &BoatMotion::_pivotForward, UI::Required());
  type.Field("_pivotRayCast", &BoatMotion::_pivotRayCast, UI::Required());
  type.Field("_boatSpeed", &BoatMotion::_boatSpeed);
  type.Field("_timeToChangeRotationDirection", &BoatMotion::_timeToChangeRotationDirection);
  type.Field("_rotationSpeed", &BoatMotion::_rotationSpeed);
  type.Field("_rotationAccelerationPerSecond", &BoatMotion::_rotationAccelerationPerSecond);
  type.Field("_maxRotationAcceleration", &BoatMotion::_maxRotationAcceleration);
  type.Field("_searchAperture", &BoatMotion::_searchAperture);
  type.Field("_searchRayLength", &BoatMotion::_searchRayLength);
}

void BoatMotion::Initialize(Handle<SceneObject> pivotTransform, Handle<Collider> collider) {
  _globePivot = pivotTransform;
  _globeCollider = collider;
  _rotationAcceleration = _rotationSpeed;
  // Averages the full speed with a random 60 percent or more of it: at .1, a draw of 60 gives (.1
  // + .06) / 2 = .08, so boats differ a little.
  _boatTranslationAcceleration = (_boatSpeed + _boatSpeed * static_cast<float>(Random::Range(60, 100)) / 100) / 2;
  // A random bearing keeps the boats from all setting out the same way.
  Turn(static_cast<float>(Random::Range(0, 360)));
}

void BoatMotion::UpdatePosition() {
  constexpr float Braking = .995f, Recovery = 1.05f;  // For each frame.
  const float seconds = Time::DeltaTime();
  float& speed = _boatTranslationAcceleration;
  float& turnRate = _rotationAcceleration;

  _time += seconds;
  // Blocked frames set the clock back to 0, so the turning side does not flip in the middle of a
  // long avoidance.
  if (_time > _timeToChangeRotationDirection) {
    _time = 0;
    _rotationDirection = -_rotationDirection;
  }

  SceneObject& boat = *Owner();
  const Vector3 course = _pivotForward->Position() - _pivotRayCast->Position();
  const Vector3 toCentre = _globePivot->Position() - boat.Position();
  // Facing the centre puts the z axis along the globe's radius.
  boat.SetRotation(LookRotation(toCentre));
  // The straight step below leaves a curved surface slightly; this pulls the boat back before it
  // moves again.
  boat.SetPosition(_globeCollider->ClosestPoint(boat.Position()));
  boat.SetLocalPosition(boat.LocalPosition() + Normalized(course) * speed * seconds);

  if (IsBlocked(course, toCentre)) {
    Turn(TurnRate() * seconds);
    // Grows by compounding: from 5 at .4, a frame of .02 seconds adds .04. The clamp ends the
    // growth at the limit.
    turnRate = Clamp(turnRate + turnRate * _rotationAccelerationPerSecond * seconds, -_maxRotationAcceleration,
                     _maxRotationAcceleration);
    _time = 0;
    speed *= Braking;
  } else {
    turnRate = _rotationSpeed;
    // Below full speed it gains 5 percent a frame and may pass the target briefly: .098 becomes
    // .1029, and the next frame sets .1. The check for 0 avoids a division by zero.
    if (_boatSpeed != 0) speed = speed / _boatSpeed < 1 ? speed * Recovery : _boatSpeed;
  }
}

bool BoatMotion::IsBlocked(Vector3 course, Vector3 toCentre) const {
  // The cross product is at right angles to both the radius and the course, so the outer rays
  // spread sideways over the surface. With a course of length 1 and an aperture of 3 they point
  // about 72 degrees off it.
  const Vector3 side = Normalized(glm::cross(toCentre, course)) * _searchAperture, start = _pivotRayCast->Position();
  for (const Vector3& direction : {course + side, course - side, course})
    if (Physics::Raycast({start, Normalized(direction)}, _searchRayLength, MaskOfLayer(Owner()->Layer()))) return true;
  return false;
}

// Multiplying on the right turns about the object's own z axis. Normalizing stops rounding errors
// from building up over many small turns.
void BoatMotion::Turn(float degrees) {
  _rotationObject->SetLocalRotation(
      glm::normalize(_rotationObject->LocalRotation() * AngleAxis(degrees, Axis::Forward)));
}

}  // namespace Tevo::Vaskor
