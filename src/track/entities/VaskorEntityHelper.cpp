/*
 * Turns physics overlap queries into lists of entities. Each query fills a fixed array, and
 * AddEntities maps its first `count` colliders to entities. The sphere query refills the caller's
 * list, while the box queries return a new one.
 */
#include "track/entities/VaskorEntityHelper.h"

#include <array>

#include "platform/physics/Queries.h"
#include "track/entities/VaskorEntity.h"
#include "world/WorldConstants.h"
#include "world/blocks/BlockCollider.h"

namespace Tevo::Vaskor::VaskorEntityHelper {
namespace {

using Hits = std::array<Handle<Collider>, 100>;

void AddEntities(const Hits& hits, int count, std::vector<Handle<VaskorEntity>>& results) {
  for (int i = 0; i < count; ++i) {
    // A block may sit anywhere below its entity, so the search goes up from it; other colliders
    // count only on the entity's own object.
    const bool isBlock = hits[i]->GetComponent<RunnerCore::BuildingBlocks::BlockCollider>();
    auto* entity =
        isBlock ? hits[i]->Owner()->GetComponentInParent<VaskorEntity>() : hits[i]->GetComponent<VaskorEntity>();
    // Nothing removes duplicates: an entity with three blocks in the region is listed three times.
    if (entity) results.emplace_back(entity);
  }
}

}  // namespace

void FindEntitiesWithinSphere(Vector3 position, float radius, std::vector<Handle<VaskorEntity>>& results,
                              LayerMask layerMask) {
  Hits hits;
  results.clear();
  AddEntities(hits, Physics::OverlapSphere(position, radius, hits, layerMask), results);
}

std::vector<Handle<VaskorEntity>> FindEntitiesWithinBox(Vector3 startPosition, float distance, float width,
                                                        float height, LayerMask layerMask) {
  // The box is given by its centre and half extents. From z 10 with a distance of 40, the centre
  // is at 30 and the box covers 10 to 50.
  const Vector3 center = startPosition + Axis::Forward * (distance / 2);
  Hits hits;
  std::vector<Handle<VaskorEntity>> results;
  AddEntities(hits, Physics::OverlapBox(center, {width, height, distance / 2}, {}, hits, layerMask), results);
  return results;
}

std::vector<Handle<VaskorEntity>> FindEntitiesWithinBox(Vector3 startPosition, float distance, LayerMask layerMask) {
  return FindEntitiesWithinBox(startPosition, distance, RunnerCore::WorldConstants::TotalWidth, DefaultBoxHeight,
                               layerMask);
}

}  // namespace Tevo::Vaskor::VaskorEntityHelper
