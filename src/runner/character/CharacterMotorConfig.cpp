/*
 * Ties each motion setting to the name under which assets store it, pairing a string with a
 * pointer to the member. The string is the contract with existing assets and the pointer only
 * matters to the compiler, so a member can be renamed in C++ as long as its string stays. Nothing
 * is computed or range-checked here.
 */
#include "runner/character/CharacterMotorConfig.h"

#include "platform/types/TypeBuilder.h"

namespace Tevo::RunnerCore::Character {

void CharacterMotorConfig::Describe(TypeBuilder<CharacterMotorConfig>& type) {
  type.Base<Asset>();
  // Signed: the default of -40 pulls down, just as JumpDiveVelocityY is negative for a downward
  // dive.
  type.Field("Gravity", &CharacterMotorConfig::Gravity);
  type.Field("StickToGround", &CharacterMotorConfig::StickToGround);
  type.Field("SkipHolesLookaheadDistance", &CharacterMotorConfig::SkipHolesLookaheadDistance);
  type.Field("InitialTargetSpeed", &CharacterMotorConfig::InitialTargetSpeed);
  type.Field("FinalTargetSpeed", &CharacterMotorConfig::FinalTargetSpeed);
  type.Field("TargetSpeedAccelerationDuration", &CharacterMotorConfig::TargetSpeedAccelerationDuration);
  // With a lowest speed of 25, the default 0.5 s covers 12.5 units; at 35 the change takes about
  // 0.36 s and covers the same 12.5.
  type.Field("LaneChangeDuration", &CharacterMotorConfig::LaneChangeDuration);
  type.Field("LaneChangeXCurve", &CharacterMotorConfig::LaneChangeXCurve);
  type.Field("JumpOnGroundedLaneChanges", &CharacterMotorConfig::JumpOnGroundedLaneChanges);
  // Against those 12.5 units, the default 5.625 allows a reversal after 45% of the run.
  type.Field("MinimumTravelBeforeAllowingLaneChange", &CharacterMotorConfig::MinimumTravelBeforeAllowingLaneChange);
  type.Field("AllowLaneChangingTowardsBoundaries", &CharacterMotorConfig::AllowLaneChangingTowardsBoundaries);
  type.Field("JumpHeight", &CharacterMotorConfig::JumpHeight);
  type.Field("AirJumpHeight", &CharacterMotorConfig::AirJumpHeight);
  type.Field("GroundedTimeExtensionForForgivingJumps", &CharacterMotorConfig::GroundedTimeExtensionForForgivingJumps);
  type.Field("JumpDiveVelocityY", &CharacterMotorConfig::JumpDiveVelocityY);
  type.Field("RollDuration", &CharacterMotorConfig::RollDuration);
  // The member is private, which Describe can reach as a static member of the class. The leading
  // underscore belongs to the stored name.
  type.Field("_endRollAutomatically", &CharacterMotorConfig::_endRollAutomatically);
  type.Field("ColliderHeight", &CharacterMotorConfig::ColliderHeight);
  type.Field("LowerImpactMaxHeight", &CharacterMotorConfig::LowerImpactMaxHeight);
  type.Field("UpperImpactMinHeight", &CharacterMotorConfig::UpperImpactMinHeight);
  // The motor divides the distance by this duration to get the backward speed, so it must be above
  // zero; the defaults give 33.75 units per second.
  type.Field("FrontalImpactKnocbackDuration", &CharacterMotorConfig::FrontalImpactKnocbackDuration);
  type.Field("FrontalImpactKnocbackDistance", &CharacterMotorConfig::FrontalImpactKnocbackDistance);
  type.Field("FrontalImpactTimeoutDuration", &CharacterMotorConfig::FrontalImpactTimeoutDuration);
  type.Field("LowerImpactHeightRatioThreshold", &CharacterMotorConfig::LowerImpactHeightRatioThreshold);
  type.Field("CornerImpactRegionDepth", &CharacterMotorConfig::CornerImpactRegionDepth);
  type.Field("CornerImpactRegionWidth", &CharacterMotorConfig::CornerImpactRegionWidth);
  type.Field("SurfaceMaxUpwardsSpeed", &CharacterMotorConfig::SurfaceMaxUpwardsSpeed);
  type.Field("WallClimbEnabled", &CharacterMotorConfig::WallClimbEnabled);
  type.Field("MaxWallClimpDistance", &CharacterMotorConfig::MaxWallClimpDistance);
  type.Field("WallClimpFinishJumpHeight", &CharacterMotorConfig::WallClimpFinishJumpHeight);
  type.Field("WallClimpFinishJumpSpeed", &CharacterMotorConfig::WallClimpFinishJumpSpeed);
  type.Field("WallClimpAcceleration", &CharacterMotorConfig::WallClimpAcceleration);
  type.Field("WallClimpTargetSpeed", &CharacterMotorConfig::WallClimpTargetSpeed);
  // Level flight is 90 degrees from straight up, so the default 115 accepts a fall of up to 25
  // degrees below level.
  type.Field("WallClimpMaxZenithAngle", &CharacterMotorConfig::WallClimpMaxZenithAngle);
  type.Field("SpeedBoostMaxSpeed", &CharacterMotorConfig::SpeedBoostMaxSpeed);
  type.Field("SpeedBoostDeaccelerationDelay", &CharacterMotorConfig::SpeedBoostDeaccelerationDelay);
}

}  // namespace Tevo::RunnerCore::Character
