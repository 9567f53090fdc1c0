/*
 * Helpers for the lists: one copies layout settings, the others express a rectangle in world space
 * or in the space of another.
 */
#include "ui/lists/UIExtensions.h"

#include "platform/ui/layout/LayoutElement.h"
#include "platform/ui/layout/Rectangle.h"

namespace Tevo::Components::UI::UIExtensions {

// Lets one object take up the same room in a layout as another.
void CopyLayout(LayoutElement& target, const LayoutElement& source) {
  target.SetIgnoresLayout(source.IgnoresLayout());
  target.SetMinimumSize(source.MinimumSize());
  target.SetPreferredSize(source.PreferredSize());
  target.SetFlexibleSize(source.FlexibleSize());
  target.SetLayoutPriority(source.LayoutPriority());
}

Rect GetWorldRect(const Rectangle& rectangle) {
  const std::array<Vector3, 4> corners = rectangle.WorldCorners();
  // Two opposite corners are enough only while the rectangle is not rotated against the axes.
  return Rect::FromMinMax(corners[0], corners[2]);
}

Rect GetLocalRectRelativeTo(const Rectangle& source, const Rectangle& target) {
  const std::array<Vector3, 4> corners = source.WorldCorners();
  // Goes through world space, so the two need not share a parent.
  return Rect::FromMinMax(target.Owner()->PointToLocal(corners[0]), target.Owner()->PointToLocal(corners[2]));
}

}  // namespace Tevo::Components::UI::UIExtensions
