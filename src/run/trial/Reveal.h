#pragma once

#include "platform/objects/Component.h"
#include "platform/ui/fwd.h"

namespace Tevo::Vaskor {

/// Fades a piece of the interface in and out, in real time so that it works in a pause. While it is hidden, its object
/// is switched off.
class Reveal : public Component {
 public:
  static void Describe(TypeBuilder<Reveal>& type);

  void SetShown(bool isShown);
  /// Comes in afresh, also when it is showing.
  void Pop();

 private:
  void HandleLateFrame() override;

  Handle<CanvasGroup> _group;
  /// Springs to its size as it comes in. May be missing.
  Handle<SceneObject> _popped;
  float _inSeconds = 0.24f;
  float _outSeconds = 0.18f;
  bool _isShown = false;
  float _progress = 0;
};

}  // namespace Tevo::Vaskor
