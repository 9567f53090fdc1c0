/*
 * Declares the analytics event "game_started", whose parameters are gathered on request from the
 * hoverboard system, the score multiplier and the player's current selections.
 */
#pragma once

#include "analytics/AnalyticsEvent.h"
#include "run/fwd.h"

namespace Tevo::Vaskor::Analytics {

/// What the player sets out with.
class GameStartedEvent : public AnalyticsEvent {
 public:
  static void Describe(TypeBuilder<GameStartedEvent>& type);

  std::string_view EventName() const override { return "game_started"; }
  Parameters GetEventParameters() override;

 private:
  Handle<HoverboardSystem> _hoverboardSystem;
  Handle<ScoreMultiplier> _scoreMultiplier;
};

}  // namespace Tevo::Vaskor::Analytics
