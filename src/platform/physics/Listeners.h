#pragma once

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/physics/fwd.h"

// A running component that implements one of these hears about the colliders of its own object.
namespace Platform {

/// Where two solids touch.
struct Contact {
  Handle<Collider> Other;
  Vector3 Point;
  /// From the other towards the listener's own collider.
  Vector3 Normal;
};

/// Called after each fixed step, on both objects of a pair whose layers meet and of which one is a trigger volume.
/// There is no exit when either side is switched off, deactivated or destroyed.
class ITriggerListener {
 public:
  virtual void HandleTriggerEnter(Collider& /*other*/) {}
  /// After every later step in which they still overlap.
  virtual void HandleTriggerStay(Collider& /*other*/) {}
  virtual void HandleTriggerExit(Collider& /*other*/) {}

 protected:
  ~ITriggerListener() = default;
};

/// By the same rules, for two solids of which at least one has a body.
class IContactListener {
 public:
  virtual void HandleContactEnter(const Contact&) {}
  virtual void HandleContactStay(const Contact&) {}
  virtual void HandleContactExit(const Contact&) {}

 protected:
  ~IContactListener() = default;
};

/// Called inside CapsuleMover::Move, once the mover has arrived, for each contact in the order met.
class IMoverListener {
 public:
  virtual void HandleMoverContact(const Contact& contact) = 0;

 protected:
  ~IMoverListener() = default;
};

}  // namespace Platform
