/*
 * Connects scene objects to the pools: one component hands its object to a named pool at start,
 * the other returns its object when its particle effect stops.
 */
#include "assets/pooling/PoolComponents.h"

#include "assets/pooling/PoolManager.h"
#include "platform/rendering/ParticleEffect.h"
#include "platform/types/TypeBuilder.h"

namespace Tevo::Components::Pooling {

void PreRuntimePoolItem::Describe(TypeBuilder<PreRuntimePoolItem>& type) {
  type.Base<Component>();
  type.Field("poolName", &PreRuntimePoolItem::poolName);
  type.Field("templateName", &PreRuntimePoolItem::templateName);
  type.Field("despawnOnStart", &PreRuntimePoolItem::despawnOnStart);
  type.Field("doNotReparent", &PreRuntimePoolItem::doNotReparent);
}

void PreRuntimePoolItem::HandleStart() {
  // A pool enters this registry in its own HandleWake, so one that has not woken yet counts as
  // missing. The object then stays unpooled.
  if (SpawnPool* pool = PoolManager::Pools().TryGetValue(poolName))
    pool->Add(Owner(), templateName, despawnOnStart, !doNotReparent);
  else
    Log::PoolManager.LogErrorFormat("PreRuntimePoolItem '{0}': there is no pool named '{1}'.", Name(), poolName);
}

void ParticleSystemRecycler::HandleWake() {
  // Without a ParticleEffect nothing is hooked up and the object is not recycled.
  if (auto* effect = GetComponent<ParticleEffect>())
    effect->Stopped.Add(this, [this] { PoolManager::Despawn(Owner()); });
}

void RegisterPoolingTypes() {
  RegisterAll<SpawnPool, PreRuntimePoolItem>();
  RegisterDerived<ParticleSystemRecycler, Component>();
}

}  // namespace Tevo::Components::Pooling
