#pragma once

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// Sits on the runner, and tells the missions' helpers of his moves and stumbles.
class MissionReporter : public Component {
 public:
  static void Describe(TypeBuilder<MissionReporter>& type);

 private:
  void HandleWake() override;

  Handle<RunnerCore::Character::CharacterMotorEvents> _events;
  Handle<CharacterStumble> _stumble;
  Handle<MissionTargetHelper> _targets;
  Handle<MissionConditionHelper> _conditions;
};

}  // namespace Tevo::Vaskor
