#pragma once

#include <memory>

#include "platform/objects/Component.h"
#include "ui/fwd.h"

namespace Tevo::Vaskor {

/// Covers the screen while something is waited for, through overlapping waits. There is one.
class ThinkingOverlay : public Component {
 public:
  using Hold = std::shared_ptr<const void>;

  static void Describe(TypeBuilder<ThinkingOverlay>& type);
  /// Covers the screen for as long as a copy of the result lives. A callback that is waited for can hold one: then the
  /// screen is uncovered even if the callback is dropped without a call.
  static Hold HoldOver(Handle<Common::EventChannelBool> updateChannel);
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
