#pragma once

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Covers the screen while something is waited for. Raising its channel with true holds it and with false lets go, so
/// it stays up through overlapping waits. There is one.
class ThinkingOverlay : public Component {
 public:
  static void Describe(TypeBuilder<ThinkingOverlay>& type);
  static bool IsShowing();
  /// Uncovers the screen while the player answers a question that is waited for. The holds stay as they are.
  static void SetLifted(bool isLifted);

 private:
  void HandleWake() override;
  void HandleUpdate(bool holds);
  bool IsCovering() const { return _retainCount > 0 && !_isLifted; }

  Handle<SceneObject> _mainLayer;
  /// Hidden together with it; may be missing.
  Handle<SceneObject> _closeLayer;
  Handle<Common::EventChannelBool> _updateChannel;
  int _retainCount = 0;
  bool _isLifted = false;
};

}  // namespace Tevo::Vaskor
