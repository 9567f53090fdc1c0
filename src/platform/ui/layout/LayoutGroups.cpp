/*
 * Measures and places the children of a group, one axis at a time. The base class collects the
 * members, adds the padding to what they need and keeps the sum as the group's own wish for the
 * group above. The line and the grid then divide the room inside the padding. Width must be
 * measured before height, and each axis arranged before the next is measured, because members and
 * wishes are kept between these steps. Long lists also use the order of the members to narrow what
 * is drawn.
 */
#include "platform/ui/layout/LayoutGroups.h"

#include "platform/maths/Scalar.h"
#include "platform/types/TypeBuilder.h"
#include "platform/ui/graphics/Canvas.h"
#include "platform/ui/graphics/DrawState.h"
#include "platform/ui/layout/Layout.h"
#include "platform/ui/layout/LayoutElement.h"

namespace Platform {

namespace {

/// Fewer children are quicker to walk than to search.
constexpr std::size_t LongList = 256;

}  // namespace

void LayoutGroup::Describe(TypeBuilder<LayoutGroup>& type) {
  type.Base<RectanglePart>();
  type.Field("_padding", &LayoutGroup::_padding);
  type.Field("_alignment", &LayoutGroup::_alignment);
}

std::span<SceneObject* const> LayoutGroup::ChildrenNear(const Rect& worldArea) const {
  const std::span<SceneObject* const> children = Owner()->Children();
  if (children.size() < LongList) return children;
  Area().Size();  // Settles the layout.
  // Equal counts mean that every child is a member, so each has a rectangle and they lie in order.
  // With a child that is inactive or ignores layout, halving would not hold, and the whole list is
  // returned.
  if (!IsRunning() || _members.size() != children.size()) return children;

  // Counted in the order of the members, which runs to the right or down.
  const int axis = OrderedAxis();
  const auto spanOf = [axis](const Vector2& min, const Vector2& max) {
    // Negating y makes spans grow downwards like the list: a row from y = -50 to -10 becomes (10,
    // 50).
    return axis == 0 ? std::pair(min.x, max.x) : std::pair(-max.y, -min.y);
  };
  const auto spanOfChild = [&](const SceneObject* child) {
    const std::array<Vector3, 4> corners = Rectangle::Of(child)->WorldCorners();
    return spanOf(corners[0], corners[2]);
  };
  const std::pair<float, float> area = spanOf(worldArea.Min(), worldArea.Max());
  // Finds the first child that ends at or after the area's start, then the first that starts
  // beyond its end. With rows 50 high from 0 down and an area of (120, 220), that leaves rows 2, 3
  // and 4.
  const auto first = std::partition_point(children.begin(), children.end(), [&](const SceneObject* child) {
    return spanOfChild(child).second < area.first;
  });
  return {first, std::partition_point(first, children.end(), [&](const SceneObject* child) {
            return spanOfChild(child).first <= area.second;
          })};
}

void LayoutGroup::ShapeDrawing(DrawState& state) {
  if (!state.Clip || state.Children.size() < LongList) return;
  constexpr float Overhang = 200;  // Badges and shadows reach beyond their row.
  const Canvas& canvas = *state.Root;
  const auto inWorld = [&](Vector2 pixel, float margin) {
    // Pixels are counted from the canvas centre and divided by its scale; the margin is added in
    // canvas units. On a canvas 1920 pixels wide at scale 2, pixel 1160 is at 100, and at 300 with
    // the overhang.
    return Vector2(
        canvas.Owner()->PointToWorld({(pixel - canvas.PixelSize() / 2.f) / canvas.ScaleFactor() + margin, 0}));
  };
  state.Children =
      ChildrenNear(Rect::FromMinMax(inWorld(state.Clip->Min(), -Overhang), inWorld(state.Clip->Max(), Overhang)));
}

// The alignment decides which share of the unused room comes first. With a left padding of 10 and
// half of 100 unused, the start is 60. Unused room is negative when something is larger than the
// room.
float LayoutGroup::StartLeaving(int axis, float unused) const {
  return (axis == 0 ? _padding.Left : _padding.Top) + unused * SpareRoomBefore(_alignment)[axis];
}

void LayoutGroup::Measure(int axis) {
  // The list made for the width serves the height too, so both axes see the same members.
  if (axis == 0) {
    _members.clear();
    for (const SceneObject* child : Owner()->Children()) {
      if (Rectangle* member = Rectangle::Of(child); member && Layout::TakesPart(*member)) _members.push_back(member);
    }
  }
  const SizeWish wish = MeasureMembers(axis);
  const float padding = _padding.Total()[axis];
  // The flexible number is a share and not a length, so it gets no padding.
  _wishes[axis] = {wish.Minimum + padding, wish.Preferred + padding, wish.Flexible};
}

void LayoutGroup::Arrange(int axis) { ArrangeMembers(axis, Area().Size()[axis] - _padding.Total()[axis]); }

void LineLayout::Describe(TypeBuilder<LineLayout>& type) {
  type.Base<LayoutGroup>();
  type.Field("_spacing", &LineLayout::_spacing);
  type.Field("_sizesChildren", &LineLayout::_sizesChildren);
  type.Field("_stretchesWidth", &LineLayout::_stretchesWidth);
  type.Field("_stretchesHeight", &LineLayout::_stretchesHeight);
}

SizeWish LineLayout::MeasureMembers(int axis) {
  // The test for empty is needed: size() - 1 is unsigned and would wrap round to a huge number of
  // gaps.
  const float gaps = axis == _axis && !Members().empty() ? _spacing * (Members().size() - 1) : 0;
  // Along the line sizes add up; across it the largest counts. Three members of 40 with a spacing
  // of 10 need 140 along and 40 across.
  const auto add = [&](float& total, float size) { total = axis == _axis ? total + size : std::max(total, size); };
  _total = {gaps, gaps, 0};
  _memberWishes.clear();
  for (const Rectangle* member : Members()) {
    const SizeWish& wish = _memberWishes.emplace_back(WishOf(*member, axis));
    add(_total.Minimum, wish.Minimum);
    add(_total.Preferred, wish.Preferred);
    add(_total.Flexible, wish.Flexible);
  }
  return _total;
}

void LineLayout::ArrangeMembers(int axis, float room) { axis == _axis ? ArrangeAlong(room) : ArrangeAcross(room); }

// All members move from minimum to preferred by the same fraction: with totals of 100 and 200, a
// room of 150 puts each halfway. A room of 260 leaves 60 spare, which is 30 per share if the
// flexible total is 2. Spare room goes to the alignment only when nobody is flexible. The wishes
// must be those just measured along this axis.
void LineLayout::ArrangeAlong(float room) {
  const float granted = InverseLerp(_total.Minimum, _total.Preferred, room);
  const float spare = std::max(0.f, room - _total.Preferred);
  const float perShare = _total.Flexible > 0 ? spare / _total.Flexible : 0;
  float start = StartLeaving(_axis, _total.Flexible > 0 ? 0 : spare);
  for (size_t i = 0; i < Members().size(); ++i) {
    const SizeWish& wish = _memberWishes[i];
    const float size = Lerp(wish.Minimum, wish.Preferred, granted) + wish.Flexible * perShare;
    Layout::Put(*Members()[i], _axis, start, size);
    start += size + _spacing;
  }
}

void LineLayout::ArrangeAcross(float room) {
  const int axis = 1 - _axis;
  for (size_t i = 0; i < Members().size(); ++i) {
    const SizeWish& wish = _memberWishes[i];
    // A flexible member takes the whole room, others their preferred size up to the room. The
    // minimum wins over both: in a room of 100, a minimum of 120 stays 120 and sticks out.
    const float size = std::max(wish.Minimum, wish.Flexible > 0 ? room : std::min(room, wish.Preferred));
    Layout::Put(*Members()[i], axis, StartLeaving(axis, room - size), size);
  }
}

SizeWish LineLayout::WishOf(const Rectangle& member, int axis) const {
  const bool stretches = axis == 0 ? _stretchesWidth : _stretchesHeight;
  if (!_sizesChildren && !stretches) {
    // One that sizes itself does so only after this group has placed it.
    const SizeFitter* fitter = member.GetComponent<SizeFitter>();
    // The fitter's old size would be out of date here, so its coming size is asked for. For others
    // the size delta serves as the size, which it is once Put has joined the anchors. Using it as
    // minimum and preferred keeps it from being squeezed.
    const float size = fitter && fitter->Fits(axis) ? Layout::WishOf(member, axis).Preferred : member.SizeDelta()[axis];
    return {size, size, 0};
  }
  SizeWish wish = Layout::WishOf(member, axis);
  if (stretches) wish.Flexible = std::max(wish.Flexible, 1.f);
  return wish;
}

void GridLayout::Describe(TypeBuilder<GridLayout>& type) {
  type.Base<LayoutGroup>();
  type.Field("_cellSize", &GridLayout::_cellSize);
  type.Field("_spacing", &GridLayout::_spacing);
  type.Field("_columns", &GridLayout::_columns);
}

SizeWish GridLayout::MeasureMembers(int axis) {
  // The number of rows comes from the width that was arranged just before.
  if (axis == 1) return {LengthOf(RowsInUse(), 1), LengthOf(RowsInUse(), 1), 0};
  if (_columns > 0) return {LengthOf(_columns, 0), LengthOf(_columns, 0), 0};
  // Without fixed columns the grid can shrink to one cell and prefers a near square: 10 members
  // ask for 4 columns, which is 430 with cells of 100 and a spacing of 10.
  return {_cellSize.x, LengthOf(CeilToInt(std::sqrt(static_cast<float>(Members().size()))), 0), 0};
}

void GridLayout::ArrangeMembers(int axis, float room) {
  const int columns = ColumnsInUse();
  const float start = StartLeaving(axis, room - LengthOf(axis == 0 ? columns : RowsInUse(), axis));
  for (size_t i = 0; i < Members().size(); ++i) {
    // With 4 columns, member 6 stands in column 2 of row 1, both counted from 0.
    const size_t place = axis == 0 ? i % columns : i / columns;
    Layout::Put(*Members()[i], axis, start + place * (_cellSize + _spacing)[axis], _cellSize[axis]);
  }
}

int GridLayout::ColumnsInUse() const {
  constexpr float Slack = 0.001f;
  if (_columns > 0) return _columns;
  const float room = Area().Size().x - Padding().Total().x;
  // The last cell needs no gap, so one spacing is added to the room: 430 gives 440 / 110 = 4. The
  // slack stops a rounding error from making that 3.
  const int fitting = FloorToInt((room + _spacing.x + Slack) / (_cellSize + _spacing).x);
  // Columns beyond the members would spoil the alignment of the block. At least one is kept even
  // when empty, since others divide by this.
  return std::max(1, std::min(fitting, static_cast<int>(Members().size())));
}

// Rounds up: 10 members in 4 columns give 13 / 4 = 3 rows. No members give 0 rows and so a length
// of 0.
int GridLayout::RowsInUse() const { return (static_cast<int>(Members().size()) + ColumnsInUse() - 1) / ColumnsInUse(); }

float GridLayout::LengthOf(int cells, int axis) const {
  return cells > 0 ? cells * _cellSize[axis] + (cells - 1) * _spacing[axis] : 0;
}

}  // namespace Platform
