/*
 * Counts the time since it was enabled, then stops the particles and despawns its object.
 */
#include "visuals/effects/SelfDestructEffect.h"

#include "assets/pooling/PoolManager.h"
#include "platform/loop/Time.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void SelfDestructEffect::Describe(TypeBuilder<SelfDestructEffect>& type) {
  type.Base<Component>();
  type.Field("_particleSystem", &SelfDestructEffect::_particleSystem);
  type.Field("_timeToDestroy", &SelfDestructEffect::_timeToDestroy);
}

void SelfDestructEffect::HandleFrame() {
  _timer += Time::DeltaTime();
  if (_timer < _timeToDestroy) return;
  // Cleared before the despawn, so that another frame would begin a new count and not despawn the
  // object again at once.
  _timer = 0;
  if (_particleSystem) _particleSystem->Stop();
  Components::Pooling::PoolManager::Despawn(Owner());
}

}  // namespace Tevo::Vaskor
