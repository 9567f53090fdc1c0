/*
 * Turns the colliders noted as changed into enter, stay and exit calls on the listeners of both
 * sides. A step measures travel, searches around what changed for new pairs, reviews the known
 * pairs, clears the change marks and then tells the news. The search and the review both read
 * those marks, so clearing comes after them. `_pairs` carries ongoing overlaps from step to step,
 * while `_news` is built afresh in each.
 */
#include "platform/physics/detail/OverlapTracker.h"

#include <algorithm>

#include "platform/physics/Listeners.h"
#include "platform/physics/detail/PhysicsWorld.h"

namespace Platform {
namespace {

using Solids::Vector;

// The layer bit is 0 for a collider that has left or whose shape is not finite.
bool IsPresent(const Collider* collider) { return collider && PhysicsWorld::LayerOf(*collider); }

bool LayersMeet(const Collider& a, const Collider& b) {
  return LayerTable::LayersMeeting(a.Owner()->Layer()) & PhysicsWorld::LayerOf(b);
}

Solids::Separation SeparationOf(const Collider& a, const Collider& b) {
  return Separate(PhysicsWorld::ShapeOf(a), PhysicsWorld::ShapeOf(b));
}

/// Whether `a`, on the way that brought it here, ran into `b`.
bool CrossedOnTheWay(const Collider& a, Vector travel, const Collider& b) {
  // `travel` is relative, so `b` can stand still: if `a` moved 3 and `b` moved -2 along x, the
  // cast starts 5 back and covers 5. Without movement there is no direction to divide out.
  const double length = glm::length(travel);
  if (length == 0) return false;
  Solids::Shape start = PhysicsWorld::ShapeOf(a);
  start.Center -= travel;
  return Cast(start, travel / length, length, PhysicsWorld::ShapeOf(b)).has_value();
}

}  // namespace

// Ordering by id gives a pair the same key whichever side finds it: 7 and 3 become {3, 7}.
OverlapTracker::Pair::Pair(Collider& a, Collider& b)
    : Older(a.Id() < b.Id() ? &a : &b), Younger(a.Id() < b.Id() ? &b : &a), IsTrigger(a.IsTrigger() || b.IsTrigger()) {
  Key = {Older->Id(), Younger->Id()};
}

void OverlapTracker::NoteChange(Collider& collider) {
  // `HasChanged` doubles as the mark of being listed, so repeated changes add one entry.
  if (!std::exchange(collider._presence.HasChanged, true)) _changed.emplace_back(&collider);
}

void OverlapTracker::Forget(const Collider& collider) {
  std::erase_if(_pairs,
                [id = collider.Id()](const Pair& pair) { return pair.Key.first == id || pair.Key.second == id; });
}

void OverlapTracker::Step() {
  _news.clear();
  const Vector longestTravel = MeasureTravel();
  for (Collider* collider : _changed) {
    if (IsPresent(collider)) FindNewPairs(*collider, longestTravel);
  }
  ReviewPairs();
  // Comes before the telling, since listeners may move colliders and those changes belong to the
  // next step.
  SettleChanges();

  // Exits come first, then enters, then stays, each by key: the exit of {5, 9} precedes the enter
  // of {1, 2}.
  std::sort(_news.begin(), _news.end(),
            [](const Pair& a, const Pair& b) { return std::pair(a.News, a.Key) < std::pair(b.News, b.Key); });
  for (const Pair& pair : _news) {
    Tell(pair, pair.Older, pair.Younger);
    Tell(pair, pair.Younger, pair.Older);
  }
}

/// Returns the longest travel along each axis.
Vector OverlapTracker::MeasureTravel() {
  Vector longest;
  for (Collider* collider : _changed) {
    if (!collider) continue;
    Presence& presence = collider->_presence;
    // Without a last centre the offset is zero, so appearing somewhere is not taken for a move.
    presence.Travel = collider->TakeTravel(presence.Shape.Center - presence.LastCenter.value_or(presence.Shape.Center));
    longest = glm::max(longest, glm::abs(presence.Travel));
  }
  return longest;
}

void OverlapTracker::FindNewPairs(Collider& collider, Vector longestTravel) {
  const Presence& presence = collider._presence;
  const ColliderFilter filter{LayerTable::LayersMeeting(collider.Owner()->Layer()), Physics::Triggers::Include};
  if (!filter.Layers) return;

  // The tree knows only where the others are now, and one that crossed may be as far off as its
  // own travel. With extents 0.5, own travel 2 and longest travel 3, the box reaches 5.5.
  const Vector reach = presence.Shape.WorldExtents() + glm::abs(presence.Travel) + longestTravel;
  for (Collider* other : _world.Near(presence.Shape.Center, reach, filter)) {
    // If 4 and 9 both changed, 4 adds the pair and 9 skips it; otherwise it would be reported
    // twice.
    const bool isFoundFromTheOtherSide = other->_presence.HasChanged && other->Id() < collider.Id();
    if (!isFoundFromTheOtherSide && other->Owner() != collider.Owner()) AddIfMet(collider, *other);
  }
}

void OverlapTracker::AddIfMet(Collider& collider, Collider& other) {
  Pair pair(collider, other);
  // Needs `_pairs` sorted by key. Known pairs are left to `ReviewPairs`.
  if (std::binary_search(_pairs.begin(), _pairs.end(), pair)) return;

  if (SeparationOf(collider, other).Gap > 0) {
    const Vector travel = collider._presence.Travel - other._presence.Travel;
    pair.HasPassed = pair.IsTrigger && CrossedOnTheWay(collider, travel, other);
    if (!pair.HasPassed) return;
  }
  if (pair.IsTrigger || collider.AttachedBody() != other.AttachedBody()) _news.push_back(pair);
}

/// Adds what became of the known pairs to the news, and keeps those that go on.
void OverlapTracker::ReviewPairs() {
  for (Pair& pair : _pairs) {
    if (!IsPresent(pair.Older) || !IsPresent(pair.Younger)) continue;
    const Collider &a = *pair.Older, &b = *pair.Younger;
    // The exchange stands first so that it is not short-circuited. A pair that passed is measured
    // again even if neither moved since, and so gets its exit one step after its enter.
    const bool mayHaveParted = std::exchange(pair.HasPassed, false) || a._presence.HasChanged || b._presence.HasChanged;
    const bool hasParted = mayHaveParted && (!LayersMeet(a, b) || SeparationOf(a, b).Gap > 0);
    pair.News = hasParted ? Phase::Exit : Phase::Stay;
    _news.push_back(pair);
  }
  // `_news` also holds the pairs just found, marked `Enter`, so rebuilding from it takes them in.
  // Pairs with an absent collider were skipped above and vanish without an exit.
  _pairs.clear();
  std::copy_if(_news.begin(), _news.end(), std::back_inserter(_pairs),
               [](const Pair& pair) { return pair.News != Phase::Exit; });
  std::sort(_pairs.begin(), _pairs.end());
}

void OverlapTracker::SettleChanges() {
  for (Collider* collider : _changed) {
    if (!collider) continue;
    Presence& presence = collider->_presence;
    presence.HasChanged = false;
    presence.LastCenter = presence.Shape.Center;
    presence.Travel = {};
  }
  _changed.clear();
}

void OverlapTracker::Tell(const Pair& pair, Collider* own, Collider* other) {
  // An earlier listener may have taken either of them away.
  if (!own || !other || !own->IsRunning() || !other->IsRunning()) return;

  if (pair.IsTrigger) {
    // Indexed by `Phase`, so the order must match the enum: exit, enter, stay.
    constexpr std::array calls{&ITriggerListener::HandleTriggerExit, &ITriggerListener::HandleTriggerEnter,
                               &ITriggerListener::HandleTriggerStay};
    _world.Tell<ITriggerListener>(*own->Owner(), [&](auto& listener) { (listener.*calls[int(pair.News)])(*other); });
  } else {
    constexpr std::array calls{&IContactListener::HandleContactExit, &IContactListener::HandleContactEnter,
                               &IContactListener::HandleContactStay};
    // Measured anew for each side, so that the normal points towards the listener's own collider.
    const Solids::Separation separation = SeparationOf(*own, *other);
    const Contact contact{other, separation.Point, separation.Normal};
    _world.Tell<IContactListener>(*own->Owner(), [&](auto& listener) { (listener.*calls[int(pair.News)])(contact); });
  }
}

}  // namespace Platform
