#pragma once

#include "platform/loop/Module.h"
#include "platform/ui/layout/RectanglePart.h"

namespace Platform {

/// Keeps the layouts that are out of date and works them out: when a rectangle under one is read, and at the latest
/// before the late callbacks and before drawing. Directly nested groups are laid out together, from the outermost.
class Layout : public Module {
 public:
  static void MarkDirty(Rectangle& rectangle);
  /// Settles what is pending on the rectangle and its ancestors, and nothing else.
  static void SettleAbove(Rectangle& rectangle);
  static void SettleAll();

  /// What the running parts of a rectangle ask for together; never negative.
  static SizeWish WishOf(const Rectangle& rectangle, int axis);
  static bool ArrangesChildren(const Rectangle& rectangle) { return Has(rectangle, LayoutRole::ArrangesChildren); }
  /// Whether a group above would arrange it.
  static bool TakesPart(const Rectangle& rectangle);
  /// How a group places a child: `start` counts from the parent's left or top edge.
  static void Put(Rectangle& child, int axis, float start, float size);

  void RunPhase(FramePhase phase) override;

 private:
  static bool Has(const Rectangle& rectangle, LayoutRole role);
  static void Measure(Rectangle& rectangle, int axis);
  static void Arrange(Rectangle& rectangle, int axis);
  void Rebuild(Rectangle& root);

  std::vector<Handle<Rectangle>> _pending;
  bool _isWorking = false;
};

}  // namespace Platform
