#include "run/MainCharacterSystem.h"

#include "runner/character/CharacterMotor.h"
#include "track/furniture/ICameraEnvironment.h"

namespace Tevo::Vaskor {

CharacterMotor* MainCharacterSystem::Motor() {
  if (!_motor) _motor = FindFirstComponent<CharacterMotor>();
  return _motor;
}

ICameraEnvironmentRegistry* MainCharacterSystem::EnvironmentModifier() {
  const auto registries = FindAssets<ICameraEnvironmentRegistry>();
  return registries.empty() ? nullptr : registries.front().Get();
}

}  // namespace Tevo::Vaskor
