/*
 * Draws a bar's fill as a sliced sprite whose rectangle gets shorter, and tints it by the fill
 * amount.
 */
#include "ui/kit/BarFill.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::UI {

void BarFill::Describe(TypeBuilder<BarFill>& type) {
  type.Base<FilledSlicedImage>();
  type.Field("_lowColor", &BarFill::_lowColor);
  type.Field("_lastColor", &BarFill::_lastColor);
}

void BarFill::BuildMesh(GraphicMesh& mesh) {
  if (!Sprite() || FillAmount() <= 0) return;
  const int axis = FillMethod() == Platform::FillMethod::Vertical;
  const Rect whole = DrawnRect();
  const float shortest = std::min(whole.Width, whole.Height);
  // Only the length beyond the thickness shrinks: 200 by 20 at .25 loses 180 * .75 = 135 and is
  // drawn 65 long.
  const float empty = (whole.Size()[axis] - shortest) * (1 - FillAmount());
  Vector2 min = whole.Min(), max = whole.Max();
  if (FillOrigin() == 0)
    max[axis] -= empty;
  else
    min[axis] += empty;
  mesh.AddSliced(Rect::FromMinMax(min, max), Sprite()->Border / PixelsPerUnit(), Sprite()->OuterUv(),
                 Sprite()->InnerUv(), Tint());
}

Color BarFill::Tint() const {
  // Tested first, because an amount below a quarter is also below a half.
  if (_lastColor && FillAmount() < .25f) return *_lastColor;
  return _lowColor && FillAmount() < .5f ? *_lowColor : Color();
}

}  // namespace Tevo::Components::UI
