#include "platform/rendering/RenderSettings.h"

#include <algorithm>

#include "platform/rendering/Graphics.h"

namespace Platform {

RenderSettings& RenderSettings::Current() { return ModuleOf<Graphics>().Settings; }

void RenderSettings::SetQualityLevel(int level) {
  static constexpr RenderQuality Levels[] = {
      {.DetailScale = .2f, .ViewDistance = 700, .WorldScale = .5f, .SmoothsEdges = false},
      {.DetailScale = .2f, .ViewDistance = 700, .SmoothsEdges = false},
      {.DetailScale = .5f, .SmoothsEdges = false},
      {.DetailScale = .75f},
      {}};
  Quality = Levels[std::clamp<int>(level, 0, std::size(Levels) - 1)];
}

}  // namespace Platform
