// Local and world placement. World matrices are computed when read; a stale object has only stale descendants.
#include <glm/gtc/matrix_inverse.hpp>
#include <utility>

#include "platform/objects/SceneObject.h"
#include "platform/tasks/MainThread.h"

namespace Platform {

Vector3 SceneObject::LocalPosition() const {
  if (_driver) _driver->ResolvePlacement();
  return _localPosition;
}

void SceneObject::SetLocalPosition(const Vector3& position) {
  if (_driver) _driver->ResolvePlacement();
  SetDrivenPosition(position);
  if (_driver) _driver->HandleLocalPositionWritten(position);
}

// Makes no call to the driver, so that a driver can write the position without being called back.
void SceneObject::SetDrivenPosition(const Vector3& position) {
  if (std::exchange(_localPosition, position) != position) MarkMoved();
}

void SceneObject::SetLocalRotation(const Quaternion& rotation) {
  if (std::exchange(_localRotation, rotation) != rotation) MarkMoved();
}

void SceneObject::SetLocalScale(const Vector3& scale) {
  if (std::exchange(_localScale, scale) != scale) MarkMoved();
}

void SceneObject::SetPosition(const Vector3& position) {
  SetLocalPosition(_parent ? _parent->PointToLocal(position) : position);
}

Quaternion SceneObject::Rotation() const {
  if (_isWorldStale) RefreshWorld();
  return _worldRotation;
}

void SceneObject::SetRotation(const Quaternion& rotation) {
  // The world rotation is the parent's times the local one, so the parent's is undone from the
  // left. The conjugate is the inverse only for unit quaternions.
  SetLocalRotation(_parent ? glm::conjugate(_parent->Rotation()) * rotation : rotation);
}

Vector3 SceneObject::WorldScale() const { return _parent ? _parent->WorldScale() * _localScale : _localScale; }

Matrix4 SceneObject::WorldToLocal() const { return glm::affineInverse(LocalToWorld()); }

Vector3 SceneObject::PointToWorld(const Vector3& localPoint) const {
  return Vector3(LocalToWorld() * Vector4(localPoint, 1));
}

Vector3 SceneObject::PointToLocal(const Vector3& worldPoint) const {
  // Subtracting first keeps the result exact far from the origin.
  const Vector3 offset = worldPoint - Position();
  // Position() has just refreshed the matrix, so the field can be read directly. For an unrotated
  // object at x 10 with scale 2, world x 14 gives an offset of 4 and a local 2. A scale of zero on
  // an axis leaves no inverse, and the result is the zero vector.
  const glm::mat3 axes(_localToWorld);
  return glm::determinant(axes) == 0 ? Vector3() : glm::inverse(axes) * offset;
}

void SceneObject::SetPlacementDriver(IPlacementDriver* driver) {
  _driver = driver;
  InheritFromParent();
}

void SceneObject::MarkMoved() {
  MainThread::Assert();
  // Repeated moves stop here: watchers hear nothing more until a read has refreshed the object.
  if (_isWorldStale) return;
  _isWorldStale = true;
  Notify(&IObjectWatcher::HandleMoved);
  for (SceneObject* child : _children) child->MarkMoved();
}

void SceneObject::RefreshWorld() const {
  MainThread::Assert();
  // The columns are the rotated axes, each times its scale, so a point is scaled, then turned,
  // then moved.
  const glm::mat3 axes = glm::mat3_cast(_localRotation);
  _localToWorld = Matrix4(Vector4(axes[0] * _localScale.x, 0), Vector4(axes[1] * _localScale.y, 0),
                          Vector4(axes[2] * _localScale.z, 0), Vector4(_localPosition, 1));
  _worldRotation = _localRotation;
  if (_parent) {
    // Stale ancestors are refreshed first, so that no object becomes fresh below a stale one;
    // MarkMoved relies on this when it stops early.
    if (_parent->_isWorldStale) _parent->RefreshWorld();
    _localToWorld = _parent->_localToWorld * _localToWorld;
    _worldRotation = _parent->_worldRotation * _localRotation;
  }
  _isWorldStale = false;
}

}  // namespace Platform
