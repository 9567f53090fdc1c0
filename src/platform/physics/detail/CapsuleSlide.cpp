/*
 * Works out where a capsule ends up when it wants to move among solid colliders, keeping a skin's
 * width from them. Run first pushes it out of overlaps, which also gathers the obstacles all later
 * steps read, then notes whether it stands on a floor. Slide advances to one touch at a time, and
 * Deflect bends what is left of the wish along the planes met. Last, the capsule is set down on
 * the slope it climbed past and lifted to full skin above its floor. Only the local capsule moves;
 * the caller gets the shift and the contacts.
 */
#include "platform/physics/detail/CapsuleSlide.h"

#include <algorithm>

#include "platform/physics/CapsuleMover.h"
#include "platform/physics/detail/PhysicsWorld.h"

namespace Platform {
namespace {

using Solids::Vector;

constexpr double Slack = 0.01;
constexpr double ThinnestSkin = 0.001;
constexpr double Negligible = 1e-7;
constexpr int MostPushes = 6;
constexpr int MostPlanes = 6;
// A unit normal's y is at least -1, so every normal passes this limit.
constexpr double AnyDirection = -2;

/// Takes away what goes into the plane.
Vector Clip(Vector motion, Vector normal) { return motion - normal * std::min(glm::dot(motion, normal), 0.0); }

/// A steep slope stops like an upright wall, though what falls onto it slips down.
Vector ClipAtSteep(Vector motion, Vector normal, bool isHeldByFloor) {
  const Vector sliding = Clip(motion, normal);
  if (!isHeldByFloor && sliding.y <= std::max(motion.y, 0.0)) return sliding;
  // With normal (0.8, 0.6) in x and y, a level push (-1, 0) would slide up to (-0.36, 0.48), so it
  // is stopped as by a wall, giving (0, 0). A fall (0, -1) becomes (0.48, -0.64) and has already
  // returned when no floor holds it.
  const Vector stopped = Clip(motion, glm::normalize(Vector(normal.x, 0, normal.z)));
  return isHeldByFloor ? stopped : Clip(stopped, normal);
}

bool IsFaceNormal(const Solids::Shape& shape, Vector normal) {
  // Gives the normal's share along each of the shape's axes; on a box face one of them is 1.
  const Vector local = glm::abs(normal * shape.Axes);
  return shape.IsBox && std::max({local.x, local.y, local.z}) > 1 - Negligible;
}

}  // namespace

// The slack is at most half the skin, so skin minus slack stays positive. The slope limit ends at
// 85 degrees, which keeps the least floor normal y near 0.087 or above and the divisions by it
// bounded.
CapsuleSlide::CapsuleSlide(const CapsuleMover& mover, const Solids::Shape& capsule, std::vector<Contact>& contacts)
    : _mover(mover),
      _capsule(capsule),
      _contacts(contacts),
      _skin(std::max<double>(mover.SkinWidth, ThinnestSkin)),
      _slack(std::min(Slack, _skin / 2)),
      _leastFloorNormalY(std::cos(glm::radians(std::clamp<double>(mover.SlopeLimit, 0, 85))) - 1e-6) {}

Vector CapsuleSlide::Run(Vector motion) {
  const Vector start = _capsule.Center;
  // Climbing at full pace makes the path longer than the motion: at a limit of 50 degrees, 1
  // becomes up to 1.56.
  LeaveOverlaps(glm::length(motion) / _leastFloorNormalY);
  const std::optional<Touch> floor = Nearest(_leastFloorNormalY);
  _startedOnFloor = floor && floor->Distance <= _skin + _slack;

  const double startHeight = _capsule.Center.y;
  Slide(motion);
  if (motion.y <= 0) FollowFloorDown(_capsule.Center.y - startHeight);
  RestOnFloor();
  return _capsule.Center - start;
}

void CapsuleSlide::GatherObstacles(double reach) {
  const ColliderFilter solids{LayerTable::LayersMeeting(_mover.Owner()->Layer())};
  _obstacles =
      ModuleOf<PhysicsWorld>().Near(_capsule.Center, _capsule.WorldExtents() + (reach + _skin + _slack), solids);
}

/// Also gathers the obstacles within `reach` of where it ends.
void CapsuleSlide::LeaveOverlaps(double reach) {
  GatherObstacles(reach);
  for (int i = 0; i < MostPushes; ++i) {
    const std::optional<Touch> deepest = Nearest(AnyDirection);
    // At skin 0.08 and slack 0.01 a gap of 0.075 is left alone, while an overlap of 0.05 is pushed
    // out by 0.13.
    if (!deepest || deepest->Distance >= _skin - _slack) return;
    if (deepest->Distance < 0) Report(*deepest);
    _capsule.Center += deepest->Normal * (_skin - deepest->Distance);
    GatherObstacles(reach);
  }
}

void CapsuleSlide::Slide(Vector wish) {
  std::array<Plane, MostPlanes> planes;
  for (std::size_t count = 0; count < planes.size(); ++count) {
    const Vector motion = Deflect(wish, std::span(planes).first(count));
    const double length = glm::length(motion);
    if (length < Negligible) return;

    const std::optional<Touch> touch = FirstOnPath(motion / length, length);
    const double share = touch ? touch->Distance / length : 1;
    _capsule.Center += motion * share;
    if (!touch) return;

    // The share is of the deflected path but is taken off the wish itself, so the next round bends
    // the original direction against all planes. Stopping 0.5 into a path of 1.25 leaves 0.6 of
    // the wish.
    wish *= 1 - share;
    planes[count] = {touch->Normal, Classify(*touch)};
    Report(*touch);
  }
}

/// Climbing carries on straight past the top of a slope; this sets the capsule down on what follows it.
void CapsuleSlide::FollowFloorDown(double drop) {
  if (drop <= _slack) return;
  const std::optional<Touch> touch = FirstOnPath({0, -1, 0}, drop);
  if (touch && touch->Normal.y >= _leastFloorNormalY) _capsule.Center.y -= touch->Distance;
}

void CapsuleSlide::RestOnFloor() {
  const std::optional<Touch> floor = Nearest(_leastFloorNormalY);
  if (!floor || floor->Distance > _skin + _slack) return;
  // Dividing by the normal's y turns a gap into a height: 0.04 short on a floor with normal y 0.8
  // lifts by 0.05.
  _capsule.Center.y += std::max(_skin - floor->Distance, 0.0) / floor->Normal.y;
  Report(*floor);
}

std::optional<CapsuleSlide::Touch> CapsuleSlide::Nearest(double leastNormalY) const {
  std::optional<Touch> nearest;
  for (Collider* obstacle : _obstacles) {
    if (obstacle->Owner() == _mover.Owner()) continue;
    const auto [gap, normal, point] = Separate(_capsule, PhysicsWorld::ShapeOf(*obstacle));
    if (normal.y >= leastNormalY && (!nearest || gap < nearest->Distance)) nearest = {{gap, normal, point}, obstacle};
  }
  return nearest;
}

/// A path that only grazes the skin is free. One that is not ends at the first obstacle to reach the skin.
std::optional<CapsuleSlide::Touch> CapsuleSlide::FirstOnPath(Vector direction, double length) const {
  const auto sweep = [&](const Collider* obstacle, double margin) -> std::optional<Solids::Impact> {
    if (obstacle->Owner() == _mover.Owner()) return std::nullopt;
    return Sweep(_capsule, direction, length, PhysicsWorld::ShapeOf(*obstacle), margin);
  };
  // Rounding may bring a path along a wall slightly inside the skin; only coming within skin minus
  // slack blocks it.
  const auto blocks = [&](const Collider* obstacle) { return sweep(obstacle, _skin - _slack).has_value(); };
  if (std::none_of(_obstacles.begin(), _obstacles.end(), blocks)) return std::nullopt;

  std::optional<Touch> first;
  for (Collider* obstacle : _obstacles) {
    const auto impact = sweep(obstacle, _skin);
    if (impact && (!first || impact->Distance < first->Distance)) first = {*impact, obstacle};
  }
  return first;
}

CapsuleSlide::Surface CapsuleSlide::Classify(const Touch& touch) const {
  if (touch.Normal.y >= _leastFloorNormalY) return Surface::Floor;
  if (touch.Normal.y <= Negligible) return Surface::Plain;
  // An edge caught in mid-air rolls the capsule over it; stopping there would leave it hanging.
  const bool isEdge = !IsFaceNormal(PhysicsWorld::ShapeOf(*touch.Obstacle), touch.Normal);
  return isEdge && !_startedOnFloor ? Surface::Plain : Surface::Steep;
}

/// What remains of `wish` among the planes met so far. A wall comes first, so that a floor lifts only what gets past
/// it.
Vector CapsuleSlide::Deflect(Vector wish, std::span<const Plane> planes) {
  if (planes.empty()) return wish;
  const auto isFloor = [](const Plane& plane) { return plane.Kind == Surface::Floor; };
  const bool isHeldByFloor = std::any_of(planes.begin(), planes.end(), isFloor);
  const auto isFree = [&](Vector motion) {
    return std::all_of(planes.begin(), planes.end(),
                       [&](const Plane& plane) { return glm::dot(motion, plane.Normal) >= -Negligible; });
  };

  for (auto wall = planes.rbegin(); wall != planes.rend(); ++wall) {
    Vector motion = wish;
    if (wall->Kind == Surface::Plain) motion = Clip(wish, wall->Normal);
    if (wall->Kind == Surface::Steep) motion = ClipAtSteep(wish, wall->Normal, isHeldByFloor);
    for (const auto& [normal, kind] : planes) {
      // Lifts straight up, so the horizontal pace is kept: (1, 0) against normal (-0.6, 0.8)
      // becomes (1, 0.75).
      if (kind == Surface::Floor) motion.y -= std::min(glm::dot(motion, normal), 0.0) / normal.y;
    }
    if (isFree(motion)) return motion;
  }

  // Wedged: the only way on is along the crease between the latest plane and another.
  for (const Plane& other : planes.first(planes.size() - 1)) {
    const Vector crease = glm::cross(planes.back().Normal, other.Normal);
    if (glm::dot(crease, crease) < Negligible) continue;
    const Vector along = crease * (glm::dot(wish, crease) / glm::dot(crease, crease));
    // Two planes that are no floors must not lift the capsule more than the wish does, so a rising
    // crease needs a floor.
    const bool climbs = along.y > std::max(wish.y, 0.0) + Negligible && !isFloor(other) && !isFloor(planes.back());
    if (!climbs && isFree(along)) return along;
  }
  return {};
}

void CapsuleSlide::Report(const Touch& touch) {
  const Contact contact{touch.Obstacle, touch.Point, touch.Normal};
  const bool isKnown = std::any_of(_contacts.begin(), _contacts.end(), [&](const Contact& known) {
    // The same obstacle may appear again with another normal, as at two sides of a corner.
    return known.Other.Get() == touch.Obstacle && glm::dot(known.Normal, contact.Normal) > 0.9999f;
  });
  if (!isKnown) _contacts.push_back(contact);
}

}  // namespace Platform
