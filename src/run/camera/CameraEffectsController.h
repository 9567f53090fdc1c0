#pragma once

#include <string>

#include "platform/objects/Component.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// What plays right in front of the run's camera.
class CameraEffectsController : public Component {
 public:
  static void Describe(TypeBuilder<CameraEffectsController>& type);

  void PlayReviveEffect();
  /// Does nothing while they are showing.
  void PlaySpeedStripes();
  void StopSpeedStripes();

 private:
  void HandleStart() override;

  std::string _effectsPoolName;
  Handle<SceneObject> _reviveEffectParent;
  Handle<SceneObject> _speedStripesParent;
  Handle<ParticleEffect> _reviveEffectTemplate;
  Handle<SceneObject> _speedStripesEffect;

  Handle<ParticleEffect> _reviveEffect;
  Handle<Components::Pooling::SpawnPool> _pool;
  Handle<SpeedStripesEffectController> _speedStripes;
};

}  // namespace Tevo::Vaskor
