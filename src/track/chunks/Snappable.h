#pragma once

#include "platform/objects/Component.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// Tells an editing tool along which axes its object keeps to the grid.
class Snappable : public Component {
 public:
  static void Describe(TypeBuilder<Snappable>& type);

  /// To the nearest cell or half cell; halfway between two, the even one.
  static Vector3 Snap(Vector3 point, bool snapX, bool snapY, bool snapZ, bool halfSnapZ, bool halfSnapY);

  bool SnapX = true;
  bool SnapY = true;
  bool SnapZ = true;
  bool HalfSnapZ = false;
  bool HalfSnapY = false;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
