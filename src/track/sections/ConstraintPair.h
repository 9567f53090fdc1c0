#pragma once

#include <optional>

#include "track/fwd.h"
#include "world/blocks/BoundarySlots.h"

namespace Tevo::Vaskor {

/// The kinds of scenery that the two sides must show; an unset side is free.
struct ConstraintPair {
  static void Describe(TypeBuilder<ConstraintPair>& type);

  BoundarySlotAssetType* GetConstraint(RunnerCore::BuildingBlocks::SideType side) const {
    return side == RunnerCore::BuildingBlocks::SideType::Right ? Right : Left;
  }
  std::string ToString() const;

  Handle<BoundarySlotAssetType> Left;
  Handle<BoundarySlotAssetType> Right;
};

class IConstraintProvider {
 public:
  virtual ~IConstraintProvider() = default;
  virtual std::optional<ConstraintPair> GetConstraints(Common::TevoRandom& random) = 0;
};

}  // namespace Tevo::Vaskor
