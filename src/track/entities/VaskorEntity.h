#pragma once

#include "platform/objects/Component.h"
#include "track/fwd.h"
#include "world/entities/EntityType.h"

namespace Tevo::Vaskor {

/// Something in a chunk that is spawned and despawned with it, and that a revive may clear away.
class VaskorEntity : public Component, public RunnerCore::Entities::IEntityProvider {
 public:
  static void Describe(TypeBuilder<VaskorEntity>& type);

  RunnerCore::Entities::EntityType* EntityType() const override { return _entityType; }
  bool NeverDisableOnRevive() const { return _neverDisableOnRevive; }

  virtual void ReviveDisabled() {}
  virtual void Spawn() {}
  /// Also called for one that was switched off, and so never spawned.
  virtual void Despawn() {}

 private:
  Handle<RunnerCore::Entities::EntityType> _entityType;
  bool _neverDisableOnRevive = false;
};

/// Lets a collider on a child object answer for the entity above it.
class EntityChildCollider : public Component, public RunnerCore::Entities::IEntityProvider {
 public:
  static void Describe(TypeBuilder<EntityChildCollider>& type);

  RunnerCore::Entities::EntityType* EntityType() const override;

 private:
  Handle<RunnerCore::Entities::EntityType> _entityType;
};

}  // namespace Tevo::Vaskor
