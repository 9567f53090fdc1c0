#pragma once

#include "platform/ui/Alignment.h"
#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// Places the active children of its object that do not ignore layout.
class LayoutGroup : public RectanglePart {
 public:
  static void Describe(TypeBuilder<LayoutGroup>& type);

  const Platform::Padding& Padding() const { return _padding; }
  void SetPadding(const Platform::Padding& padding) { ChangeLayout(_padding, padding); }
  /// Where the children go when they do not use all the room.
  void SetAlignment(Alignment alignment) { ChangeLayout(_alignment, alignment); }

  /// The children that may overlap an area of the world, and perhaps more. In a long list they are found by halving.
  std::span<SceneObject* const> ChildrenNear(const Rect& worldArea) const;

  SizeWish WishAlong(int axis) override { return _wishes[axis]; }
  /// Of a long list, leaves out the children that lie far outside the clip.
  void ShapeDrawing(DrawState& state) override;

 protected:
  void HandleResized() override { MarkLayoutDirty(); }

  /// What the members need together, without the padding.
  virtual SizeWish MeasureMembers(int axis) = 0;
  virtual void ArrangeMembers(int axis, float room) = 0;
  /// Along it, no member lies before an earlier one.
  virtual int OrderedAxis() const { return 1; }

  /// Valid while measuring and arranging.
  const std::vector<Rectangle*>& Members() const { return _members; }
  /// Where something begins that leaves so much of the room unused.
  float StartLeaving(int axis, float unused) const;

 private:
  LayoutRole RoleInLayout() const override { return LayoutRole::ArrangesChildren; }
  void Measure(int axis) override;
  void Arrange(int axis) override;

  Platform::Padding _padding;
  Alignment _alignment = Alignment::TopLeft;

  std::vector<Rectangle*> _members;
  SizeWish _wishes[2];
};

/// Puts its children in one line. They get their minimum size, then their preferred one as far as the room goes, and
/// the flexible ones share the rest.
class LineLayout : public LayoutGroup {
 public:
  static void Describe(TypeBuilder<LineLayout>& type);

  float Spacing() const { return _spacing; }
  void SetSpacing(float spacing) { ChangeLayout(_spacing, spacing); }
  /// Off, the children keep the size they have, whatever they wish for.
  void SetSizesChildren(bool sizes) { ChangeLayout(_sizesChildren, sizes); }
  /// Makes every child flexible.
  void SetStretches(bool width, bool height) {
    ChangeLayout(_stretchesWidth, width);
    ChangeLayout(_stretchesHeight, height);
  }

 protected:
  explicit LineLayout(int axis) : _axis(axis) {}

 private:
  SizeWish MeasureMembers(int axis) override;
  void ArrangeMembers(int axis, float room) override;
  int OrderedAxis() const override { return _axis; }
  void ArrangeAlong(float room);
  void ArrangeAcross(float room);
  SizeWish WishOf(const Rectangle& member, int axis) const;

  float _spacing = 0;
  bool _sizesChildren = true;
  bool _stretchesWidth = false;
  bool _stretchesHeight = false;

  int _axis;
  std::vector<SizeWish> _memberWishes;  // Along the axis that was measured last.
  SizeWish _total;
};

class HorizontalLayout : public LineLayout {
 public:
  HorizontalLayout() : LineLayout(0) {}
};

/// The first child is at the top.
class VerticalLayout : public LineLayout {
 public:
  VerticalLayout() : LineLayout(1) {}
};

/// Fills rows of equal cells from the top left.
class GridLayout : public LayoutGroup {
 public:
  static void Describe(TypeBuilder<GridLayout>& type);

  Vector2 CellSize() const { return _cellSize; }
  void SetCellSize(Vector2 size) { ChangeLayout(_cellSize, size); }
  Vector2 Spacing() const { return _spacing; }
  void SetSpacing(Vector2 spacing) { ChangeLayout(_spacing, spacing); }

 private:
  SizeWish MeasureMembers(int axis) override;
  void ArrangeMembers(int axis, float room) override;
  int ColumnsInUse() const;
  int RowsInUse() const;
  float LengthOf(int cells, int axis) const;

  Vector2 _cellSize{100};
  Vector2 _spacing;
  int _columns = 0;
};

}  // namespace Platform
