#pragma once

#include "core/systems/SystemAsset.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {

/// Finds the runner and the run camera for everybody else: on first use, and again once they have been destroyed.
class MainCharacterSystem : public Common::SystemAsset, public IMainCharacterSystem {
 public:
  CharacterMotor* Motor() override;
  ICameraEnvironmentRegistry* EnvironmentModifier() override;

 private:
  Handle<CharacterMotor> _motor;
};

}  // namespace Tevo::Vaskor
