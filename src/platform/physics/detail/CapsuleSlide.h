#pragma once

#include <array>
#include <optional>
#include <span>
#include <vector>

#include "platform/physics/Listeners.h"
#include "platform/physics/detail/Shape.h"

namespace Platform {

/// One move of a capsule mover. It changes nothing in the world and calls nobody.
class CapsuleSlide {
 public:
  CapsuleSlide(const CapsuleMover& mover, const Solids::Shape& capsule, std::vector<Contact>& contacts);

  /// Returns how far the capsule has got.
  Solids::Vector Run(Solids::Vector motion);

 private:
  using Vector = Solids::Vector;

  /// An obstacle that is `Distance` away: along the path, or across the gap.
  struct Touch : Solids::Impact {
    Collider* Obstacle;
  };

  enum class Surface {
    Floor,  ///< Lifts the capsule without slowing it.
    Steep,  ///< Leans back, but may not be climbed.
    Plain,  ///< Just slid along.
  };
  struct Plane {
    Vector Normal;
    Surface Kind;
  };

  void GatherObstacles(double reach);
  void LeaveOverlaps(double reach);
  void Slide(Vector wish);
  void FollowFloorDown(double drop);
  void RestOnFloor();

  std::optional<Touch> Nearest(double leastNormalY) const;
  std::optional<Touch> FirstOnPath(Vector direction, double length) const;
  Surface Classify(const Touch& touch) const;
  static Vector Deflect(Vector wish, std::span<const Plane> planes);
  void Report(const Touch& touch);

  const CapsuleMover& _mover;
  Solids::Shape _capsule;
  std::vector<Contact>& _contacts;
  double _skin;
  /// How far the skin may be off without anything being done about it. Seams between blocks vanish in it.
  double _slack;
  double _leastFloorNormalY;
  std::span<Collider* const> _obstacles;
  bool _startedOnFloor = false;
};

}  // namespace Platform
