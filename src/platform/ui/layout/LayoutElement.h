#pragma once

#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// Tells a layout what its object wants, over what its label, image or group would say. Sizes are (width, height);
/// a negative one says nothing.
class LayoutElement : public RectanglePart {
 public:
  static void Describe(TypeBuilder<LayoutElement>& type);

  bool IgnoresLayout() const override { return _ignoresLayout; }
  void SetIgnoresLayout(bool ignores) { ChangeLayout(_ignoresLayout, ignores); }
  Vector2 MinimumSize() const { return _minimum; }
  void SetMinimumSize(Vector2 size) { ChangeLayout(_minimum, size); }
  Vector2 PreferredSize() const { return _preferred; }
  void SetPreferredSize(Vector2 size) { ChangeLayout(_preferred, size); }
  Vector2 FlexibleSize() const { return _flexible; }
  void SetFlexibleSize(Vector2 shares) { ChangeLayout(_flexible, shares); }
  int LayoutPriority() const override { return _priority; }
  void SetLayoutPriority(int priority) { ChangeLayout(_priority, priority); }

  SizeWish WishAlong(int axis) override { return {_minimum[axis], _preferred[axis], _flexible[axis]}; }

 private:
  bool _ignoresLayout = false;
  Vector2 _minimum{-1};
  Vector2 _preferred{-1};
  Vector2 _flexible{-1};
  int _priority = 1;
};

/// Gives its rectangle the size that its parts prefer: a list as long as its rows, a chip as wide as its text.
class SizeFitter : public RectanglePart {
 public:
  static void Describe(TypeBuilder<SizeFitter>& type);

  bool Fits(int axis) const { return IsRunning() && (axis == 0 ? _fitsWidth : _fitsHeight); }
  void SetFits(bool width, bool height) {
    ChangeLayout(_fitsWidth, width);
    ChangeLayout(_fitsHeight, height);
  }

 protected:
  void HandleResized() override { MarkLayoutDirty(); }

 private:
  LayoutRole RoleInLayout() const override { return LayoutRole::SizesItself; }
  void Arrange(int axis) override;

  bool _fitsWidth = false;
  bool _fitsHeight = false;
};

}  // namespace Platform
