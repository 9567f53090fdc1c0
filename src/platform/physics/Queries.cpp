/*
 * Answers ray, cast and overlap questions against the colliders in the physics world. Rays and
 * casts become a Probe, which follows the bounds tree, filters each candidate and tests its exact
 * shape; NearestHit keeps one impact, while RaycastAll collects and sorts them all. Overlaps
 * instead ask the world for the colliders near a region and measure the gap to each. In both,
 * boxes only choose candidates, and the shapes decide.
 */
#include "platform/physics/Queries.h"

#include <algorithm>

#include "platform/physics/detail/PhysicsWorld.h"

namespace Platform::Physics {
namespace {

using Solids::Impact;
using Solids::Shape;
using Solids::Vector;

RayHit HitOn(Collider& collider, const Impact& impact) {
  return {&collider, impact.Point, impact.Normal, static_cast<float>(impact.Distance)};
}

/// A shape, or a ray when it has no radius, on its way through the world.
struct Probe {
  Shape Start;
  Vector Direction;
  double Reach;
  ColliderFilter Filter;

  std::optional<Impact> ImpactOn(const Collider& collider) const {
    if (!Filter.Accepts(collider)) return std::nullopt;
    const Shape& obstacle = PhysicsWorld::ShapeOf(collider);
    // Both must be zero: a capsule without radius still has a length and needs the full cast.
    const bool isRay = Start.Radius == 0 && Start.Extents.y == 0;
    return isRay ? Solids::CastRay(Start.Center, Direction, Reach, obstacle)
                 : Solids::Cast(Start, Direction, Reach, obstacle);
  }

  /// `onImpact` may shorten the reach.
  template <class OnImpact>
  void Send(OnImpact onImpact) {
    // Written as a negation so that a NaN direction is turned away along with a zero one.
    if (!(glm::dot(Direction, Direction) > 0)) return;
    ModuleOf<PhysicsWorld>().Tree().Follow(Start.Center, Start.WorldExtents(), Direction, Reach,
                                           [&](Collider& collider) {
                                             if (const auto impact = ImpactOn(collider)) onImpact(collider, *impact);
                                             // Hands the tree the current reach after each
                                             // candidate, so whatever `onImpact` has shortened
                                             // prunes the rest of the search.
                                             return Reach;
                                           });
  }
};

std::optional<RayHit> NearestHit(Probe probe) {
  Collider* nearest = nullptr;
  Impact nearestImpact;
  probe.Send([&](Collider& collider, const Impact& impact) {
    // On a tie the lower id stays, whatever order the tree offers. After a hit at 4 the reach is
    // 4, so a second impact at 4 replaces it only if its collider's id is lower.
    if (nearest && impact.Distance == probe.Reach && nearest->Id() < collider.Id()) return;
    nearest = &collider;
    nearestImpact = impact;
    probe.Reach = impact.Distance;
  });
  return nearest ? std::optional(HitOn(*nearest, nearestImpact)) : std::nullopt;
}

int Overlap(const Shape& shape, std::span<Handle<Collider>> found, ColliderFilter filter) {
  std::size_t count = 0;
  for (Collider* collider : ModuleOf<PhysicsWorld>().Near(shape.Center, shape.WorldExtents(), filter)) {
    if (count == found.size()) break;
    // Touching counts as overlapping, since a gap of 0 passes.
    if (Separate(shape, PhysicsWorld::ShapeOf(*collider)).Gap <= 0) found[count++] = collider;
  }
  return static_cast<int>(count);
}

}  // namespace

std::optional<RayHit> Raycast(const Ray& ray, float distance, LayerMask layers, Triggers triggers) {
  return NearestHit({Shape::Sphere(ray.Origin, 0), ray.Direction, distance, {layers, triggers}});
}

void RaycastAll(const Ray& ray, float distance, std::vector<RayHit>& hits, LayerMask layers, Triggers triggers) {
  hits.clear();
  Probe probe{Shape::Sphere(ray.Origin, 0), ray.Direction, distance, {layers, triggers}};
  probe.Send([&](Collider& collider, const Impact& impact) { hits.push_back(HitOn(collider, impact)); });
  // The tree visits in no fixed order; the id as second key settles equal distances.
  std::sort(hits.begin(), hits.end(), [](const RayHit& a, const RayHit& b) {
    return std::pair(a.Distance, a.Collider->Id()) < std::pair(b.Distance, b.Collider->Id());
  });
}

std::optional<RayHit> CapsuleCast(Vector3 first, Vector3 second, float radius, Vector3 direction, float distance,
                                  LayerMask layers, Triggers triggers) {
  return NearestHit({Shape::Capsule(first, second, radius), Normalized(direction), distance, {layers, triggers}});
}

int OverlapSphere(Vector3 center, float radius, std::span<Handle<Collider>> found, LayerMask layers,
                  Triggers triggers) {
  return Overlap(Shape::Sphere(center, radius), found, {layers, triggers});
}

int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, std::span<Handle<Collider>> found,
               LayerMask layers, Triggers triggers) {
  return Overlap(Shape::Box(center, halfExtents, rotation), found, {layers, triggers});
}

void ApplyMoves() { ModuleOf<PhysicsWorld>().Refresh(); }

}  // namespace Platform::Physics
