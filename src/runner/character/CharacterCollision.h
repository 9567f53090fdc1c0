#pragma once

#include <vector>

#include "platform/objects/Component.h"
#include "platform/physics/Listeners.h"
#include "runner/character/ImpactFrameState.h"

namespace Tevo::RunnerCore::Character {

/// Sorts the contacts of the runner's move into an impact frame. It sits on the mover's object.
class CharacterCollision : public Component, public IMoverListener {
 public:
  static void Describe(TypeBuilder<CharacterCollision>& type);

  /// The block that a collider belongs to, or null.
  static BuildingBlocks::Block* BlockOf(const Collider& collider);

  const ImpactFrameState& ImpactFrame() const { return _impactFrameState; }
  const std::vector<Contact>& Hits() const { return _hitsThisFrame; }
  void ClearImpactFrame();

  /// While it is off he meets nothing but the ground, and no trigger.
  bool ColliderEnable() const;
  void SetColliderEnable(bool isEnabled);
  /// Also obeys the debug switch that lets him run through everything.
  void UpdateLayers();

  /// Whether the edge is low enough, and has room above it.
  bool CanGetOverEdge(float frontalTopEdgeY) const;

  void HandleMoverContact(const Contact& contact) override;

 private:
  /// What a contact is with.
  struct Obstacle {
    const BoxCollider* Box;
    BuildingBlocks::Block* Block;
    Entities::EntityType* EntityType;
  };

  bool IsUnderFoot(Vector3 point) const;
  float HeightRatioOf(const BoxCollider& box) const;
  void SortFrontalContact(const Contact& contact, const Obstacle& obstacle);
  void SortSideContact(const Contact& contact, const Obstacle& obstacle);

  void SetFrontalImpact(Entities::EntityType* entityType, BuildingBlocks::Block* block);
  void SetLowerFrontalImpact(Entities::EntityType* entityType, float frontalTopEdgeY);
  void SetFrontalImpactOffset(const Contact& contact, const BoxCollider& box);
  void SetSideImpactDepth(const Contact& contact, const BoxCollider& box);

  Handle<CharacterMotor> _motor;
  Handle<CharacterMotorConfig> _config;
  Handle<CapsuleMover> _controller;
  ImpactFrameState _impactFrameState;
  std::vector<Contact> _hitsThisFrame;
};

}  // namespace Tevo::RunnerCore::Character
