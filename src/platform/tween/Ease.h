#pragma once

namespace Platform {

/// How a tween gathers and loses speed. Back and Elastic leave the range from start to end on the way.
// clang-format off
enum class Ease {
  Linear,
  InSine, OutSine, InOutSine,
  InQuad, OutQuad, InOutQuad,
  InCubic, OutCubic, InOutCubic,
  InQuart, OutQuart, InOutQuart,
  InQuint, OutQuint, InOutQuint,
  InExpo, OutExpo, InOutExpo,
  InCirc, OutCirc, InOutCirc,
  InBack, OutBack, InOutBack,
  InElastic, OutElastic, InOutElastic,
  InBounce, OutBounce, InOutBounce,
};
// clang-format on

/// The share of the way after a share of the time: exactly 0 at 0 and 1 at 1.
float Evaluate(Ease ease, float fraction);

void RegisterTweenTypes();

}  // namespace Platform
