#pragma once

#include "runner/states/MotorState.h"

namespace Tevo::RunnerCore::Character {

/// The flight of a jetpack or booster: he passes through everything while he climbs, then holds his height to the end
/// of the distance.
class FlyingState : public MotorState {
 public:
  float TargetHeight = 0;

  void SetupFlight(float startZ, float startY, float targetHeight, float duration, float flightSpeed,
                   float heightAdjustTime);
  /// `duration` counts from the start of the flight.
  void ExtendFlight(float targetHeight, float duration, float flightSpeed);
  float StartZ() const { return _startZ; }
  /// His height as a share of the target.
  float HeightDelta() const;

  void OnEnter(MotorState* prevState) override;
  void OnExit(MotorState* nextState) override;
  void OnBeforeMovement() override;
  bool ProcessInput(GestureInputType input) override;
  void OnWorldRepositioned(float amount) override;

 private:
  void Finish();
  void ClearFlightMarks();

  float _startZ = 0;
  float _startY = 0;
  float _flightDistance = 0;
  float _flightSpeed = 0;
  float _heightAdjustTime = 0;
  float _heightTimer = 0;
};

}  // namespace Tevo::RunnerCore::Character
