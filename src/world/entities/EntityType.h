#pragma once

#include "assets/bundles/AssetBundleReference.h"
#include "platform/objects/Asset.h"

namespace Tevo::RunnerCore::Entities {

/// How running into something feels.
enum class ImpactType {
  Regular = 0,
  /// Trips the runner instead of ending the run.
  Soft = 1,
  /// Does not push the runner back into his lane when he clips its corner.
  Hard = 2,
};

/// A template with an EntityController on its root.
struct EntityControllerReference : Vaskor::SceneObjectAssetBundleReference {};

/// A kind of thing on the track: an obstacle, a train, a pickup.
class EntityType : public Asset {
 public:
  static void Describe(TypeBuilder<EntityType>& type);

  /// Only for kinds that the entity manager spawns.
  EntityControllerReference TemplateReference;
  Entities::ImpactType ImpactType = ImpactType::Regular;
  bool ShouldClearOnRevive = false;
  /// How many instances to have ready before a run.
  int PreloadAmount = 0;
};

/// A component that tells a collision what kind of entity its object's collider belongs to.
class IEntityProvider {
 public:
  /// May be null.
  virtual Entities::EntityType* EntityType() const = 0;

 protected:
  ~IEntityProvider() = default;
};

/// The kinds to load before a run.
class EntityContainer : public Asset {
 public:
  static void Describe(TypeBuilder<EntityContainer>& type);

  const std::vector<Handle<EntityType>>& Entities() const { return _entityTypes; }
  void SetEntities(std::vector<Handle<EntityType>> entities) { _entityTypes = std::move(entities); }

 private:
  std::vector<Handle<EntityType>> _entityTypes;
};

}  // namespace Tevo::RunnerCore::Entities
