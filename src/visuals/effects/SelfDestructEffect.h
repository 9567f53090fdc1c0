#pragma once

#include "platform/objects/Component.h"
#include "visuals/fwd.h"

namespace Tevo::Vaskor {

/// Returns a pooled effect to its pool some time after it was taken out.
class SelfDestructEffect : public Component {
 public:
  static void Describe(TypeBuilder<SelfDestructEffect>& type);

 private:
  void HandleEnable() override { _timer = 0; }
  void HandleFrame() override;

  /// May be missing.
  Handle<ParticleEffect> _particleSystem;
  float _timeToDestroy = 1;
  float _timer = 0;
};

}  // namespace Tevo::Vaskor
