/*
 * Rounds the chosen axes of a point to the world's cell grid. Snap is static and takes its choices
 * as arguments, so the fields count only if the caller passes them in.
 */
#include "track/chunks/Snappable.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "world/WorldConstants.h"

namespace Tevo::RunnerCore::BuildingBlocks {

void Snappable::Describe(TypeBuilder<Snappable>& type) {
  type.Base<Component>();
  type.Field("SnapX", &Snappable::SnapX);
  type.Field("SnapY", &Snappable::SnapY);
  type.Field("SnapZ", &Snappable::SnapZ);
  type.Field("HalfSnapZ", &Snappable::HalfSnapZ);
  type.Field("HalfSnapY", &Snappable::HalfSnapY);
}

Vector3 Snappable::Snap(Vector3 point, bool snapX, bool snapY, bool snapZ, bool halfSnapZ, bool halfSnapY) {
  // With cells 3 deep, half snapping makes the z step 1.5, so z 4 goes to 4.5 instead of 3. X has
  // no half step.
  const Vector3 step = WorldConstants::CellSize() / Vector3(1, halfSnapY ? 2 : 1, halfSnapZ ? 2 : 1);
  const bool isSnapped[] = {snapX, snapY, snapZ};
  for (int axis = 0; axis < 3; ++axis)
    if (isSnapped[axis]) point[axis] = Round(point[axis] / step[axis]) * step[axis];
  return point;
}

}  // namespace Tevo::RunnerCore::BuildingBlocks
