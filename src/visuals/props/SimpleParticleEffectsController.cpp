/*
 * Starts or stops a list of particle effects, going through it in order. The list is registered as
 * a field and both methods as operations, under their own names. With an empty list neither method
 * does anything.
 */
#include "visuals/props/SimpleParticleEffectsController.h"

#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SimpleParticleEffectsController::Describe(TypeBuilder<SimpleParticleEffectsController>& type) {
  type.Base<Component>();
  type.Field("_effects", &SimpleParticleEffectsController::_effects);
  type.Operation("PlayEffects", &SimpleParticleEffectsController::PlayEffects);
  type.Operation("StopEffects", &SimpleParticleEffectsController::StopEffects);
}

void SimpleParticleEffectsController::PlayEffects() {
  for (const Handle<ParticleEffect>& effect : _effects) effect->Play();
}

void SimpleParticleEffectsController::StopEffects() {
  for (const Handle<ParticleEffect>& effect : _effects) effect->Stop();
}

}  // namespace Tevo::Vaskor
