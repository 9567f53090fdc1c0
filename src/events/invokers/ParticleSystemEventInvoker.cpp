#include "events/invokers/ParticleSystemEventInvoker.h"

#include <utility>

#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Events {

void ParticleSystemEventInvoker::Describe(TypeBuilder<ParticleSystemEventInvoker>& type) {
  type.Base<EventInvoker>();
  type.Field("_OnParticleSystemPlay", &ParticleSystemEventInvoker::_OnParticleSystemPlay);
  type.Field("_OnParticleSystemEmissionEnabled", &ParticleSystemEventInvoker::_OnParticleSystemEmissionEnabled);
  type.Field("_OnParticleSystemEmissionDisabled", &ParticleSystemEventInvoker::_OnParticleSystemEmissionDisabled);
  type.Field("_OnParticleSystemStop", &ParticleSystemEventInvoker::_OnParticleSystemStop);
}

void ParticleSystemEventInvoker::HandleWake() { _target = RequireComponent<ParticleEffect>(); }

void ParticleSystemEventInvoker::HandleFrame() {
  // Each test looks afresh: a listener may have changed the effect, or destroyed it.
  if (_target && _target->IsPlaying() && !std::exchange(_isPlaying, true)) _OnParticleSystemPlay.Raise(_target);
  if (_target && _target->EmissionEnabled && !std::exchange(_isEmissionEnabled, true))
    _OnParticleSystemEmissionEnabled.Raise(_target);
  if (_target && !_target->EmissionEnabled && std::exchange(_isEmissionEnabled, false))
    _OnParticleSystemEmissionDisabled.Raise(_target);
  if (_target && _target->IsStopped() && std::exchange(_isPlaying, false)) _OnParticleSystemStop.Raise(_target);
}

}  // namespace Tevo::Components::Events
