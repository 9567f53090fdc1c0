/*
 * Maps a share of time to a share of the way. Evaluate does arithmetic on the enum value: the
 * quotient picks a family from the table and the remainder picks the form. The order of the enum,
 * of the table and of Form must therefore agree.
 */
#include "platform/tween/Ease.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"

namespace Platform {
namespace {

/// A ball that is dropped at 0 and comes to rest at 1.
float Bounces(float t) {
  // As 7.5625 is 2.75 squared, each parabola has its lowest point, height, at top / 2.75 and
  // reaches 1 where it meets the next: 0.25 + 0.75 at 2 / 2.75.
  const auto arc = [t](float top, float height) { return 7.5625f * (t - top / 2.75f) * (t - top / 2.75f) + height; };
  if (t < 1 / 2.75f) return arc(0, 0);
  if (t < 2 / 2.75f) return arc(1.5f, 0.75f);
  return t < 2.5f / 2.75f ? arc(2.25f, 0.9375f) : arc(2.625f, 0.984375f);
}

/// The "in" form of each family, in the order of Ease. The other two forms are mirrored from it.
constexpr float (*Families[])(float) = {
    [](float t) { return 1 - std::cos(t * Pi / 2); },
    [](float t) { return t * t; },
    [](float t) { return t * t * t; },
    [](float t) { return t * t * t * t; },
    [](float t) { return t * t * t * t * t; },
    [](float t) { return std::exp2(10 * t - 10); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return -std::exp2(10 * t - 10) * std::sin((10 * t - 10.75f) * 2 * Pi / 3); },
    [](float t) { return 1 - Bounces(1 - t); },
};

enum Form { In, Out, InOut, FormCount };

}  // namespace

float Evaluate(Ease ease, float fraction) {
  const float t = Clamp01(fraction);
  // Answering 0 and 1 here keeps the ends exact; the exponential formula would give 1/1024 at 0.
  // The range test keeps stray enum values out of the table.
  if (ease <= Ease::Linear || ease > Ease::InOutBounce || t == 0 || t == 1) return t;
  // InOutCubic has the value 9, so its index is 8: 8 / 3 picks the third family and 8 % 3 picks
  // InOut.
  const int index = static_cast<int>(ease) - 1;
  const auto easeIn = Families[index / FormCount];
  switch (index % FormCount) {
    case In: return easeIn(t);
    // Time and way are both reversed: OutQuad at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    case Out: return 1 - easeIn(1 - t);
    // Each half is a form at half size, so the two meet at 0.5.
    default: return t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 - 2 * t) / 2;
  }
}

void RegisterTweenTypes() {
  using enum Ease;
  // clang-format off
  RegisterEnum<Ease>({
      {"Linear", Linear},
      {"InSine", InSine}, {"OutSine", OutSine}, {"InOutSine", InOutSine},
      {"InQuad", InQuad}, {"OutQuad", OutQuad}, {"InOutQuad", InOutQuad},
      {"InCubic", InCubic}, {"OutCubic", OutCubic}, {"InOutCubic", InOutCubic},
      {"InQuart", InQuart}, {"OutQuart", OutQuart}, {"InOutQuart", InOutQuart},
      {"InQuint", InQuint}, {"OutQuint", OutQuint}, {"InOutQuint", InOutQuint},
      {"InExpo", InExpo}, {"OutExpo", OutExpo}, {"InOutExpo", InOutExpo},
      {"InCirc", InCirc}, {"OutCirc", OutCirc}, {"InOutCirc", InOutCirc},
      {"InBack", InBack}, {"OutBack", OutBack}, {"InOutBack", InOutBack},
      {"InElastic", InElastic}, {"OutElastic", OutElastic}, {"InOutElastic", InOutElastic},
      {"InBounce", InBounce}, {"OutBounce", OutBounce}, {"InOutBounce", InOutBounce},
  });
  // clang-format on
}

}  // namespace Platform
