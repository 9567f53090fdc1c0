/*
 * Registers the names of the two impact enums, then those of the motor's events, so that both can
 * be referred to by text. The motor raises these events itself; this code only makes them known by
 * name.
 */
#include "runner/character/CharacterMotorEvents.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void CharacterMotorEvents::Describe(TypeBuilder<CharacterMotorEvents>& type) {
  using enum HorizontalImpactType;
  RegisterEnum<HorizontalImpactType>({{"Unknown", Unknown},
                                      {"Left", Left},
                                      {"CornerLeft", CornerLeft},
                                      {"Frontal", Frontal},
                                      {"CornerRight", CornerRight},
                                      {"Right", Right}});
  // These values stay qualified because both enums have an Unknown, and bringing both into one
  // scope would make that name ambiguous.
  RegisterEnum<VerticalImpactType>({{"Unknown", VerticalImpactType::Unknown},
                                    {"Head", VerticalImpactType::Head},
                                    {"Center", VerticalImpactType::Center},
                                    {"Legs", VerticalImpactType::Legs}});

  type.Base<Component>();
  // The event types differ in what they carry: most hand over nothing, so a listener has to ask
  // the motor for details.
  type.Field("OnLand", &CharacterMotorEvents::OnLand);
  type.Field("OnJumpStarted", &CharacterMotorEvents::OnJumpStarted);
  type.Field("OnRollStarted", &CharacterMotorEvents::OnRollStarted);
  type.Field("OnRollFinished", &CharacterMotorEvents::OnRollFinished);
  type.Field("OnFallStarted", &CharacterMotorEvents::OnFallStarted);
  // Carries an int, the lane offset that ChangeLane accepted: -1 for one lane to the left.
  type.Field("OnLaneChangeStarted", &CharacterMotorEvents::OnLaneChangeStarted);
  type.Field("OnLaneChangeFinished", &CharacterMotorEvents::OnLaneChangeFinished);
  type.Field("OnDiveStarted", &CharacterMotorEvents::OnDiveStarted);
  type.Field("OnTeleportingStarted", &CharacterMotorEvents::OnTeleportingStarted);
  type.Field("OnTeleportingFinished", &CharacterMotorEvents::OnTeleportingFinished);
  type.Field("OnFlightStarted", &CharacterMotorEvents::OnFlightStarted);
  type.Field("OnFlightFinished", &CharacterMotorEvents::OnFlightFinished);
  // From here on the events carry CollisionEventData, whose block and entity type a listener must
  // test before use.
  type.Field("OnLaneChangeFrontalImpact", &CharacterMotorEvents::OnLaneChangeFrontalImpact);
  type.Field("OnFrontalImpact", &CharacterMotorEvents::OnFrontalImpact);
  type.Field("OnLowerImpact", &CharacterMotorEvents::OnLowerImpact);
  type.Field("OnUpperImpact", &CharacterMotorEvents::OnUpperImpact);
  type.Field("OnSideImpact", &CharacterMotorEvents::OnSideImpact);
}

}  // namespace Tevo::RunnerCore::Character
