#pragma once

#include <vector>

#include "platform/physics/Colliders.h"
#include "platform/physics/Listeners.h"

namespace Platform {

/// A capsule that walks among the solids its layer meets. It stands upright whatever its object's rotation and scale.
/// Switching it off hides it from others, but it still moves and is still stopped.
class CapsuleMover final : public CapsuleCollider {
 public:
  static void Describe(TypeBuilder<CapsuleMover>& type);

  /// The gap it keeps to every surface.
  float SkinWidth = 0.08f;
  /// The steepest slope it climbs, in degrees.
  float SlopeLimit = 50;

  /// Leaves any overlap, then moves, sliding along what it meets; it climbs slopes at full pace but never a step.
  /// Every contact goes to the object's IMoverListeners, the floor's also when `motion` is zero.
  void Move(Vector3 motion);

 private:
  Solids::Shape WorldShape() const override;
  Solids::Vector TakeTravel(Solids::Vector shift) override;
  void ReportContacts();

  std::vector<Contact> _contacts;
  Solids::Vector _travel;
};

}  // namespace Platform
