#pragma once

#include "world/DebugUtils.h"

namespace Tevo::RunnerCore::BuildingBlocks {

/// The arc on which a pad throws the runner.
class IJumpCurve {
 public:
  virtual ~IJumpCurve() = default;

  virtual float Speed() const = 0;
  virtual float Height() const = 0;
  /// The landing height above the pad. It shapes only the preview.
  virtual float EndOffsetY() const = 0;

  /// Previews the arc from the middle of a pad's cell. Draws nothing while there is no RunnerCoreManager.
  void DrawGizmo(Vector3 padPosition, const Common::DebugUtils::LineDrawFunc& drawLine) const;
};

}  // namespace Tevo::RunnerCore::BuildingBlocks
