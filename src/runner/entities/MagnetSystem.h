#pragma once

#include <array>
#include <vector>

#include "core/systems/SystemAsset.h"
#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "platform/physics/fwd.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Entities {

/// Pulls magnetized entities to their targets, faster than the runner runs.
class MagnetSystem : public Common::SystemAsset {
 public:
  static void Describe(TypeBuilder<MagnetSystem>& type);

  void AddMagneticEntity(MagneticEntity* entity);
  /// Once a frame.
  void UpdateMagneticEntities(float characterSpeed);
  /// Replaces the contents of `results`, one entry for each collider in reach; it sees at most 100.
  void FindMagneticEntities(Vector3 position, float radius, std::vector<Handle<MagneticEntity>>& results);

 private:
  float _relativeSpeedBoost = 2;
  float _minSpeed = 20;
  std::vector<Handle<MagneticEntity>> _entities;
  std::array<Handle<Collider>, 100> _colliderCache;
};

/// An entity that a magnet can pull. It needs an EntityController on its object, and a PhysicsBody to be found.
class MagneticEntity : public Component {
 public:
  static void Describe(TypeBuilder<MagneticEntity>& type);

  DesignerEvent<> OnMagnetized;
  Handle<EntityController> Entity;
  Handle<SceneObject> Target;

  /// Until it is next spawned.
  bool IsMagnetized() const { return _isMagnetized; }
  void Magnetize(SceneObject* target);

 private:
  void HandleWake() override;
  void HandleSpawned() { _isMagnetized = false; }

  Handle<MagnetSystem> _magnetSystem;
  bool _isMagnetized = false;
};

}  // namespace Tevo::RunnerCore::Entities
