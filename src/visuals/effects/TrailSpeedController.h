#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

enum class ParticleSpeedMode { StartSpeed, SimulationSpeed };

/// Makes particles as fast as the runner is meant to be.
class TrailSpeedController : public Component {
 public:
  static void Describe(TypeBuilder<TrailSpeedController>& type);

 private:
  void HandleFrame() override;

  float _speedMultiplier = 1;
  ParticleSpeedMode _speedMode = ParticleSpeedMode::StartSpeed;
  Handle<ParticleEffect> _particleSystem;
  Handle<IMainCharacterSystem> _mainCharacterSystem;
};

}  // namespace Tevo::Vaskor
