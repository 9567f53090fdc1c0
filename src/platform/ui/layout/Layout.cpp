/*
 * Queues the outermost rectangle of each nest of groups that goes out of date, and rebuilds it
 * when something below is read or when the Layout phase comes. A rebuild handles the width
 * completely before the height. For each axis, wishes are gathered from the children upwards, then
 * sizes are handed down from the root. While one runs, further requests to settle return at once,
 * so parts can read sizes freely.
 */
#include "platform/ui/layout/Layout.h"

#include <algorithm>
#include <climits>

#include "platform/base/ScopeExit.h"
#include "platform/tasks/MainThread.h"

namespace Platform {
namespace {

/// One number of a wish, as the parts of an object outbid each other.
struct Bid {
  float Value = 0;
  int Priority = INT_MIN;

  // A negative value is no bid. 50 at priority 0 gives way to 30 at priority 1; a further 40 at
  // priority 1 then wins as the larger of equals.
  void Consider(float value, int priority) {
    if (value < 0 || priority < Priority) return;
    Value = priority > Priority ? value : std::max(Value, value);
    Priority = priority;
  }
};

}  // namespace

void Layout::MarkDirty(Rectangle& rectangle) {
  MainThread::Assert();
  // Climbs only while the direct parent arranges its children, since a change of wish can pass no
  // further than that.
  Rectangle* root = &rectangle;
  while (root->Parent() && ArrangesChildren(*root->Parent())) root = root->Parent();
  // The resizing done by a rebuild comes back here; without this test the root would queue itself
  // again each time.
  if (root->_needsLayout || root->_isLayingOut) return;
  if (!ArrangesChildren(*root) && !Has(*root, LayoutRole::SizesItself)) return;
  root->_needsLayout = true;
  ModuleOf<Layout>()._pending.emplace_back(root);
}

void Layout::SettleAbove(Rectangle& rectangle) {
  Layout* layout = ExistingModule<Layout>();
  if (!layout || layout->_pending.empty() || layout->_isWorking) return;
  while (true) {
    // The walk goes on to the top, so the last match is the outermost. It goes first because it
    // may resize the groups below it, and the search then repeats until no flag is left above the
    // rectangle.
    Rectangle* outermost = nullptr;
    for (const SceneObject* object = rectangle.Owner(); object; object = object->Parent()) {
      if (Rectangle* above = Rectangle::Of(object); above && above->_needsLayout) outermost = above;
    }
    if (!outermost) return;
    layout->Rebuild(*outermost);
  }
}

void Layout::SettleAll() {
  Layout* layout = ExistingModule<Layout>();
  if (!layout || layout->_isWorking) return;
  for (size_t i = 0; i < layout->_pending.size(); ++i) {  // Laying out adds the groups that it resizes.
    // A rectangle that an earlier read has settled is still in the list, but its flag is cleared,
    // so it costs only the walk upwards.
    if (Rectangle* rectangle = layout->_pending[i]) SettleAbove(*rectangle);
  }
  layout->_pending.clear();
}

// The three numbers are bid for separately and may come from different parts. With {20, 120, 0} at
// priority 0 and {-1, 80, -1} at priority 1, the result is {20, 80, 0}. Preferred is never below
// minimum.
SizeWish Layout::WishOf(const Rectangle& rectangle, int axis) {
  Bid minimum, preferred, flexible;
  for (RectanglePart* part : rectangle._parts) {
    const SizeWish wish = part->WishAlong(axis);
    const int priority = part->LayoutPriority();
    minimum.Consider(wish.Minimum, priority);
    preferred.Consider(wish.Preferred, priority);
    flexible.Consider(wish.Flexible, priority);
  }
  return {minimum.Value, std::max(minimum.Value, preferred.Value), flexible.Value};
}

bool Layout::TakesPart(const Rectangle& rectangle) {
  return rectangle.Owner()->IsActive() && std::none_of(rectangle._parts.begin(), rectangle._parts.end(),
                                                       [](const RectanglePart* part) { return part->IgnoresLayout(); });
}

// Pins both anchors to the left or top edge, so the size delta is the size itself. As y is up, a
// start of 10 with size 40 and pivot 0.5 gives a vertical offset of -10 - 20 = -30.
void Layout::Put(Rectangle& child, int axis, float start, float size) {
  const float pivot = child._anchors.Pivot[axis];
  child._anchors.Min[axis] = child._anchors.Max[axis] = axis == 0 ? 0 : 1;
  child._size[axis] = size;
  child._offset[axis] = axis == 0 ? start + size * pivot : -start - size * (1 - pivot);
  child.Place();
}

void Layout::RunPhase(FramePhase phase) {
  if (phase == FramePhase::Layout) SettleAll();
}

bool Layout::Has(const Rectangle& rectangle, LayoutRole role) {
  for (const RectanglePart* part : rectangle._parts) {
    if (part->RoleInLayout() == role) return true;
  }
  return false;
}

// Children come first because a group's own wish is made from theirs. The descent ends at a
// rectangle that arranges nothing.
void Layout::Measure(Rectangle& rectangle, int axis) {
  if (!ArrangesChildren(rectangle)) return;
  for (const SceneObject* child : rectangle.Owner()->Children()) {
    if (Rectangle* inner = Rectangle::Of(child)) Measure(*inner, axis);
  }
  for (RectanglePart* part : rectangle._parts) part->Measure(axis);
}

void Layout::Arrange(Rectangle& rectangle, int axis) {
  rectangle._needsLayout = false;
  // A part that sizes its own rectangle must run before the group on it, which divides up that
  // size. The children follow last, once the group has placed them.
  for (const LayoutRole role : {LayoutRole::SizesItself, LayoutRole::ArrangesChildren}) {
    for (RectanglePart* part : rectangle._parts) {
      if (part->RoleInLayout() == role) part->Arrange(axis);
    }
  }
  if (!ArrangesChildren(rectangle)) return;
  for (const SceneObject* child : rectangle.Owner()->Children()) {
    if (Rectangle* inner = Rectangle::Of(child)) Arrange(*inner, axis);
  }
}

void Layout::Rebuild(Rectangle& root) {
  root._needsLayout = false;
  _isWorking = root._isLayingOut = true;
  const ScopeExit done([&] { _isWorking = root._isLayingOut = false; });
  // Heights may depend on finished widths: a grid counts its rows from the columns that fit its
  // width.
  for (const int axis : {0, 1}) {
    Measure(root, axis);
    Arrange(root, axis);
  }
}

}  // namespace Platform
