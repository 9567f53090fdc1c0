#pragma once

#include <string>

#include "platform/objects/Asset.h"
#include "runner/character/CharacterMotorEvents.h"

namespace Tevo::Vaskor {

using RunnerCore::Character::HorizontalImpactType;
using RunnerCore::Character::VerticalImpactType;

/// One way of being caught, which the runner and the chaser play together.
class DeathAnimationSet : public Asset {
 public:
  static void Describe(TypeBuilder<DeathAnimationSet>& type);

  const std::string& Trigger() const { return _trigger; }
  /// The seconds that the chaser takes to reach the runner.
  float CatchupTime() const { return _catchupTime; }

 private:
  std::string _trigger;
  float _catchupTime = 0.15f;
};

enum class DeathCauseType { Unknown = 0, Wall = 1, Entity = 2 };

/// What has tripped or stopped the runner.
struct DeathCause {
  static DeathCause FromCollisionEventData(const RunnerCore::Character::CharacterMotorEvents::CollisionEventData& data);

  /// Head-on and above the legs, by an entity of that type.
  bool IsFrontalHitBy(const RunnerCore::Entities::EntityType* type) const;
  std::string ToString() const;

  DeathCauseType Type = DeathCauseType::Unknown;
  HorizontalImpactType HorizontalImpact = HorizontalImpactType::Unknown;
  VerticalImpactType VerticalImpact = VerticalImpactType::Unknown;
  /// Either or both may be missing.
  Handle<RunnerCore::Entities::EntityType> EntityType;
  Handle<RunnerCore::BuildingBlocks::Block> Block;
  /// It was the second stumble in a row.
  bool WasStumbling = false;
  /// Only set for a death.
  Handle<DeathAnimationSet> DeathAnimation;
};

/// The animator is authored against these numbers.
enum class StumbleType { Normal = 0, Minor = 1, Boundary = 2 };

struct StumbleData {
  Vaskor::StumbleType StumbleType = Vaskor::StumbleType::Normal;
  VerticalImpactType VerticalHit = VerticalImpactType::Unknown;
  HorizontalImpactType HorizontalHit = HorizontalImpactType::Unknown;
};

}  // namespace Tevo::Vaskor
