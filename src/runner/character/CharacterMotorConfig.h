#pragma once

#include "platform/maths/Curve.h"
#include "platform/objects/Asset.h"

namespace Tevo::RunnerCore::Character {

/// Every number of the runner's motion, in world units and seconds. The names are stored in assets as they stand.
class CharacterMotorConfig : public Asset {
 public:
  static void Describe(TypeBuilder<CharacterMotorConfig>& type);

  float Gravity = -40;
  bool StickToGround = true;
  /// A gap shorter than this is run over.
  float SkipHolesLookaheadDistance = 4;

  float InitialTargetSpeed = 25;
  float FinalTargetSpeed = 35;
  /// The time from the one speed to the other; 0 or less keeps the first.
  float TargetSpeedAccelerationDuration = 60;

  /// At the lowest speed. A faster runner changes lane over the same distance.
  float LaneChangeDuration = 0.5f;
  /// The share of the way across, by share of the time.
  Curve LaneChangeXCurve;
  bool JumpOnGroundedLaneChanges = true;
  /// How far he must have run before a lane change can be reversed.
  float MinimumTravelBeforeAllowingLaneChange = 5.625f;
  bool AllowLaneChangingTowardsBoundaries = false;

  float JumpHeight = 3;
  float AirJumpHeight = 3;
  /// How long after running off an edge he may still jump.
  float GroundedTimeExtensionForForgivingJumps = 0.5f;
  float JumpDiveVelocityY = -50;

  float RollDuration = 1.5f;
  /// Otherwise a roll lasts until its animation cancels it.
  bool EndRollAutomatically() const { return _endRollAutomatically; }
  void SetEndRollAutomatically(bool ends) { _endRollAutomatically = ends; }

  float ColliderHeight = 1;
  /// Shares of his height: a head-on hit below the first is at the legs, above the second at the head.
  float LowerImpactMaxHeight = 0.33f;
  float UpperImpactMinHeight = 0.66f;
  float FrontalImpactKnocbackDuration = 1;
  float FrontalImpactKnocbackDistance = 33.75f;
  /// The share of his height up to which he gets over an edge.
  float LowerImpactHeightRatioThreshold = 0.8f;
  /// How much of an obstacle's side and of its front counts as corner.
  float CornerImpactRegionDepth = 15;
  float CornerImpactRegionWidth = 5.66f;
  float SurfaceMaxUpwardsSpeed = 75;

  bool WallClimbEnabled = false;
  /// In degrees from straight up: a steeper fall does not catch a wall.
  float WallClimpMaxZenithAngle = 115;
  float SpeedBoostMaxSpeed = 40;

  // Stored with the asset; no behaviour depends on them.
  float FrontalImpactTimeoutDuration = 0.5f;
  float MaxWallClimpDistance = 7;
  float WallClimpFinishJumpHeight = 1;
  float WallClimpFinishJumpSpeed = 5;
  float WallClimpAcceleration = 10;
  float WallClimpTargetSpeed = 15;
  float SpeedBoostDeaccelerationDelay = 1;

 private:
  bool _endRollAutomatically = false;
};

}  // namespace Tevo::RunnerCore::Character
