/*
 * Converts between world units and grid cells, and builds the boxes of blocks. Both box functions
 * share one formula, the local one with a zero position.
 */
#include "world/WorldConstants.h"

#include "platform/maths/Scalar.h"

namespace Tevo::RunnerCore::WorldConstants {

int GetLanePosition(float worldX) { return RoundToInt(worldX / CellWidth); }

Vector3i CellFromWorldPositionRounded(Vector3 position) {
  const Vector3 cell = CellFromWorldPosition(position);
  return {RoundToInt(cell.x), RoundToInt(cell.y), RoundToInt(cell.z)};
}

Bounds GetBlockLocalBounds(Vector3i cellDimensions) { return GetBlockWorldBounds({}, cellDimensions); }

Bounds GetBlockWorldBounds(Vector3 position, Vector3i cellDimensions) {
  const Vector3 size = WorldFromCellPosition(cellDimensions);
  // Only x steps back half a cell: 3 lanes at x = 0 reach from -10 to 50, while y and z start at
  // 0.
  return {position + size / 2.f - Vector3(CellWidth / 2, 0, 0), size};
}

}  // namespace Tevo::RunnerCore::WorldConstants
