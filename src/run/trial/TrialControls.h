#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// All input but steering: a touch anywhere or a key lets a waiting run proceed; Escape or losing the focus pauses it.
class TrialControls : public Component {
 public:
  static void Describe(TypeBuilder<TrialControls>& type);

 private:
  /// Late, so that the key or swipe that starts a run has passed the runner by and does not steer him too.
  void HandleLateFrame() override;
  void HandleFocus(bool hasFocus) override;
  void HandlePause(bool isPaused) override { HandleFocus(!isPaused); }
  bool WasTapped();

  Handle<TrialRun> _run;
  /// A finger that was still steering when the run ended must not start the next.
  bool _touchBeganWaiting = false;
};

}  // namespace Tevo::Vaskor
