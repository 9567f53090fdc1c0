#pragma once

#include <string>
#include <vector>

#include "meta/HoverboardPowerType.h"
#include "platform/objects/SceneObject.h"
#include "run/boards/HoverboardAnimationData.h"

namespace Tevo::Vaskor {

/// The board that is ridden in a run.
struct Hoverboard {
  Handle<HoverboardAnimationData> AnimationData;
  /// The model that goes under the runner's feet.
  Handle<SceneObject> AttachableTemplate;
  std::vector<HoverboardPowerType> Powers;
  /// When there are any, they choose its effects instead of the powers.
  std::vector<std::string> CustomPowerEffectIds;
};

}  // namespace Tevo::Vaskor
