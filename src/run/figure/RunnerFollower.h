#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Keeps a child of the runner where he is drawn, between two steps of his motor, and lets trails and particles follow
/// when the world is moved back.
class RunnerFollower : public Component {
 private:
  void HandleWake() override;
  void HandleFrame() override;

  Handle<CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
