/*
 * Moves an upright capsule by a wanted motion and tells its object's listeners what it touched.
 * Move lets a CapsuleSlide work out the shift and fill the contact list, sets the new position and
 * only then reports. While it is running, the shifts add up until TakeTravel fetches and clears
 * them.
 */
#include "platform/physics/CapsuleMover.h"

#include <algorithm>

#include "platform/base/Errors.h"
#include "platform/physics/detail/CapsuleSlide.h"
#include "platform/physics/detail/PhysicsWorld.h"

namespace Platform {

using Solids::Vector;

void CapsuleMover::Move(Vector3 motion) {
  if (!std::isfinite(motion.x + motion.y + motion.z))
    throw ArgumentError("A capsule cannot move by a non-finite amount.");

  _contacts.clear();
  const Vector shift = CapsuleSlide(*this, WorldShape(), _contacts).Run(motion);
  _travel = IsRunning() ? _travel + shift : Vector();
  Owner()->SetPosition(Vector(Owner()->Position()) + shift);
  ReportContacts();
}

Solids::Shape CapsuleMover::WorldShape() const {
  return {.Center = Vector(Owner()->Position()) + Vector(Center()),
          .Extents = {0, std::max(Height() / 2.0 - Radius(), 0.0), 0},
          .Radius = Radius()};
}

// Only what it walked counts: being put somewhere, however near, is no travel.
Vector CapsuleMover::TakeTravel(Vector) { return std::exchange(_travel, {}); }

void CapsuleMover::ReportContacts() {
  // A listener may move this capsule again or destroy it, so each turn checks the size anew and
  // copies the contact.
  for (std::size_t i = 0; i < _contacts.size() && !IsMissing(); ++i) {
    const Contact contact = _contacts[i];
    ModuleOf<PhysicsWorld>().Tell<IMoverListener>(*Owner(), [&](IMoverListener& listener) {
      if (contact.Other) listener.HandleMoverContact(contact);
    });
  }
}

}  // namespace Platform
