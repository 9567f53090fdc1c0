/*
 * Brings an element to the snap point of a scroll view. The gap between the two points is measured
 * in the view's own space and turned into the 0 to 1 position of the scroll view, to which a tween
 * then carries the list.
 */
#include "ui/lists/ScrollListSnapping.h"

#include <algorithm>

#include "platform/console/Console.h"
#include "platform/tween/Tweens.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/layout/Rectangle.h"
#include "platform/ui/widgets/ScrollView.h"
#include "ui/checks/FieldMarks.h"
#include "ui/lists/UIExtensions.h"

namespace Tevo::Components::UI {

void ScrollListSnapping::Describe(TypeBuilder<ScrollListSnapping>& type) {
  type.Base<Component>();
  type.Field("_scrollListContents", &ScrollListSnapping::_scrollListContents, Required());
  type.Field("_scrollView", &ScrollListSnapping::_scrollView, Required());
  type.Field("_scrollDirection", &ScrollListSnapping::_scrollDirection);
  type.Field("_snapPoint", &ScrollListSnapping::_snapPoint);
  type.Field("_scrollTime", &ScrollListSnapping::_scrollTime);
  type.Field("_scrollEase", &ScrollListSnapping::_scrollEase);
  type.Field("_debug", &ScrollListSnapping::_debug);
}

const Rectangle& ScrollListSnapping::View() const {
  return _scrollView->Viewport() ? *_scrollView->Viewport() : _scrollView->Area();
}

void ScrollListSnapping::ScrollToElement(const Rectangle& element) {
  using UIExtensions::GetLocalRectRelativeTo;
  // Index into a vector: 1 (y) for vertical, 0 (x) for horizontal.
  const int axis = _scrollDirection == ScrollDirection::Vertical;
  const Rect view = View().LocalRect();
  const float room = GetLocalRectRelativeTo(*_scrollListContents, View()).Size()[axis] - view.Size()[axis];
  // The content fits into the view, so there is nothing to scroll and nothing to divide by below.
  if (room <= 0) return;
  const float start = _scrollView->NormalizedPosition()[axis];
  const auto snapPointOf = [&](const Rect& rect) { return rect.Min()[axis] + rect.Size()[axis] * _snapPoint; };
  // With a room of 600, a view point at 200 and an element point at 50, the position falls by 150
  // / 600 = 0.25.
  const float target = start - (snapPointOf(view) - snapPointOf(GetLocalRectRelativeTo(element, View()))) / room;
  if (_debug) Console::WriteInfo("Scrolling to {0}", target);

  const auto move = [list = _scrollView, axis](float position) {
    if (axis == 0)
      list->SetHorizontalPosition(position);
    else
      list->SetVerticalPosition(position);
  };
  // A scroll still under way would write the same position as the new one.
  _scroll.Kill();
  _scroll = Tweens::FromTo(_scrollView, start, std::clamp(target, 0.f, 1.f), _scrollTime, move).SetEase(_scrollEase);
}

}  // namespace Tevo::Components::UI
