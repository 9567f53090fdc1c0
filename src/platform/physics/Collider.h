#pragma once

#include "platform/maths/Bounds.h"
#include "platform/objects/Component.h"
#include "platform/physics/detail/Presence.h"
#include "platform/physics/fwd.h"

namespace Platform {

/// Makes the colliders on and below its object one thing, whose contacts with other solids are reported. It has no
/// motion of its own.
class PhysicsBody : public Component {};

/// A volume that follows its object and is on its object's layer. It is there for others while it is switched on and
/// its object is active.
class Collider : public Component, private IObjectWatcher {
 public:
  static void Describe(TypeBuilder<Collider>& type);

  /// A trigger volume stops nothing; it reports what enters it.
  bool IsTrigger() const { return _isTrigger; }
  void SetTrigger(bool isTrigger) { Change(_isTrigger, isTrigger); }
  /// In the object's own space.
  Vector3 Center() const { return _center; }
  void SetCenter(Vector3 center) { Change(_center, center); }

  Bounds WorldBounds() const { return WorldShape().WorldBounds(); }
  /// `point` itself when it lies inside.
  Vector3 ClosestPoint(Vector3 point) const { return WorldShape().ClosestPoint(point); }
  /// The nearest body upward, or null.
  PhysicsBody* AttachedBody() const;

  void HandleFieldsChanged() override;

 protected:
  template <class T>
  void Change(T& field, const T& value) {
    field = value;
    HandleFieldsChanged();
  }

  virtual Solids::Shape WorldShape() const = 0;
  Solids::Vector WorldCenter() const;
  /// The way it has come since the last fixed step, given how far its centre has shifted. Trigger volumes on that way
  /// are entered.
  virtual Solids::Vector TakeTravel(Solids::Vector shift);

 private:
  friend class OverlapTracker;
  friend class PhysicsWorld;

  void HandleWake() final;
  void HandleEnable() final;
  void HandleDisable() final;
  void ReleaseOnDestroy() final;
  void HandleMoved() final { HandleFieldsChanged(); }
  void HandleLayerChanged() final { HandleFieldsChanged(); }

  bool _isTrigger = false;
  Vector3 _center;
  Presence _presence;
};

}  // namespace Platform
