/*
 * Fits a rectangle's anchors to the screen's safe area, each axis by its own setting. It does so
 * on waking and again in a late frame whenever the area differs from the one last used.
 */
#include "ui/widgets/SafeAreaAnchoring.h"

#include "platform/rendering/Screen.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"

namespace Tevo::Components::UI {

void SafeAreaAnchoring::Describe(TypeBuilder<SafeAreaAnchoring>& type) {
  type.Base<RectanglePart>();
  type.Field("_verticalAnchoring", &SafeAreaAnchoring::_verticalAnchoring);
  type.Field("_horizontalAnchoring", &SafeAreaAnchoring::_horizontalAnchoring);
}

bool SafeAreaAnchoring::ShouldUpdateAnchoring() const { return Screen::SafeArea() != _lastSafeAreaRect; }

void SafeAreaAnchoring::HandleLateFrame() {
  if (ShouldUpdateAnchoring()) UpdateAnchoring();
}

void SafeAreaAnchoring::UpdateAnchoring() {
  _lastSafeAreaRect = Screen::SafeArea();
  // Turns the area into shares of the screen, as anchors run from 0 to 1.
  Vector2 min = _lastSafeAreaRect.Min() / Screen::Size(), max = _lastSafeAreaRect.Max() / Screen::Size();
  for (const int axis : {0, 1}) {
    const SafeAreaAnchoringType type = axis == 0 ? _horizontalAnchoring : _verticalAnchoring;
    if (type == SafeAreaAnchoringType::Anchor) continue;
    // Mirrored, an area from .1 to .95 has insets of .1 and .05; the larger gives .1 to .9.
    min[axis] = type == SafeAreaAnchoringType::None ? 0 : std::max(min[axis], 1 - max[axis]);
    max[axis] = 1 - min[axis];
  }
  Area().SetAnchors({min, max, Area().Pivot()});
}

}  // namespace Tevo::Components::UI
