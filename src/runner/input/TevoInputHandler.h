#pragma once

#include "platform/objects/Component.h"
#include "runner/input/GestureInputType.h"

namespace Tevo {

/// Offers the gestures to designers, while it is enabled.
class TevoInputHandler : public Component {
 public:
  static void Describe(TypeBuilder<TevoInputHandler>& type);

  /// Every gesture, taps too.
  GestureInputTypeEvent OnSwipe;
  DesignerEvent<> OnDoubleTap;

 private:
  void HandleEnable() override;
  void HandleDisable() override;
  void HandleGesture(GestureInputType gesture) { OnSwipe.Raise(gesture); }
  void HandleDoubleTap() { OnDoubleTap.Raise(); }
};

}  // namespace Tevo
