/*
 * Turns the colliders around the runner into sightings, leaving out what the camera has not shown.
 * LookFrom gathers colliders in a box over the track, Recognise sorts each into a kind, and
 * IsInView tests with rays those not known from the look before. What is kept goes into _seen, so
 * each look builds on the last.
 */
#include "harness/bot/Outlook.h"

#include <algorithm>

#include "core/scene/Layers.h"
#include "platform/maths/Scalar.h"
#include "platform/physics/Queries.h"
#include "platform/rendering/Camera.h"
#include "run/character/StumbleTrigger.h"
#include "run/pickups/Pickup.h"
#include "runner/pads/LaunchPad.h"
#include "world/WorldConstants.h"
#include "world/blocks/Block.h"
#include "world/blocks/BlockCollider.h"

namespace Tevo::Vaskor {
namespace {

using namespace RunnerCore::BuildingBlocks;
using Kind = Sighting::Kind;

// The first match wins, so a ramp or a pad on the environment layer is not taken for a block. A
// collider that matches nothing gives no sighting.
std::optional<Sighting> Recognise(const Collider& collider) {
  const SceneObject& object = *collider.Owner();
  const Bounds box = collider.WorldBounds();
  if (object.Tag() == "Coin") return Sighting{Kind::Coin, box.Min(), box.Max()};
  if (object.GetComponent<Pickup>()) return Sighting{Kind::Gift, box.Min(), box.Max()};
  if (const auto* pad = object.GetComponent<LaunchPad>())
    return Sighting{Kind::Pad, box.Min(), box.Max(), pad->Height(), pad->Speed()};
  if (object.Tag() == BlockCollider::RampTag) {
    // Its collider is a tilted box, most of which is under the ground.
    const Block& block = *object.GetComponent<BlockCollider>()->Block();
    const Bounds wedge = BlockCollider::ComputeBoxBounds(block.Owner()->Position(), block.CellSize());
    return Sighting{Kind::Ramp, wedge.Min(), wedge.Max()};
  }
  if (object.Layer() == Layers::Environment.Value() || object.GetComponent<StumbleTrigger>())
    return Sighting{Kind::Block, box.Min(), box.Max()};
  return std::nullopt;
}

/// Whether nothing else stands between the camera and the middle of a thing, or one of its upper corners.
bool IsInView(const Collider& collider, const Sighting& thing) {
  const Vector3 eye = Camera::Main()->Owner()->Position();
  const Vector3 min = thing.Min, max = thing.Max;
  for (const Vector3& point : {(min + max) / 2.0f, Vector3(min.x, max.y, min.z), Vector3(max.x, max.y, min.z),
                               Vector3(min.x, max.y, max.z), max}) {
    // Only the environment hides things, and the thing itself may be what the ray strikes. One
    // clear point of the five is enough.
    const auto hit = Physics::Raycast({eye, point - eye}, glm::distance(eye, point), Layers::Environment.Mask());
    if (!hit || hit->Collider == &collider) return true;
  }
  return false;
}

}  // namespace

float Sighting::TopAt(float z) const {
  return What == Kind::Ramp ? Lerp(Min.y, Max.y, InverseLerp(Min.z, Max.z, z)) : Max.y;
}

const std::vector<Sighting>& Outlook::LookFrom(Vector3 feet) {
  constexpr float Behind = 10, Height = 200;
  // Centre and half length give the stretch from 10 units behind his feet to 450 ahead: 220 - 230
  // and 220 + 230.
  const Vector3 middle(0, 0, feet.z + (SightDistance - Behind) / 2);
  const Vector3 reach(RunnerCore::WorldConstants::CellWidth, Height, (SightDistance + Behind) / 2);
  const int count =
      Physics::OverlapBox(middle, reach, {}, _colliders, Layers::Environment.Mask() | Layers::CharacterTrigger.Mask(),
                          Physics::Triggers::Include);
  _sightings.clear();
  std::swap(_seen, _seenBefore);
  _seen.clear();
  for (int i = 0; i < count; ++i) {
    std::optional<Sighting> sighting = Recognise(*_colliders[i]);
    if (!sighting || (sighting->What == Kind::Gift && !SeesGifts)) continue;
    // A thing once seen stays known though something hides it later, as long as every look since
    // has found it in the box.
    const bool isRemembered = std::find(_seenBefore.begin(), _seenBefore.end(), _colliders[i]) != _seenBefore.end();
    if (!isRemembered && !IsInView(*_colliders[i], *sighting)) continue;
    _seen.push_back(_colliders[i]);
    // From here on z counts from his feet. This has to come after IsInView, which compares with
    // the camera's place in the world.
    sighting->Min.z -= feet.z;
    sighting->Max.z -= feet.z;
    _sightings.push_back(*sighting);
  }
  return _sightings;
}

}  // namespace Tevo::Vaskor
