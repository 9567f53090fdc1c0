#pragma once

#include "platform/ui/graphics/Graphic.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Beams of its colour from its middle, which fade out towards the edge.
class Rays : public Graphic {
  void BuildMesh(GraphicMesh& mesh) override;
};

}  // namespace Tevo::Components::UI
