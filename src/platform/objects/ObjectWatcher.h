#pragma once

#include "platform/maths/Vector.h"

namespace Platform {

/// Hears of changes to one scene object, active or not. A watcher only takes note: it must not change the tree.
class IObjectWatcher {
 public:
  /// The world placement changed, through the object or an ancestor. Not repeated until that placement has been read.
  virtual void HandleMoved() {}
  /// The object or one of its ancestors has a new parent.
  virtual void HandleParentChanged() {}
  /// A child came, went, changed its place among its siblings or was switched on or off.
  virtual void HandleChildrenChanged() {}
  virtual void HandleLayerChanged() {}

 protected:
  ~IObjectWatcher() = default;
};

/// Decides its object's local position, as the interface's rectangles do.
class IPlacementDriver {
 public:
  /// A placement on or below the object is about to be read: settle what is pending, with SetDrivenPosition.
  virtual void ResolvePlacement() = 0;
  /// Somebody else has written the object's local position.
  virtual void HandleLocalPositionWritten(const Vector3& position) = 0;

 protected:
  ~IPlacementDriver() = default;
};

}  // namespace Platform
