/*
 * Supplies the parameter of the new-player step event and registers what that event needs: the
 * step enum, the event class and the component that sends it.
 */
#include "reporting/events/FTUEStepEvent.h"

#include "analytics/AnalyticsParameter.h"
#include "platform/text/Format.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/SendFTUEStepEvent.h"

namespace Tevo::Vaskor::Analytics {

// The step is formatted into text first, so the parameter is a string and not an enum value.
Parameters FTUEStepEvent::GetEventParameters() { return {{Key::Step, Format("{0}", Step)}}; }

void RegisterFTUEStepTypes() {
  using enum FTUEStep;
  // Covers every step of FTUEStep in the order of the enum; a step added there needs a line here.
  // The `using enum` above allows the short names and ends with this function, so a name such as
  // None does not leak out.
  RegisterEnum<FTUEStep>({{"None", None},
                          {"TapToPlay", TapToPlay},
                          {"Jump1", Jump1},
                          {"Jump2", Jump2},
                          {"Roll1", Roll1},
                          {"Roll2", Roll2},
                          {"Left1", Left1},
                          {"Right1", Right1},
                          {"Right2", Right2},
                          {"Left2", Left2},
                          {"FirstHighScore", FirstHighScore},
                          {"UseHoverboard", UseHoverboard},
                          {"TokenBoxPopup", TokenBoxPopup},
                          {"TokenBoxClaimed", TokenBoxClaimed},
                          {"GreatRun", GreatRun},
                          {"ConnectAndCollect", ConnectAndCollect},
                          {"NeedHelpHoverboards", NeedHelpHoverboards},
                          {"PlayWithFriends", PlayWithFriends},
                          {"RateVaskorDantrel", RateVaskorDantrel},
                          {"GetHigherScores", GetHigherScores},
                          {"DataHandleShown", DataHandleShown}});
  RegisterDerived<FTUEStepEvent, AnalyticsEvent>();
  Register<SendFTUEStepEvent>();
}

}  // namespace Tevo::Vaskor::Analytics
