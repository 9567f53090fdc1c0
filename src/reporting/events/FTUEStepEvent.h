#pragma once

#include "analytics/AnalyticsEvent.h"

namespace Tevo::Vaskor::Analytics {

enum class FTUEStep {
  None,
  TapToPlay,
  Jump1,
  Jump2,
  Roll1,
  Roll2,
  Left1,
  Right1,
  Right2,
  Left2,
  FirstHighScore,
  UseHoverboard,
  TokenBoxPopup,
  TokenBoxClaimed,
  GreatRun,
  ConnectAndCollect,
  NeedHelpHoverboards,
  PlayWithFriends,
  RateVaskorDantrel,
  GetHigherScores,
  DataHandleShown
};

/// A new player has done or seen something for the first time.
class FTUEStepEvent : public AnalyticsEvent {
 public:
  std::string_view EventName() const override { return "ftue_step"; }
  Parameters GetEventParameters() override;

  FTUEStep Step = FTUEStep::None;
};

void RegisterFTUEStepTypes();

}  // namespace Tevo::Vaskor::Analytics
