#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Components::UI {

/// Spreads stops evenly along its object, the last at the right end, and marks those that a bar's fill has reached.
class StopLine : public Component {
 public:
  static void Describe(TypeBuilder<StopLine>& type);

  void SetStopCount(int count) { _stopCount = count; }

 private:
  void HandleLateFrame() override;
  void MakeStops();

  Handle<Image> _fill;
  /// A template. Its child "Done" is switched on when the stop is reached.
  Handle<SceneObject> _stop;
  int _stopCount = 3;

  std::vector<Handle<SceneObject>> _stops;
};

}  // namespace Tevo::Components::UI
