/*
 * Turns a recorded tree of items into screen rectangles, one axis at a time: Measure climbs from
 * the children with the sizes they need, then Arrange goes down handing out positions and spare
 * room. Add, Open and Close build the tree while recording and, once BeginReadingBack has solved
 * it, walk through it again by counting the calls in each group. A recording must come before each
 * reading, since it alone resets those counts.
 */
#include "platform/ui/immediate/ImmediateLayout.h"

#include <algorithm>

#include "platform/base/Errors.h"

namespace Platform {
namespace {

using Item = ImmediateLayout::Item;
using Kind = ImmediateLayout::Kind;

float Before(const Padding& padding, int axis) { return axis == 0 ? padding.Left : padding.Top; }
// Whatever is not a Row stacks its children downwards, areas and scroll views included.
bool RunsAlong(const Item& group, int axis) { return (group.Is == Kind::Row) == (axis == 0); }
float RoomTaken(const Item& item, int axis) { return item.Natural[axis] + item.Margin.Total()[axis]; }

void Measure(Item& item, int axis) {
  // Widths must be arranged before heights are measured: a text that wraps takes its height from
  // its width.
  if (axis == 1 && item.HeightFor) item.Natural.y = item.HeightFor(item.Place.Width);
  if (item.Is == Kind::Control) return;
  float needed = 0;
  for (Item* child : item.Children) {
    Measure(*child, axis);
    if (child->Is == Kind::Area) continue;
    needed = RunsAlong(item, axis) ? needed + RoomTaken(*child, axis) : std::max(needed, RoomTaken(*child, axis));
    if (!item.IsFixed[axis] && child->Appetite[axis] > 0) item.Appetite[axis] = 1;
  }
  item.ContentSize[axis] = needed + item.Inset.Total()[axis];
  // A scroll view keeps its own size however long its content; the difference is what scrolls.
  if (item.Is != Kind::ScrollView && !item.IsFixed[axis]) item.Natural[axis] = item.ContentSize[axis];
}

void Arrange(Item& item, int axis, float start, float size);

void ArrangeChildren(Item& group, int axis, float start, float room) {
  float appetite = 0;
  for (const Item* child : group.Children) appetite = std::max(appetite, child->Appetite[axis]);
  const auto isHungriest = [&](const Item* child) { return appetite > 0 && child->Appetite[axis] == appetite; };
  const auto eaters = std::count_if(group.Children.begin(), group.Children.end(), isHungriest);
  // With 300 of room and 180 of content, two hungriest children gain 60 each. Content that exceeds
  // the room overflows and is not shrunk.
  const float spare = std::max(0.f, room - group.ContentSize[axis]);

  float pen = start + Before(group.Inset, axis);
  for (Item* child : group.Children) {
    if (child->Is == Kind::Area) {
      Arrange(*child, axis, child->Place.Min()[axis], child->Place.Size()[axis]);
      continue;
    }
    const float margins = child->Margin.Total()[axis];
    float size = child->Natural[axis];
    if (RunsAlong(group, axis)) {
      if (isHungriest(child)) size += spare / eaters;
    } else if (child->Appetite[axis] > 0) {
      size = std::max(size, room - group.Inset.Total()[axis] - margins);
    }
    Arrange(*child, axis, pen + Before(child->Margin, axis), size);
    if (RunsAlong(group, axis)) pen += size + margins;
  }
}

void Arrange(Item& item, int axis, float start, float size) {
  (axis == 0 ? item.Place.X : item.Place.Y) = start;
  (axis == 0 ? item.Place.Width : item.Place.Height) = size;
  if (item.Is == Kind::ScrollView) {
    // A bar once needed stays for the rest of the solving. Content 300 high in a view of 200 sets
    // Scrolls.y, and the second round then narrows the view by BarSize.x.
    item.Scrolls[axis] = item.Scrolls[axis] || item.ContentSize[axis] > item.ViewSize()[axis];
    size = std::max(item.ViewSize()[axis], item.ContentSize[axis]);
  }
  ArrangeChildren(item, axis, start, size);
}

}  // namespace

Vector2 ImmediateLayout::Item::ViewSize() const {
  return glm::max(Place.Size() - Vector2(Scrolls.y ? BarSize.x : 0, Scrolls.x ? BarSize.y : 0), 0.f);
}

void ImmediateLayout::BeginRecording() {
  _items.clear();
  _open = {&_items.emplace_back(Item{.Is = Kind::Column})};
  _isRecording = true;
}

void ImmediateLayout::BeginReadingBack() {
  _open.resize(1);
  _isRecording = false;
  // Widths decide heights, and heights decide whether a bar takes some width: so the whole is done twice.
  for (const int axis : {0, 1, 0, 1}) {
    Measure(_items.front(), axis);
    Arrange(_items.front(), axis, 0, _items.front().Natural[axis]);
  }
}

ImmediateLayout::Item& ImmediateLayout::Add(Item item) {
  Item& group = *_open.back();
  if (_isRecording) return *group.Children.emplace_back(&_items.emplace_back(std::move(item)));
  // The count advances on a mismatch too, so the siblings after it still meet their own items.
  const size_t index = group.ChildrenReadBack++;
  if (index < group.Children.size() && group.Children[index]->Is == item.Is) return *group.Children[index];
  return _items.emplace_back(Item{.Is = item.Is});
}

ImmediateLayout::Item& ImmediateLayout::Open(Item item) { return *_open.emplace_back(&Add(std::move(item))); }

void ImmediateLayout::Close() {
  // The root stays at the bottom, so only what Open pushed can be popped.
  if (_open.size() < 2) throw InvalidOperationError("An immediate-mode view ends a group that it never began.");
  _open.pop_back();
}

}  // namespace Platform
