#pragma once

#include "core/values/Vector3i.h"
#include "platform/fwd.h"
#include "platform/maths/Bounds.h"

/// The grid the track is built on. A cell is centred on its origin in x and starts there in y and z; lane n is the row
/// of cells at x = n, with 0 in the middle.
namespace Tevo::RunnerCore::WorldConstants {

inline constexpr float CellWidth = 20;
inline constexpr float CellHeight = 14;
inline constexpr float CellDepth = 11.25f;
inline constexpr float HalfCellDepth = CellDepth / 2;
inline constexpr float TotalWidth = 3 * CellWidth;
/// The depth in cells of one boundary slot.
inline constexpr int ChunkBorderCellDepth = 4;

inline Vector3 CellSize() { return {CellWidth, CellHeight, CellDepth}; }

/// The nearest lane; halfway between two, the even one.
int GetLanePosition(float worldX);

inline Vector3 WorldFromCellPosition(float x, float y, float z) { return Vector3(x, y, z) * CellSize(); }
inline Vector3 WorldFromCellPosition(Vector3i cell) { return cell.AsVector3() * CellSize(); }
/// The cell's height and depth on the centre line of the track.
inline Vector3 WorldFromCellPositionCentered(int /*x*/, int y, int z) { return WorldFromCellPosition(0, y, z); }

inline Vector3 CellFromWorldPosition(Vector3 position) { return position / CellSize(); }
Vector3i CellFromWorldPositionRounded(Vector3 position);

/// The box of a block that starts at cell 0.
Bounds GetBlockLocalBounds(Vector3i cellDimensions);
Bounds GetBlockWorldBounds(Vector3 position, Vector3i cellDimensions);

}  // namespace Tevo::RunnerCore::WorldConstants
