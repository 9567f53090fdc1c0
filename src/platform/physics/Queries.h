#pragma once

#include <optional>
#include <span>
#include <vector>

#include "platform/maths/Ray.h"
#include "platform/physics/Collider.h"
#include "platform/physics/LayerTable.h"

namespace Platform {

struct RayHit {
  Handle<Platform::Collider> Collider;
  Vector3 Point;
  Vector3 Normal;
  float Distance = 0;
};

/// Questions to the colliders as they stand now. None of them allocates. Rays and casts are blind to what they start
/// in; among equally near hits the older collider comes first.
namespace Physics {

enum class Triggers { Skip, Include };

std::optional<RayHit> Raycast(const Ray& ray, float distance = Infinity, LayerMask layers = AllLayers,
                              Triggers triggers = Triggers::Skip);
/// Replaces the contents of `hits`, nearest first.
void RaycastAll(const Ray& ray, float distance, std::vector<RayHit>& hits, LayerMask layers = AllLayers,
                Triggers triggers = Triggers::Skip);
/// `first` and `second` are the centres of the capsule's round ends.
std::optional<RayHit> CapsuleCast(Vector3 first, Vector3 second, float radius, Vector3 direction, float distance,
                                  LayerMask layers = AllLayers, Triggers triggers = Triggers::Skip);

/// Both fill `found` from its start, oldest collider first, and return how many they put there. What does not fit is
/// lost.
int OverlapSphere(Vector3 center, float radius, std::span<Handle<Collider>> found, LayerMask layers = AllLayers,
                  Triggers triggers = Triggers::Skip);
int OverlapBox(Vector3 center, Vector3 halfExtents, Quaternion rotation, std::span<Handle<Collider>> found,
               LayerMask layers = AllLayers, Triggers triggers = Triggers::Skip);

/// Takes in all moved colliders now, instead of at the next query or fixed step.
void ApplyMoves();

}  // namespace Physics
}  // namespace Platform
