#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Particle effects that are played and stopped together.
class SimpleParticleEffectsController : public Component {
 public:
  static void Describe(TypeBuilder<SimpleParticleEffectsController>& type);

  void PlayEffects();
  void StopEffects();

 private:
  std::vector<Handle<ParticleEffect>> _effects;
};

}  // namespace Tevo::Vaskor
