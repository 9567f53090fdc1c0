#pragma once

#include <vector>

#include "platform/events/DesignerEvent.h"
#include "platform/fwd.h"
#include "platform/maths/Vector.h"
#include "platform/objects/Component.h"
#include "platform/rendering/Markers.h"

namespace Tevo::Components::Logging {

/// Waits for a path that is drawn through its points without lifting the finger. Then it raises its event, enables its
/// target and switches itself off.
class GestureUnlock : public Component, public IMarked {
 public:
  static void Describe(TypeBuilder<GestureUnlock>& type);
  static float DistancePointToLineSegment(Vector2 point, Vector2 a, Vector2 b);

  /// At least two points, as fractions of the screen from its bottom left.
  std::vector<Vector2> Gesture;
  /// How far the pointer may stray from the path, in inches.
  float InchWidth = 0.5f;
  /// The last point that was reached; -1 while no gesture is under way.
  int Position = -1;
  Handle<Component> Target;
  DesignerEvent<> OnUnlock;

  /// The screen's border and the path, in pixels.
  void DrawMarkers(bool isSelected) const override;

 protected:
  void HandleEnable() override;

 private:
  void HandleFrame() override;
  void Complete();
  /// The input is in pixels.
  bool IsNear(Vector2 input, Vector2 from, Vector2 to) const;
};

}  // namespace Tevo::Components::Logging
