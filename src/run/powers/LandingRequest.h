#pragma once

#include "platform/events/Action.h"
#include "run/fwd.h"

namespace Tevo::Vaskor {

/// The place where a flight is to end. The route answers some frames later, and on one channel for all flights, so a
/// request looks for the answer to its own question.
class LandingRequest : public Listener {
 public:
  struct Route {
    Handle<RouteGenerationSystem> System;
    Handle<Common::EventChannelFloat> ScheduleLanding;
    Handle<Common::EventChannelFloat> LandingPlaced;
  };

  /// Asks for a landing near `z`, in place of one that is still awaited, and reports where it has come to lie. Whoever
  /// is on a flight that goes further keeps its landing, and hears of it at once.
  void Ask(Route route, const CharacterMotor& motor, float z, Action<float> placed);
  void Withdraw();

 private:
  void HandlePlaced(float z);

  Route _route;
  /// From the start of the route.
  float _distance = 0;
  Action<float> _placed;
};

}  // namespace Tevo::Vaskor
