#pragma once

#include "platform/maths/Curve.h"
#include "platform/objects/Component.h"
#include "platform/tween/Tween.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

enum class ScrollDirection { Vertical, Horizontal };

/// Scrolls a list smoothly until an element is at the snap point of the view, or the list at its end.
class ScrollListSnapping : public Component {
 public:
  static void Describe(TypeBuilder<ScrollListSnapping>& type);

  const Rectangle& View() const;
  void ScrollToElement(const Rectangle& element);

 private:
  Handle<Rectangle> _scrollListContents;
  Handle<ScrollView> _scrollView;
  ScrollDirection _scrollDirection = ScrollDirection::Vertical;
  /// 0.5 brings middle to middle, 1 the element's top or right edge to that of the view.
  float _snapPoint = .5f;
  /// Seconds.
  float _scrollTime = 1.5f;
  Curve _scrollEase = Curve::EaseInOut(0, 0, 1, 1);
  bool _debug = false;
  Tween _scroll;
};

}  // namespace Tevo::Components::UI
