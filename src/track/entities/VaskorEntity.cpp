/*
 * Registers the entity fields and resolves the type of a child collider, its own type taking
 * precedence over one from above.
 */
#include "track/entities/VaskorEntity.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::Vaskor {

void VaskorEntity::Describe(TypeBuilder<VaskorEntity>& type) {
  type.Base<Component>();
  type.Field("_entityType", &VaskorEntity::_entityType);
  type.Field("_neverDisableOnRevive", &VaskorEntity::_neverDisableOnRevive);
}

void EntityChildCollider::Describe(TypeBuilder<EntityChildCollider>& type) {
  type.Base<Component>();
  type.Field("_entityType", &EntityChildCollider::_entityType);
}

RunnerCore::Entities::EntityType* EntityChildCollider::EntityType() const {
  // The search starts at the parent, so this provider cannot find itself and recurse. Without a
  // parent, an unset type stays null.
  if (_entityType || !Owner()->Parent()) return _entityType;
  const auto* above = Owner()->Parent()->GetComponentInParent<IEntityProvider>();
  return above ? above->EntityType() : nullptr;
}

}  // namespace Tevo::Vaskor
