#pragma once

#include <span>

#include "platform/rendering/fwd.h"

namespace Platform {

/// Plans a camera's command lists, then its sky and those of the renderers that it sees. Its pass stays open.
void PlanCamera(const Camera& camera, std::span<Renderer* const> renderers, DrawList& list);

/// Opens a pass over the whole screen whose units are pixels.
void BeginOverlay(DrawList& list);

}  // namespace Platform
