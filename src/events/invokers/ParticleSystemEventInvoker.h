#pragma once

#include "events/invokers/EventInvoker.h"
#include "platform/rendering/fwd.h"

namespace Tevo::Components::Events {

/// Looks at its object's particle effect every frame. The events carry the effect.
class ParticleSystemEventInvoker : public EventInvoker {
 public:
  static void Describe(TypeBuilder<ParticleSystemEventInvoker>& type);

  BaseInvokerEvent _OnParticleSystemPlay, _OnParticleSystemStop;
  BaseInvokerEvent _OnParticleSystemEmissionEnabled, _OnParticleSystemEmissionDisabled;

 protected:
  void HandleWake() override;

 private:
  void HandleFrame() override;

  Handle<ParticleEffect> _target;
  bool _isPlaying = false;
  bool _isEmissionEnabled = false;
};

}  // namespace Tevo::Components::Events
