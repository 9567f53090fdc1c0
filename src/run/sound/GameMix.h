#pragma once

#include "audio/fwd.h"
#include "platform/objects/Component.h"

namespace Tevo::Vaskor {

/// Silences the mix and gives it back: music and effects by the player's switches, everything while the window is out
/// of focus, and all but the interface while a run is paused.
class GameMix : public Component {
 public:
  static void Describe(TypeBuilder<GameMix>& type);

 private:
  void HandleWake() override;
  void HandleFocus(bool hasFocus) override;
  void HandleRunPaused(bool isPaused);

  Handle<Components::Audio::AudioMixerTrigger> _volumes;
  /// Gets the intensity 0 in a pause, and else 1.
  Handle<Components::Audio::AudioSnapshotsTrigger> _snapshots;
  Handle<Common::BoolVariable> _isMusicMuted;
  Handle<Common::BoolVariable> _isSoundEffectsMuted;
  Handle<Common::BoolVariable> _isRunPaused;
};

}  // namespace Tevo::Vaskor
