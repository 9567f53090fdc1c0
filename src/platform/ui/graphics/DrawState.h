#pragma once

#include <optional>
#include <span>

#include "platform/maths/Rect.h"
#include "platform/ui/fwd.h"

namespace Platform {

/// What an object of a canvas inherits from its ancestors, and what its own parts add.
struct DrawState {
  const Canvas* Root = nullptr;
  float Alpha = 1;
  bool TakesHits = true;
  std::optional<Rect> Clip;  ///< In pixels of the screen.

  // The object's own; not inherited.
  Graphic* Shown = nullptr;
  std::span<SceneObject* const> Children;  ///< Those that may show.
};

}  // namespace Platform
