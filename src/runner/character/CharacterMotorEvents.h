#pragma once

#include "platform/events/DesignerEvent.h"
#include "platform/objects/Component.h"
#include "runner/fwd.h"

namespace Tevo::RunnerCore::Character {

enum class HorizontalImpactType { Unknown = -1, Left = 0, CornerLeft = 1, Frontal = 2, CornerRight = 3, Right = 4 };
enum class VerticalImpactType { Unknown = -1, Head = 0, Center = 1, Legs = 2 };

/// What the motor announces, for visuals, sounds, missions and the rules of the run.
class CharacterMotorEvents : public Component {
 public:
  struct CollisionEventData {
    /// Either or both may be missing.
    Handle<BuildingBlocks::Block> Block;
    Handle<Entities::EntityType> EntityType;
    HorizontalImpactType HorizontalImpact = HorizontalImpactType::Unknown;
    VerticalImpactType VerticalImpact = VerticalImpactType::Unknown;
  };
  using CollisionEvent = DesignerEvent<CollisionEventData>;

  static void Describe(TypeBuilder<CharacterMotorEvents>& type);

  DesignerEvent<> OnLand;
  DesignerEvent<> OnJumpStarted;
  DesignerEvent<> OnRollStarted;
  DesignerEvent<> OnRollFinished;
  DesignerEvent<> OnFallStarted;
  /// With the direction, negative to the left; again when the change is reversed.
  DesignerEvent<int> OnLaneChangeStarted;
  /// Also when the motor starts.
  DesignerEvent<> OnLaneChangeFinished;
  DesignerEvent<> OnDiveStarted;
  DesignerEvent<> OnTeleportingStarted;
  DesignerEvent<> OnTeleportingFinished;
  DesignerEvent<> OnFlightStarted;
  /// In every step from the end of the flight's distance until the runner falls.
  DesignerEvent<> OnFlightFinished;

  /// He has clipped a front corner while changing lane.
  CollisionEvent OnLaneChangeFrontalImpact;
  CollisionEvent OnFrontalImpact;
  /// He has tripped onto something low.
  CollisionEvent OnLowerImpact;
  CollisionEvent OnUpperImpact;
  /// Also for a refused move off the track.
  CollisionEvent OnSideImpact;
};

}  // namespace Tevo::RunnerCore::Character
