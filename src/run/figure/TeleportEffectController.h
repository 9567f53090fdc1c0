#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"
#include "visuals/effects/TeleportEffectHelper.h"

namespace Tevo::Vaskor {

class CharacterInfo;

/// Shows the lane changes of a board as teleports, from `Initialize` to `Cleanup`.
class TeleportEffectController : public Component {
 public:
  static void Describe(TypeBuilder<TeleportEffectController>& type);

  const Handle<CharacterInfo>& Character() const { return _character; }

  virtual void Initialize(CharacterInfo* character);
  virtual void Cleanup();

 protected:
  virtual void OnLaneChangingStarted(int direction) = 0;
  virtual void OnLaneChangingFinished() = 0;

  TeleportEffectState _teleportState = TeleportEffectState::None;
  /// Seconds since the phase began.
  float _timer = 0;

 private:
  void StopListening();

  Handle<CharacterInfo> _character;
};

}  // namespace Tevo::Vaskor
