#pragma once

#include "platform/ui/layout/Rectangle.h"

namespace Platform {

struct DrawState;

/// The room that something asks of a layout along one axis. A negative number leaves the answer to others.
struct SizeWish {
  float Minimum = -1;
  float Preferred = -1;
  float Flexible = -1;  ///< Its share of what is left when all have their preferred size.
};

enum class LayoutRole { None, SizesItself, ArrangesChildren };

/// A component that works on its object's rectangle, which it adds when there is none.
/// Subclasses that override the enable or disable hook call this one's.
class RectanglePart : public Component {
 public:
  static void Describe(TypeBuilder<RectanglePart>& type);

  Rectangle& Area() const;

  /// Widths are asked for and settled before heights.
  virtual SizeWish WishAlong(int /*axis*/) { return {}; }
  /// Of several wishes on one object the one of highest priority counts; of equals, the largest.
  virtual int LayoutPriority() const { return 0; }
  virtual bool IgnoresLayout() const { return false; }

  /// Adds what it means for the drawing of its object and of all below it.
  virtual void ShapeDrawing(DrawState&) {}

  void HandleFieldsChanged() override { MarkLayoutDirty(); }

 protected:
  void HandleWake() override { Area(); }
  void HandleEnable() override;
  void HandleDisable() override;
  /// Only takes note: it must not read other rectangles or change the tree.
  virtual void HandleResized() {}

  void MarkLayoutDirty();

  /// Stores a setting that the layout depends on.
  template <class T>
  void ChangeLayout(T& setting, const T& value) {
    if (std::exchange(setting, value) != value) MarkLayoutDirty();
  }

 private:
  friend class Layout;
  friend class Rectangle;

  virtual LayoutRole RoleInLayout() const { return LayoutRole::None; }
  /// Called children first, before any wish along that axis is asked for.
  virtual void Measure(int /*axis*/) {}
  /// Called parents first.
  virtual void Arrange(int /*axis*/) {}
};

}  // namespace Platform
