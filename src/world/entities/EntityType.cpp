/*
 * Registers the fields of an entity kind and of the list of kinds under fixed string names,
 * together with the enum and the reference type that those fields use.
 */
#include "world/entities/EntityType.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Entities {

void EntityType::Describe(TypeBuilder<EntityType>& type) {
  // The field ImpactType hides the enum inside this class, so the template argument needs the
  // qualifier.
  RegisterEnum<Entities::ImpactType>(
      {{"Regular", ImpactType::Regular}, {"Soft", ImpactType::Soft}, {"Hard", ImpactType::Hard}});
  RegisterDerived<EntityControllerReference, Vaskor::AssetBundleReference>();

  type.Base<Asset>();
  type.Field("TemplateReference", &EntityType::TemplateReference);
  type.Field("ImpactType", &EntityType::ImpactType);
  type.Field("ShouldClearOnRevive", &EntityType::ShouldClearOnRevive);
  type.Field("PreloadAmount", &EntityType::PreloadAmount);
}

void EntityContainer::Describe(TypeBuilder<EntityContainer>& type) {
  type.Base<Asset>();
  type.Field("_entityTypes", &EntityContainer::_entityTypes);
}

}  // namespace Tevo::RunnerCore::Entities
