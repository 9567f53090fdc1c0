/*
 * Reads the runner's forward speed target each frame, scales it and writes it to one of two
 * particle speeds.
 */
#include "visuals/effects/TrailSpeedController.h"

#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"
#include "runner/character/CharacterMotor.h"
#include "track/IMainCharacterSystem.h"

namespace Tevo::Vaskor {

void TrailSpeedController::Describe(TypeBuilder<TrailSpeedController>& type) {
  type.Base<Component>();
  type.Field("_speedMultiplier", &TrailSpeedController::_speedMultiplier);
  type.Field("_speedMode", &TrailSpeedController::_speedMode);
  type.Field("_particleSystem", &TrailSpeedController::_particleSystem);
  type.Field("_mainCharacterSystem", &TrailSpeedController::_mainCharacterSystem);
}

void TrailSpeedController::HandleFrame() {
  const CharacterMotor* motor = _mainCharacterSystem ? _mainCharacterSystem->Motor() : nullptr;
  // Without a system or a motor the particles keep the speed they had.
  if (!motor) return;
  // A target of 20 with a multiplier of 0.5 gives 10.
  const float speed = motor->ForwardSpeedTarget() * _speedMultiplier;
  // The speed that is not chosen is left as it was set elsewhere.
  if (_speedMode == ParticleSpeedMode::StartSpeed)
    _particleSystem->SetStartSpeed(speed);
  else
    _particleSystem->SimulationSpeed = speed;
}

}  // namespace Tevo::Vaskor
