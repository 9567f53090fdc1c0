/*
 * Sends the analytics step event each time the popup is shown, and gives derived popups their
 * shared way to check for an answer and to go back.
 */
#include "screens/menus/popups/StepReportingSlice.h"

#include "platform/console/Console.h"
#include "platform/types/TypeBuilder.h"
#include "reporting/events/SendFTUEStepEvent.h"
#include "ui/navigation/CloseWhenReady.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/navigation/UIManager.h"

namespace Tevo::Vaskor {

void StepReportingSlice::Describe(TypeBuilder<StepReportingSlice>& type) {
  type.Base<Slice>();
  // Not marked as required, because Show looks for the component itself when the field is empty.
  type.Field("_ftueStepEvent", &StepReportingSlice::_ftueStepEvent);
}

void StepReportingSlice::Show() {
  Slice::Show();
  if (!_ftueStepEvent) _ftueStepEvent = GetComponent<Analytics::SendFTUEStepEvent>();
  // A missing component costs only the report; the popup is already shown.
  if (!_ftueStepEvent)
    return Console::WriteWarning(" Missing reference for FTUEStepEvent. Analytics event will not be sent");
  _ftueStepEvent->SendAnalyticsEvent();
}

bool StepReportingSlice::CanAnswer() const { return UI::MayNavigateFrom(*this); }

void StepReportingSlice::GoBack() { UI::UIManager::Instance()->NavigationManager()->GoBack(); }

}  // namespace Tevo::Vaskor
