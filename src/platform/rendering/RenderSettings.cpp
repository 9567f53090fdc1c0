/*
 * Finds the settings that the graphics module holds, and turns a single quality level into a whole
 * `RenderQuality` from a fixed table.
 */
#include "platform/rendering/RenderSettings.h"

#include <algorithm>

#include "platform/rendering/Graphics.h"

namespace Platform {

RenderSettings& RenderSettings::Current() { return ModuleOf<Graphics>().Settings; }

void RenderSettings::SetQualityLevel(int level) {
  static constexpr RenderQuality Levels[] = {{.DetailScale = .16f, .ViewDistance = 600, .WorldScale = .5f},
                                             {.DetailScale = .16f, .ViewDistance = 600},
                                             {.DetailScale = .5f},
                                             {.DetailScale = .75f, .SmoothsEdges = true},
                                             {.SmoothsEdges = true}};
  // The whole struct is replaced, so earlier changes to single fields of `Quality` are lost. Level
  // 7 counts as 4.
  Quality = Levels[std::clamp<int>(level, 0, std::size(Levels) - 1)];
}

}  // namespace Platform
