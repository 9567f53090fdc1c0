/*
 * Keeps at most one question open: Ask subscribes and raises the distance, and HandlePlaced
 * reports the matching answer once and stops listening.
 */
#include "run/powers/LandingRequest.h"

#include "core/channels/EventChannel.h"
#include "runner/character/CharacterMotor.h"
#include "track/route/RouteGenerationSystem.h"
#include "track/sections/Scheduler.h"

namespace Tevo::Vaskor {

void LandingRequest::Ask(Route route, const CharacterMotor& motor, float z, Action<float> placed) {
  Withdraw();
  if (motor.IsFlying() && motor.LandingPoint() >= z) return placed(motor.LandingPoint());

  _route = std::move(route);
  // With the route's start at 600, a wish for z 2600 is sent as 2000.
  _distance = z - _route.System->StartPos().z;
  _placed = std::move(placed);
  // Subscribed before the question is raised, so that an immediate answer is heard.
  _route.LandingPlaced->AddListener(this, &LandingRequest::HandlePlaced);
  _route.ScheduleLanding->Raise(_distance);
}

void LandingRequest::Withdraw() {
  if (_route.LandingPlaced) _route.LandingPlaced->RemoveListener(this, &LandingRequest::HandlePlaced);
}

void LandingRequest::HandlePlaced(float z) {
  if (_route.System->Context().RouteConfig->Scheduler->ServedLanding() != _distance) return;
  Withdraw();
  _placed(z);
}

}  // namespace Tevo::Vaskor
