#pragma once

#include <vector>

#include "platform/maths/Vector.h"
#include "platform/objects/Handle.h"
#include "platform/physics/LayerTable.h"
#include "track/fwd.h"

/// Finds the entities that have a solid collider on their own object, or a block below it, in a region. A query sees at
/// most 100 colliders.
namespace Tevo::Vaskor::VaskorEntityHelper {

inline constexpr float DefaultBoxHeight = 60;

void FindEntitiesWithinSphere(Vector3 position, float radius, std::vector<Handle<VaskorEntity>>& results,
                              LayerMask layerMask);

/// The box reaches `distance` ahead of the start, and `width` and `height` to either side of it.
std::vector<Handle<VaskorEntity>> FindEntitiesWithinBox(Vector3 startPosition, float distance, float width,
                                                        float height, LayerMask layerMask);
std::vector<Handle<VaskorEntity>> FindEntitiesWithinBox(Vector3 startPosition, float distance,
                                                        LayerMask layerMask = AllLayers);

}  // namespace Tevo::Vaskor::VaskorEntityHelper
